import type { Failure } from '../../core/errors/connection-lost';
import type { NullStateConfig } from './null-state.component';

/** What to show when the server refuses content: its reason and, instead of "Retry", a button labelled `wayOn`. */
export function refusalState(failure: Failure | null, wayOn?: string): NullStateConfig | null {
  return failure?.refusal
    ? {
        imageUrl: 'assets/images/no-result-found.svg',
        heading: failure.refusal,
        ...(wayOn && { buttonConfig: { label: wayOn } }),
      }
    : null;
}
