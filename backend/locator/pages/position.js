/**
 * Defines `getCurrentLocation(flag)` on the page. It reports nothing when the flag is false,
 * because the app starts a new search for every position it receives.
 */
window.offerPosition = (found) => {
  window.getCurrentLocation = (wanted) => {
    if (!wanted) return;
    navigator.geolocation.getCurrentPosition(
      ({ coords: { latitude, longitude } }) => found({ latitude, longitude }),
      () => undefined, // the app has its own timeout
      { maximumAge: 30_000, timeout: 20_000 },
    );
  };
};
