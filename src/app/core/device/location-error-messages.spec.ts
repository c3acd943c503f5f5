import { locationErrorTypeOf } from './location-error-messages';

it.each<[string | undefined, string, string]>([
  ['Location Unavailable', 'LOCATION_DENIED', '"Location Unavailable"'],
  ['LOCATION SERVICES ARE NOT ENABLED', 'LOCATION_DISABLED', '"LOCATION SERVICES ARE NOT ENABLED"'],
  [
    'Location services are not enabled.',
    'LOCATION_DISABLED',
    '"Location services are not enabled."',
  ],
  [
    'Request to enable location was denied.',
    'LOCATION_DISABLED',
    '"Request to enable location was denied."',
  ],
  ['no fix', 'PERMISSION_DENIED', 'the unknown message "no fix"'],
  [undefined, 'PERMISSION_DENIED', 'an error without a message'],
])('locationErrorTypeOf returns $1 for $2', (message, type) => {
  expect(locationErrorTypeOf(message)).toBe(type);
});
