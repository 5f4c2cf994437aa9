/** Gives the page its `getCurrentLocation(flag)`. Without the flag it says nothing: the app searches anew at every position. */
window.offerPosition = (found) => {
  window.getCurrentLocation = (wanted) => {
    if (!wanted) return;
    navigator.geolocation.getCurrentPosition(
      ({ coords: { latitude, longitude } }) => found({ latitude, longitude }),
      () => undefined, // the app stops waiting by itself
      { maximumAge: 30_000, timeout: 20_000 },
    );
  };
};
