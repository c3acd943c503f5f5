import type { Failure } from '../../core/errors/connection-lost';
import type { NullStateConfig } from './null-state.component';

/** Returns the text for content that the server refuses. "Retry" would not help, but a button can lead elsewhere. */
export function refusalState(failure: Failure | null, wayOn?: string): NullStateConfig | null {
  return failure?.refusal
    ? {
        imageUrl: 'assets/images/no-result-found.svg',
        heading: failure.refusal,
        ...(wayOn && { buttonConfig: { label: wayOn } }),
      }
    : null;
}
