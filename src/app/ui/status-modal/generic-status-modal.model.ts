import type { ButtonConfig } from '../button/button-config.model';

export interface GenericStatusModalConfig {
  /** `success` when absent; `saving` is one whose instruction says what the member saves. */
  tone?: 'success' | 'warning' | 'saving';
  heading: string;
  /** May hold markup, as the server's reasons do: what somebody has typed goes through `escapeHtml`. */
  description?: string;
  instruction?: string;
  /** The success icon when absent. */
  iconUrl?: string;
  /** Played once over the modal. */
  animatedImagePath?: string;
  /** Each is laid over a primary, full-width "Done". */
  buttonConfigs: ButtonConfig[];
  /** A tap outside the card closes the modal as if no button was tapped. */
  allowOverlayDismiss?: boolean;
}

export interface GenericStatusModalDismissResult {
  clickedButtonConfig?: ButtonConfig;
}
