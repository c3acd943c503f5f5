export interface DeepLinkRule {
  /** Matches the path of a link. Its named groups are parameters of the link, just like those in the link's query. */
  reqUrlPattern: RegExp;
  /** The page to open. "%{date}", for example, is replaced with the parameter `date` of the link. */
  redirectUrl: string;
  queryParams?: Record<string, string>;
}

const LISTING = {
  redirectUrl: '/tavlo/workspaces/list',
  queryParams: { regionSlug: '', citySlug: '', filters: '' },
};

/** Which page an opened link leads to; the first rule that matches its path wins. */
export const DeepLinkRules: readonly DeepLinkRule[] = [
  { reqUrlPattern: /^\/(?<citySlug>.+)\/tavlo$/, redirectUrl: '/tabs/feed' },
  { reqUrlPattern: /^\/(?<citySlug>.+)\/tavlo(?:\/plans)$/, redirectUrl: '/account/wallet/tavlo' },
  {
    reqUrlPattern: /^\/(?<citySlug>.+)\/tavlo\/coworking-space-in-(?<regionSlug>.+)$/,
    ...LISTING,
  },
  { reqUrlPattern: /^\/(?<citySlug>.+)\/tavlo\/work-cafes-in-(?<regionSlug>.+)$/, ...LISTING },
  {
    reqUrlPattern: /^\/tavlo\/coworking-space\/(?<workspaceSlug>.+)$/,
    redirectUrl: '/tavlo/workspaces/details/%{workspaceSlug}',
    queryParams: { selectedDate: '%{date}' },
  },
  {
    reqUrlPattern: /^\/meeting-room\/payment\/checkout\/(?<reservationId>.+)\/cart\/(?<cartId>.+)$/,
    redirectUrl: '/checkout/%{cartId}/summary',
  },
  {
    reqUrlPattern:
      /^\/meeting-room\/payment\/checkout\/(?<reservationId>.+)\/add-credits\/(?<cartId>.+)$/,
    redirectUrl: '/checkout/%{cartId}/summary',
    queryParams: {
      redirectUrl: '%252Fmeeting-room%252Fbook%252Fconfirm%252F%{reservationId}',
    },
  },
];
