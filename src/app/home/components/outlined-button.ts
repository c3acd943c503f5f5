import type { ButtonConfig } from '../../ui/button/button-config.model';

/** A 40 px high button for large feed cards. */
export function outlinedButton(label: string): ButtonConfig {
  return {
    label,
    fill: 'outline',
    color: 'primary',
    expand: 'block',
    size: 'small',
    fontWeight: 'bolder',
    cssStyles: { height: '40px' },
  };
}
