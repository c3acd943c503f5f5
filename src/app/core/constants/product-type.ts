/** The products that the app knows. The first two are also the types of a member's account. */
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
