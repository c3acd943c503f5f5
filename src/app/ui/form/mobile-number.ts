export const MOBILE_NUMBER_LENGTH = 10;

/** Returns the number as the server stores it: without spaces, leading zero and the country code of India. */
export function mobileNumber(text: string): string {
  return text
    .replace(/[^\d+]|(?!^)\+/g, '')
    .replace(/^(\+91|0)+/, '')
    .replace(/^91(?=\d{10}$)/, '');
}
