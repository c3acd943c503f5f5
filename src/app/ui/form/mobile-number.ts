export const MOBILE_NUMBER_LENGTH = 10;

/** The digit 0 of Arabic, Urdu, Hindi, Bengali and Gujarati keyboards. The digits from 1 to 9 follow it. */
const ZEROS = [0x0660, 0x06f0, 0x0966, 0x09e6, 0x0ae6];

/** Turns the digits of other scripts into the digits from 0 to 9. */
export function plainDigits(text: string): string {
  return text.replace(/\p{Nd}/gu, (digit) => {
    const values = ZEROS.map((zero) => digit.charCodeAt(0) - zero);
    return String(values.find((value) => value >= 0 && value <= 9) ?? digit);
  });
}

/** Returns the number as the server stores it: without spaces, leading zero and the country code of India. */
export function mobileNumber(text: string): string {
  return plainDigits(text)
    .replace(/[^\d+]|(?!^)\+/g, '')
    .replace(/^(\+91|0)+/, '')
    .replace(/^91(?=\d{10}$)/, '');
}
