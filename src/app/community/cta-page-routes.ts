/** The routes behind the page names that the server sends. */
export const CtaPageRoutes = {
  ReferralPage: '/account/referral',
  DiscoverWorkspacesPage: '/workspaces/discover-workspaces',
  WorkspaceDetailPage: '/tavlo/workspaces/details',
  TabsPage: '/tabs/feed',
  SupportPage: '/account/help-support',
  ReservationHistoryPage: '/tabs/bookings',
  MyTransactionsPage: '/transactions',
} as const;
export type CtaPageRoutes = (typeof CtaPageRoutes)[keyof typeof CtaPageRoutes];
