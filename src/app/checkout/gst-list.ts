import type { GstDetail, GstListData } from '../core/profile/user-profile.model';

export interface GstListConfig {
  company: { name: string };
  gsts: { default: GstDetail | null; others: GstDetail[] };
}

export function parseGstListConfig({ company, gsts }: GstListData): GstListConfig {
  const entries = gsts ?? [];
  return {
    company: { name: company?.name ?? '' },
    gsts: {
      default: entries.findLast(({ isDefault }) => isDefault) ?? null,
      others: entries.filter(({ isDefault }) => !isDefault),
    },
  };
}
