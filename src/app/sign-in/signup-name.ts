import { MIN_NAME_LENGTH } from '../core/constants/app-limits';
import { AuthErrorMessages } from './auth-error-messages';
import { RegexPatterns } from '../core/constants/patterns';

/** Removes accents and replaces other non-English letters with "?", because the server accepts English letters only. */
export function sanitizeData(name: string): string {
  return name
    .normalize('NFD')
    .replace(/[\u0300-\u036f]/g, '')
    .replace(/[^\u0020-\u007e]/g, '?');
}

/** Returns the message for an invalid name, or null when the name is valid. */
export function nameProblem(name: string): string | null {
  if (name.length < MIN_NAME_LENGTH) {
    return AuthErrorMessages.NAME_TOO_SHORT;
  }
  return RegexPatterns.regexName.test(name) ? null : AuthErrorMessages.INVALID_NAME;
}
