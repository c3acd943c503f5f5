import { formatDate } from '../../core/common/date-format';
import { ThemeColor } from '../../core/constants/ui';
import { type SupportTicket, TicketStatus } from '../support.model';

export const raisedOn = (ticket: SupportTicket) =>
  formatDate(ticket.raisedOn, 'DD MMM YYYY, hh:mm A');

const CHIPS: Partial<Record<string, { color: ThemeColor; text: string }>> = {
  [TicketStatus.OPEN]: { color: ThemeColor.WARNING, text: 'OPEN' },
  [TicketStatus.CLOSED]: { color: ThemeColor.SUCCESS, text: 'CLOSED' },
};

export function statusChip({ status }: SupportTicket) {
  const { color, text } = CHIPS[status] ?? { color: ThemeColor.LIGHT_GREY, text: status };
  return { config: { color }, data: { text } };
}
