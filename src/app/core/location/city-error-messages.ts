export const CityErrorMessages = {
  unServiceable: 'Sorry, we are currently unavailable in this city.',
  defaultMsg: 'Something went wrong, please try again later',
} as const;
