import type { GstDetail, GstListData } from '../core/profile/user-profile.model';

export interface GstListConfig {
  company: { name: string };
  gsts: { default: GstDetail | null; others: GstDetail[] };
}

export function parseGstListConfig({ company, gsts = [] }: GstListData): GstListConfig {
  return {
    company: { name: company?.name ?? '' },
    gsts: {
      default: gsts.findLast(({ isDefault }) => isDefault) ?? null,
      others: gsts.filter(({ isDefault }) => !isDefault),
    },
  };
}
