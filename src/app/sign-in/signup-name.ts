import { MIN_NAME_LENGTH } from '../core/constants/app-limits';
import { AuthErrorMessages } from './auth-error-messages';
import { RegexPatterns } from '../core/constants/patterns';

/** The server takes plain letters only: accents go, and what is no plain letter shows as "?". */
export function sanitizeData(name: string): string {
  return name
    .normalize('NFD')
    .replace(/[\u0300-\u036f]/g, '')
    .replace(/[^\u0020-\u007e]/g, '?');
}

/** What is wrong with a name, in the member's words. */
export function nameProblem(name: string): string | null {
  if (name.length < MIN_NAME_LENGTH) {
    return AuthErrorMessages.NAME_TOO_SHORT;
  }
  return RegexPatterns.regexName.test(name) ? null : AuthErrorMessages.INVALID_NAME;
}
