import { locationErrorTypeOf } from './location-error-messages';

it.each([
  ['Location Unavailable', 'LOCATION_DENIED'],
  ['LOCATION SERVICES ARE NOT ENABLED', 'LOCATION_DISABLED'],
  ['Location services are not enabled.', 'LOCATION_DISABLED'],
  ['Request to enable location was denied.', 'LOCATION_DISABLED'],
  ['no fix', 'PERMISSION_DENIED'],
  [undefined, 'PERMISSION_DENIED'],
])('the phone says "%s": %s', (message, type) => {
  expect(locationErrorTypeOf(message)).toBe(type);
});
