import type { Failure } from '../../core/errors/connection-lost';
import type { NullStateConfig } from './null-state.component';

/** What to show when the server refuses content: its reason and, if `wayOn` is given, a button with that label. */
export function refusalState(failure: Failure | null, wayOn?: string): NullStateConfig | null {
  return failure?.refusal
    ? {
        imageUrl: 'assets/images/no-result-found.svg',
        heading: failure.refusal,
        ...(wayOn && { buttonConfig: { label: wayOn } }),
      }
    : null;
}
