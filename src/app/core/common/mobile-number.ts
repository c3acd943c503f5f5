export const MOBILE_NUMBER_LENGTH = 10;

/** As the server keeps it, without the spaces, the zero and the country code that people write. */
export function mobileNumber(text: string): string {
  return text
    .replace(/[^\d+]|(?!^)\+/g, '')
    .replace(/^(\+91|0)+/, '')
    .replace(/^91(?=\d{10}$)/, '');
}
