import { escapeHtml } from '../core/common/escape-html';

/** The texts of a status modal are markup; what is put into them is not. */
const element = (classes: string) => (text: string) =>
  `<div class="${classes}">${escapeHtml(text)}</div>`;

export const successHeading = element(
  'font-size-20 line-height-22 font-weight-bold text-color-primary',
);
export const warningHeading = element(
  'font-size-20 line-height-22 font-weight-bold text-color-warning',
);
export const modalDescription = element(
  'font-size-14 font-weight-bold margin-12-bottom text-color-dark',
);
export const savingsInstruction = element('text-color-xxx-green font-size-14');
export const quietInstruction = element('text-color-xx-dark-grey font-size-14');
