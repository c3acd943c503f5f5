import type { Failure } from '../../core/errors/connection-lost';
import type { NullStateConfig } from './null-state.component';

/** In place of what the server does not give out: another try would not help, so it leads on. */
export function refusalState(failure: Failure | null, wayOn?: string): NullStateConfig | null {
  return failure?.reason
    ? {
        imageUrl: 'assets/images/no-result-found.svg',
        heading: failure.reason,
        ...(wayOn && { buttonConfig: { label: wayOn } }),
      }
    : null;
}
