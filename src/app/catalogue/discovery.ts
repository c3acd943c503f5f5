/** Values that several screens about workspaces use. */

export const SpaceType = { WORKCAFE: 'workcafe', COWORKING: 'coworking' } as const;
export type SpaceType = (typeof SpaceType)[keyof typeof SpaceType];

export const WorkspacePlanType = { DESK: 'DESK', CABIN: 'CABIN' } as const;
export type WorkspacePlanType = (typeof WorkspacePlanType)[keyof typeof WorkspacePlanType];

/** The ids of common filters. The server can also send filters with other ids. */
export const CommonFilters = {
  PRODUCT: 'PRODUCT',
  CITY: 'CITY',
  LOCALITIES: 'LOCALITIES',
  BOOKING_DATE: 'BOOKING_DATE',
  TAVLO_SPACE_TYPE: 'TAVLO_SPACE_TYPE',
  SORT_BY: 'SORT_BY',
  DATE_DURATION_TIME: 'DATE_DURATION_TIME',
  CAPACITY: 'CAPACITY',
} as const;
export type CommonFilters = (typeof CommonFilters)[keyof typeof CommonFilters];

/** A card on Home (`FEED`) or in a listing. For desks, `FEED` hides the price, and `LISTING` adds the kind of space. */
export const WorkspaceCardType = { FEED: 'FEED', LISTING: 'LISTING' } as const;
export type WorkspaceCardType = (typeof WorkspaceCardType)[keyof typeof WorkspaceCardType];

/** What the strip at the lower edge of a card's photos can show. */
export const BannerSlotCardType = {
  OFFERS: 'OFFERS',
  USAGE_INFO: 'USAGE_INFO',
  STATUS_CARD: 'STATUS_CARD',
} as const;
export type BannerSlotCardType = (typeof BannerSlotCardType)[keyof typeof BannerSlotCardType];

export const InventoryState = { INACTIVE: 'INACTIVE' } as const;
export const InventorySubState = { TEMP_TECH_DISRUPTION: 'TEMP_TECH_DISRUPTION' } as const;

/** Whether a room is free on the chosen date, for the chosen duration and time. */
export const DateDurationTimeStatus = {
  CLOSED: 'Closed',
  SOLD_OUT: 'Sold Out',
  AVAILABLE: 'Available',
  UNAVAILABLE: 'Unavailable',
} as const;
export type DateDurationTimeStatus =
  (typeof DateDurationTimeStatus)[keyof typeof DateDurationTimeStatus];

/** Whether a rating covers one workspace or all of its brand. */
export const ReviewAggregationLevel = {
  WORKSPACE: 'WORKSPACE',
  WORKSPACE_BRAND: 'WORKSPACE_BRAND',
} as const;
export type ReviewAggregationLevel =
  (typeof ReviewAggregationLevel)[keyof typeof ReviewAggregationLevel];

export const MeetingRoomAvailabilityStatus = {
  AVAILABLE: 'AVAILABLE',
  UNAVAILABLE: 'UNAVAILABLE',
  SOLD_OUT: 'SOLD_OUT',
} as const;
export type MeetingRoomAvailabilityStatus =
  (typeof MeetingRoomAvailabilityStatus)[keyof typeof MeetingRoomAvailabilityStatus];

/** Why a member cannot book a workspace. */
export const BookabilityReasonCode = {
  BLACKLISTED: 'BLACKLISTED',
  BLOCK_RESERVATION: 'BLOCK_RESERVATION',
} as const;
export type BookabilityReasonCode =
  (typeof BookabilityReasonCode)[keyof typeof BookabilityReasonCode];

/** Value of a listing's query parameter `viewMode`. */
export const ListViewMode = { MAP: 'MAP', LIST: 'LIST' } as const;
export type ListViewMode = (typeof ListViewMode)[keyof typeof ListViewMode];
