import type { Member } from './member.model';

/** A member who exists from the start. `story` tells the developer what to try with them. */
export interface Role {
  story: string;
  member: () => Member;
}

function individual(_id: string, name: string, phone: string, credits: number): Member {
  return {
    user: { _id, name, phone, email: `${_id}@example.com` },
    credits,
    activeAccounts: ['INDIVIDUAL'],
    defaultAccount: 'INDIVIDUAL',
    isIndividualWalletActivated: true,
    hasFreeTrial: false,
  };
}

export const CAST: Role[] = [
  {
    story: 'credits, upcoming and past bookings',
    member: () => individual('asha.rao', 'Asha Rao', '9845010001', 4200),
  },
  {
    story: 'no credits left',
    member: () => individual('kabir.mehta', 'Kabir Mehta', '9845010002', 0),
  },
  {
    story: 'a free trial day to use',
    member: () => ({
      ...individual('meera.nair', 'Meera Nair', '9845010003', 0),
      hasFreeTrial: true,
    }),
  },
  {
    story: 'books on the account of a company',
    member: () => ({
      ...individual('dev.khanna', 'Dev Khanna', '9845010004', 600),
      activeAccounts: ['INDIVIDUAL', 'CORPORATE'],
      defaultAccount: 'CORPORATE',
    }),
  },
];
