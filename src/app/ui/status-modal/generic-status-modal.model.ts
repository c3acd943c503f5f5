import type { ButtonConfig } from '../button/button-config.model';

export interface GenericStatusModalConfig {
  /** `success` when absent. `saving` is a success with an `instruction` that says how much the member saves. */
  tone?: 'success' | 'warning' | 'saving';
  heading: string;
  /** May contain markup, as the server's reasons do. Texts that members typed must pass through `escapeHtml`. */
  description?: string;
  instruction?: string;
  /** The success icon when absent. */
  iconUrl?: string;
  /** Played once over the modal. */
  animatedImagePath?: string;
  /** Each button is a primary, full-width "Done", except for the settings given here. */
  buttonConfigs: ButtonConfig[];
  /** Whether a tap outside the card closes the modal. The result then contains no button. */
  allowOverlayDismiss?: boolean;
}

export interface GenericStatusModalDismissResult {
  clickedButtonConfig?: ButtonConfig;
}
