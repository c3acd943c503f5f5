import { BookabilityReasonCode } from '../catalogue/discovery';
import type { WorkspaceBookability } from '../catalogue/workspace.model';

/** The messages for a member who cannot book, by reason. Desks and meeting rooms each have their own. */
export type NotBookableTexts = Record<BookabilityReasonCode | 'OTHER', string>;

/** Returns why the member cannot book. Empty if the server has not forbidden the booking. */
export function notBookableReasonOf(
  bookability: WorkspaceBookability | undefined,
  texts: NotBookableTexts,
): string {
  if (bookability?.bookable !== false) {
    return '';
  }
  const { code = '', message } = bookability.reason ?? {};
  return code in BookabilityReasonCode
    ? texts[code as BookabilityReasonCode]
    : message || texts.OTHER;
}
