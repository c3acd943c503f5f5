import { BookabilityReasonCode } from '../catalogue/discovery';
import type { WorkspaceBookability } from '../catalogue/workspace.model';

/** What each product tells a member who cannot book. */
export type BarredTexts = Record<BookabilityReasonCode | 'OTHER', string>;

/** Empty for everyone who may book, also when the server does not say. */
export function barredReasonOf(
  bookability: WorkspaceBookability | undefined,
  texts: BarredTexts,
): string {
  if (bookability?.bookable !== false) {
    return '';
  }
  const { code = '', message } = bookability.reason ?? {};
  return code in BookabilityReasonCode
    ? texts[code as BookabilityReasonCode]
    : message || texts.OTHER;
}
