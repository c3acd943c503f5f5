import { formatDate } from '../../core/time/date-format';
import { FontWeight, ThemeColor } from '../../core/constants/ui';
import { type SupportTicket, TicketStatus } from '../support.model';
import { nonEmptyTexts } from '../support-subject';

export const ticketFacts = ({ raisedOn, ticketNumber }: SupportTicket): string[] =>
  nonEmptyTexts(
    raisedOn && `Raised On: ${formatDate(raisedOn, 'DD MMM YYYY, hh:mm A')}`,
    ticketNumber && `Ticket ID: #${ticketNumber}`,
  );

const CHIPS: Partial<Record<string, { color: ThemeColor; text: string }>> = {
  [TicketStatus.OPEN]: { color: ThemeColor.WARNING, text: 'OPEN' },
  [TicketStatus.CLOSED]: { color: ThemeColor.SUCCESS, text: 'CLOSED' },
};

export function statusChip({ status: text }: SupportTicket) {
  if (!text) {
    return null;
  }
  const { color, ...data } = CHIPS[text] ?? { color: ThemeColor.LIGHT_GREY, text };
  return { config: { color, weight: FontWeight.BOLDER }, data };
}
