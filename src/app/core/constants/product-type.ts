/** What a workspace, booking, cart or city is about; of these, a member's accounts are the first two. */
export const ProductType = {
  /** Desks. */
  INDIVIDUAL: 'INDIVIDUAL',
  /** A team subscription. */
  CORPORATE: 'CORPORATE',
  DEDICATED: 'DEDICATED',
  MEETING_ROOM: 'MEETING_ROOM',
  VIRTUAL_OFFICE: 'VIRTUAL_OFFICE',
} as const;
export type ProductType = (typeof ProductType)[keyof typeof ProductType];
