import { BannerSlotCardType } from '../catalogue/discovery';
import { checkModifiedWorkHours, dateKey, isToday, timeOfDay } from '../catalogue/work-hours';
import type { Workspace, WorkspaceOffer, WorkspaceTags } from '../catalogue/workspace.model';
import { type DateValue, formatDate } from '../core/time/date-format';
import { workspaceTime } from '../core/time/workspace-time';
import { ReservationDateSubStatus } from '../catalogue/reservation-date-status';
import { escapeHtml } from '../core/common/escape-html';
import type { WorkspaceCardConfig } from './workspace-card.model';

/** The strip over the lower edge of a card's photos. */
export type CardBanner =
  | { type: typeof BannerSlotCardType.OFFERS; offers: WorkspaceOffer[] }
  | { type: typeof BannerSlotCardType.USAGE_INFO; label: string }
  | { type: typeof BannerSlotCardType.STATUS_CARD; text: string };

const strong = (text: string) => `<strong>${escapeHtml(text)}</strong>`;

/** Returns today's status if there is one, otherwise the note about the member's own visits, otherwise offers. */
export function bannerOf(
  { workspace, addInfo }: Pick<WorkspaceCardConfig, 'workspace' | 'addInfo'>,
  tags: WorkspaceTags | undefined,
  status: string | null,
): CardBanner | null {
  if (status) {
    return { type: BannerSlotCardType.STATUS_CARD, text: status };
  }
  const label = addInfo?.infoText?.label;
  if (label) {
    return { type: BannerSlotCardType.USAGE_INFO, label };
  }
  const offers = tags?.offer?.length
    ? tags.offer
    : (workspace.promotionalOffers ?? []).map(({ title, description }) => ({
        content: [{ type: 'TEXT' as const, data: { text: `${title} ${description}` } }],
      }));
  return offers.length ? { type: BannerSlotCardType.OFFERS, offers } : null;
}

/** Returns what is unusual at a workspace today, such as other opening hours, as HTML. Null if nothing is. */
export function todaysStatus(
  workspace: Workspace,
  isTemporarilyClosed: boolean,
  now: DateValue = Date.now(),
): string | null {
  const { nextAvailableDate: next, unavailable, unavailableTimeSlot } = workspace;
  if (isTemporarilyClosed) {
    return next
      ? `Temporary closed, next available on ${escapeHtml(next)}`
      : 'Space is temporary closed';
  }
  const today = workspaceTime(now);
  const reason = unavailable?.[dateKey(today)];
  if (reason) {
    const text = `Space is ${strong(reason)} today`;
    return next ? `${text}, next available on ${strong(next)}` : text;
  }
  const hours = checkModifiedWorkHours(today, unavailableTimeSlot);
  return hours
    ? `Modified work hours today are ${strong(
        `${timeOfDay(hours.startTime)} to ${timeOfDay(hours.endTime)}`,
      )}`
    : null;
}

/** Returns why a workspace cannot be booked on `selectedDate`, as HTML. Null without a reason or a date. */
export function unavailableNote(
  reason: string | undefined,
  selectedDate: string | undefined,
  now: DateValue = Date.now(),
): string | null {
  if (!reason || !selectedDate) {
    return null;
  }
  const isClosed = reason === ReservationDateSubStatus.CLOSED;
  if (isToday(selectedDate, now)) {
    return `${isClosed ? 'Closed' : 'Unavailable'} ${strong('today')}.`;
  }
  const day = workspaceTime(selectedDate);
  return isClosed
    ? `Closed on ${strong(formatDate(day, 'dddd'))}.`
    : `${escapeHtml(reason)} on ${strong(formatDate(day, 'Do, MMM'))}.`;
}
