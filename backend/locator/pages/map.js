/**
 * The map of retailers. The app sets `locations` and calls `reloadMarkers`, `map.setOptions` and
 * `getCurrentLocation`.
 */
(({ L, joinApp, offerPosition, drawStreets }) => {
  const place = document.querySelector('main');
  const { centre, tiles, credit } = place.dataset;
  const map = L.map(place, {
    attributionControl: false,
    zoomControl: false,
    minZoom: 6,
    maxZoom: 18,
  });
  map.setView(centre.split(',').map(Number), 13);
  L.control.scale({ imperial: false }).addTo(map);
  if (credit) L.control.attribution({ prefix: credit }).addTo(map);

  const Streets = L.GridLayer.extend({ createTile: drawStreets });
  (tiles ? L.tileLayer(tiles) : new Streets()).addTo(map);

  const pin = L.divIcon({
    className: 'shop',
    html: `<svg viewBox="0 0 28 36" aria-hidden="true">
      <path d="M14 35C10 28 1 22 1 14a13 13 0 0 1 26 0c0 8-9 14-13 21z" fill="#ffa500" stroke="#fff" stroke-width="1.5"/>
      <circle cx="14" cy="14" r="5.8" fill="none" stroke="#1c1306" stroke-width="3.6"/>
      <circle cx="14" cy="14" r="1.6" fill="#1c1306"/>
    </svg>`,
    iconSize: [28, 36],
    iconAnchor: [14, 35],
    popupAnchor: [0, -30],
  });
  const shops = L.layerGroup().addTo(map);
  const here = L.marker([0, 0], {
    icon: L.divIcon({ className: 'here', iconSize: [20, 20] }),
    interactive: false,
    keyboard: false,
    zIndexOffset: 1000,
  });

  /** Keeps pins clear of the app's search bar and buttons, which overlap the page. */
  const margins = { paddingTopLeft: [32, 130], paddingBottomRight: [32, 48] };
  let firstShop;

  // All pins share one tab stop, so keyboard users can reach the list without passing every pin.
  const pins = () => [...place.querySelectorAll('.shop')];
  const stopAt = (wanted) => pins().forEach((each) => (each.tabIndex = each === wanted ? 0 : -1));
  const steps = { ArrowLeft: -1, ArrowUp: -1, ArrowRight: 1, ArrowDown: 1 };
  place.addEventListener('keydown', (event) => {
    const from = pins().indexOf(event.target);
    if (from < 0 || !steps[event.key]) return;
    event.preventDefault();
    const next = pins().at((from + steps[event.key]) % pins().length);
    stopAt(next);
    next.focus({ preventScroll: true });
  });

  window.locations = [];
  window.reloadMarkers = () => {
    shops.clearLayers();
    for (const { lat, lng, retailer } of window.locations) {
      // Leaflet's `bindPopup` would parse a string as HTML.
      const name = Object.assign(document.createElement('span'), { textContent: retailer });
      L.marker([lat, lng], { icon: pin, title: retailer, riseOnHover: true })
        .bindPopup(name, { closeButton: false, autoPanPaddingTopLeft: [12, 110] })
        .addTo(shops);
    }
    stopAt(pins()[0]);
    // A new search brings its best results into view. Loading more results doesn't move the map.
    const best = window.locations.slice(0, 3);
    if (
      best[0] &&
      best[0].retailer !== firstShop &&
      !map.getBounds().pad(-0.12).contains(best[0])
    ) {
      map.fitBounds(best, { ...margins, maxZoom: map.getZoom() });
    }
    firstShop = best[0]?.retailer;
  };

  window.map = {
    setOptions: ({ center = map.getCenter(), zoom = map.getZoom() }) =>
      map.setView(center, zoom, { animate: false }),
  };

  const sendToApp = joinApp(['locations', 'reloadMarkers', 'getCurrentLocation', 'map.setOptions']);
  offerPosition((position) => {
    here.setLatLng([position.latitude, position.longitude]).addTo(map);
    map.panTo(here.getLatLng(), { animate: false });
    sendToApp(position);
  });
})(window);
