import type { ProductType } from './product-type';

/** As the account page of a team subscription names them. */
export const ProductTypeLabels: Readonly<Record<ProductType, string>> = {
  INDIVIDUAL: 'Desks',
  MEETING_ROOM: 'Meeting Rooms',
  CORPORATE: 'Corporate',
  VIRTUAL_OFFICE: 'Virtual Office',
  DEDICATED: 'Dedictated',
};

export const AccountTypeLabels = { INDIVIDUAL: 'Individual', CORPORATE: 'Corporate' } as const;
