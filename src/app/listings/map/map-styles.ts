/** Hides many names, such as those of roads and waters, so that the markers are easy to see. */
export const MAP_STYLES = [
  {
    featureType: 'all',
    elementType: 'all',
    stylers: [{ saturation: 10 }, { lightness: -3 }, { visibility: 'on' }, { weight: 1.18 }],
  },
  { featureType: 'landscape', elementType: 'labels', stylers: [{ visibility: 'off' }] },
  {
    featureType: 'landscape.man_made',
    elementType: 'all',
    stylers: [{ saturation: -30 }, { lightness: 3 }],
  },
  { featureType: 'poi', elementType: 'labels', stylers: [{ visibility: 'off' }] },
  { featureType: 'road', elementType: 'labels', stylers: [{ visibility: 'off' }] },
  {
    featureType: 'water',
    elementType: 'labels',
    stylers: [{ visibility: 'off' }, { lightness: 12 }],
  },
];
