/** Why no room of a workspace can be booked. */
export const RoomListErrorType = {
  INVENTORY: 'INVENTORY',
  TEAM_POLICY: 'TEAM_POLICY',
  INDIVIDUAL_ACCOUNT: 'INDIVIDUAL_ACCOUNT',
} as const;
export type RoomListErrorType = (typeof RoomListErrorType)[keyof typeof RoomListErrorType];

/** More about a `RoomListErrorType`. `BLACKLISTED` means that this workspace does not accept the member. */
export const RoomListErrorSubType = {
  INVENTORY: 'INVENTORY',
  TEAM_POLICY: 'TEAM_POLICY',
  CORPORATE_ACCOUNT: 'CORPORATE_ACCOUNT',
  BLACKLISTED: 'BLACKLISTED',
} as const;
export type RoomListErrorSubType = (typeof RoomListErrorSubType)[keyof typeof RoomListErrorSubType];

/** The status of half a slot. A whole slot is as long as the shortest booking. */
export const MeetingRoomSlotStatus = {
  AVAILABLE: 'AVAILABLE',
  UNAVAILABLE: 'UNAVAILABLE',
  SELECTED: 'SELECTED',
} as const;
export type MeetingRoomSlotStatus =
  (typeof MeetingRoomSlotStatus)[keyof typeof MeetingRoomSlotStatus];
