import type { DateValue } from '../core/time/date-format';
import { workspaceTime } from '../core/time/workspace-time';
import { CommonIconsUrls } from '../core/constants/common-icons';
import { WorkspaceStatus } from './workspace-status';
import { cityOf } from '../core/location/city-of';
import type { SelectedLocation } from '../core/location/location.model';
import {
  InventoryState,
  InventorySubState,
  ReviewAggregationLevel,
  WorkspacePlanType,
} from './discovery';
import { hoursOn, isToday, minuteOfDay, timeOfDay } from './work-hours';
import type {
  ConnectivityDetail,
  Directions,
  MeetingRoomInventory,
  ReviewSummary,
  WorkHours,
  Workspace,
  WorkspaceImage,
  WorkspacePricePlan,
} from './workspace.model';

/** Functions that turn a workspace's record into what the screens show. */

export function getWorkspaceDisplayName({
  name,
  buildingName,
}: Pick<Workspace, 'name' | 'buildingName'>): string {
  return [name, buildingName].filter(Boolean).join(' - ');
}

export function getFormattedWorkspaceLocation(
  workspace: Pick<Workspace, 'location' | 'city'>,
): string {
  return [workspace.location, workspace.city].filter(Boolean).join(', ');
}

/** Returns "(1,234 Brand Reviews)", for example, or an empty text when the number is unknown. */
export function reviewCountText({
  totalReviewCount: count,
  reviewAggregationLevel: level,
}: ReviewSummary): string {
  const isBrand = level === ReviewAggregationLevel.WORKSPACE_BRAND;
  return count === undefined
    ? ''
    : `(${count.toLocaleString('en-US')} ${isBrand ? 'Brand Reviews' : 'Reviews'})`;
}

/** Returns "4, 6, 10 Seater Meeting Rooms", for example, or only "4, 6, 10 Seater" if `short` is true. */
export function getMeetingRoomSeaterLabel(
  inventories: readonly Pick<MeetingRoomInventory, 'capacity'>[],
  short = false,
): string {
  const capacities = inventories
    .map(({ capacity }) => capacity)
    .sort((a, b) => a - b)
    .join(', ');
  const rooms = inventories.length > 1 ? 'Meeting Rooms' : 'Meeting Room';
  const seats = capacities && `${capacities} Seater`;
  return short ? seats : [seats, rooms].filter(Boolean).join(' ');
}

export function getWorkspacePlan(
  pricePlans?: readonly WorkspacePricePlan[],
): WorkspacePricePlan | undefined {
  return pricePlans?.find(({ type }) => type === WorkspacePlanType.DESK);
}

export function isPremier(record?: { spaceCategory?: string }): boolean {
  return record?.spaceCategory === 'Premier';
}

export function getSpaceImages(workspace: Workspace): WorkspaceImage[] {
  return workspace.tavloworkspace?.spaceImages ?? [];
}

export interface FoodAndBeverageOffers {
  offers: { key: string; value: string; iconUrl: string }[];
  isCoworkingMenuAvailable: boolean;
}

const MENU = 'menu';
const OFFER_ICONS: Record<string, string | undefined> = {
  'Discount & Cashback': CommonIconsUrls.CASHBACK_PRIMARY,
  'Free Beverages': CommonIconsUrls.BEVERAGE_PRIMARY,
  [MENU]: CommonIconsUrls.COWOKRING_MENU_PRIMARY,
};

/** Returns the offers. The coworking menu comes last. */
export function parseFoodAndBeverageOffer(
  offersMap: Record<string, string> = {},
): FoodAndBeverageOffers {
  const offers = Object.entries(offersMap).map(([key, value]) => ({
    key,
    value,
    iconUrl: OFFER_ICONS[key] ?? CommonIconsUrls.OFFER_PRIMARY,
  }));
  return {
    offers: [
      ...offers.filter(({ key }) => key !== MENU),
      ...offers.filter(({ key }) => key === MENU),
    ],
    isCoworkingMenuAvailable: Boolean(offersMap[MENU]),
  };
}

/** Copies fields of `tavloworkspace` to the top of the record: the card for desks reads its opening hours there. */
export function parseFeedTavloWorkspaceCardData(
  workspace: Workspace,
): Workspace & { spaceImages: WorkspaceImage[] } {
  return {
    ...workspace,
    spaceType: workspace.tavloworkspace?.spaceType || workspace.spaceType,
    spaceImages: getSpaceImages(workspace),
    workHours: workspace.tavloworkspace?.workHours,
  };
}

export interface ConnectivitySummary {
  metro: ConnectivityDetail | null;
  moreStationCount: number | null;
}

export function parseConnectivityDetails(directions?: Directions): ConnectivitySummary {
  const [metro = null, ...more] = directions?.connectivityDetails ?? [];
  return { metro, moreStationCount: metro && more.length };
}

export interface PrimaryConnectivity extends ConnectivityDetail {
  additionalStationCount: number;
}

export function getPrimaryConnectivity(
  connectivityDetails?: readonly ConnectivityDetail[],
): PrimaryConnectivity | undefined {
  const [first, ...more] = connectivityDetails ?? [];
  return first && { ...first, additionalStationCount: more.length };
}

/** Returns "09:30 to 18:30", for example, or an empty text on a day without hours. */
export function getTimingValue(workHours: WorkHours | undefined, date: Date): string {
  const hours = hoursOn(workHours, date);
  return hours ? `${timeOfDay(hours.startTime)} to ${timeOfDay(hours.endTime)}` : '';
}

export interface TimingStatus {
  timingStatus: string;
  timingValue?: string;
}

/** Returns the usual hours in words. If today is selected, returns today's hours, and whether the workspace is open. */
export function getTimingString(
  workspace: Workspace,
  selectedDate?: string,
  moment: DateValue = Date.now(),
): TimingStatus {
  const { workHours, timings } = workspace.tavloworkspace ?? {};
  if (!selectedDate || !isToday(selectedDate, moment)) {
    return { timingStatus: '', timingValue: timings };
  }
  const now = workspaceTime(moment);
  const timingValue = getTimingValue(workHours, now);
  const hours = hoursOn(workHours, now);
  if (!hours) {
    return { timingStatus: '', timingValue };
  }
  const minute = minuteOfDay(now);
  if (minute < hours.startTime) {
    return { timingStatus: 'Open Today', timingValue };
  }
  return { timingStatus: minute < hours.endTime ? 'Open now' : 'Closed now', timingValue };
}

/** Returns "Bengaluru, Koramangala + 2 location(s)", for example. */
export function getListingLocalityInfo(locations: readonly SelectedLocation[]): string {
  const [first, ...more] = locations;
  if (!first) {
    return '';
  }
  const city = cityOf(first).name;
  const line = first.name === city ? city : `${city}, ${first.name}`;
  return more.length ? `${line} + ${more.length} location(s)` : line;
}

export function isMRInventoryTemporarilyUnavailable({
  state,
  subState,
}: Pick<MeetingRoomInventory, 'state' | 'subState'>): boolean {
  return state === InventoryState.INACTIVE && subState === InventorySubState.TEMP_TECH_DISRUPTION;
}

export function isTavloWorkspaceTemporarilyClosed({ tavloworkspace }: Workspace): boolean {
  return tavloworkspace?.blockReserve === true;
}

export function isTavloWorkspaceLive(workspace: Workspace): boolean {
  return !isTavloWorkspaceTemporarilyClosed(workspace) && workspace.status === WorkspaceStatus.LIVE;
}

export function isMeetingRoomWorkspaceTemporarilyClosed({
  meetingroomworkspace,
}: Workspace): boolean {
  return meetingroomworkspace?.blockReserve === true;
}

export function isMeetingRoomWorkspaceLive(workspace: Workspace): boolean {
  return (
    !isMeetingRoomWorkspaceTemporarilyClosed(workspace) && workspace.status === WorkspaceStatus.LIVE
  );
}
