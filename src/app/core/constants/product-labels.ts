import type { ProductType } from './product-type';

/** The names of the products on the page of the team's wallet. */
export const ProductTypeLabels: Readonly<Record<ProductType, string>> = {
  INDIVIDUAL: 'Desks',
  MEETING_ROOM: 'Meeting Rooms',
  CORPORATE: 'Corporate',
  VIRTUAL_OFFICE: 'Virtual Office',
  DEDICATED: 'Dedictated',
};

export const AccountTypeLabels = { INDIVIDUAL: 'Individual', CORPORATE: 'Corporate' } as const;
