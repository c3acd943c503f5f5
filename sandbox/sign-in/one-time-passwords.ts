import { memory } from '../http/memory';

const sent = memory(() => new Map<string, string>());

/** The code is the last four digits of the phone number, so that nobody has to look it up. */
export function sendOneTimePassword(phone: string | number): string {
  const code = String(phone).slice(-4).padStart(4, '0');
  sent.current.set(String(phone), code);
  console.log(`One-time password for ${phone}: ${code}`);
  return code;
}

export function sentOneTimePassword(phone: string): string | undefined {
  return sent.current.get(phone);
}

/** Returns whether the code is right. Each code works once. The app sends it as a number: "0427" arrives as 427. */
export function useOneTimePassword(phone: string | number, entered: string | number): boolean {
  const code = sent.current.get(String(phone));
  const matches = code !== undefined && Number(code) === Number(entered);
  if (matches) sent.current.delete(String(phone));
  return matches;
}
