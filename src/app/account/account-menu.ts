import { CommonIconsUrls } from '../core/constants/common-icons';
import { ProductType } from '../core/constants/product-type';

export interface AccountMenuItem {
  icon: string;
  /** Shown in the menu, and sent to analytics when the entry is tapped. */
  label: string;
  /** The page that the entry opens. An entry without a `url` signs the member out. */
  url?: string;
}

export interface AccountMenuCategory {
  title: string;
  suffix?: string;
  children: readonly AccountMenuItem[];
}

const item = (
  label: string,
  icon: keyof typeof CommonIconsUrls,
  url?: string,
): AccountMenuItem => ({ icon: CommonIconsUrls[icon], label, url });

const TO_TEAM = '/account/switch/CORPORATE';
const TO_INDIVIDUAL = '/account/switch/INDIVIDUAL';

const AccountMenuItems = {
  TavloAccountWallet: item('My Wallet', 'WALLET_ICON', '/account/wallet/tavlo'),
  SubscriptionDetailTeamTavlo: item('My Plan', 'SUBSCRIPTION_PASS', '/account/wallet/corporate'),
  MyShortlistedWorkspaces: item(
    'My Shortlisted Workspaces',
    'FAVOURITE_ICON_OUTLINED_DARK',
    '/account/workspaces/shortlisted',
  ),
  Transactions: item('My Transactions', 'RECEIPT', '/transactions'),
  MyGuests: item('My Guests', 'GUESTS_MENU_ICON', '/account/guest/list'),
  CommunityFeed: item('Community Feed', 'COMMUNITY', '/community/feed'),
  CommunityBenefits: item('Community Benefits', 'COMMUNITY_BENEFITS_ICON', '/community/benefits'),
  ReferAndEarn: item('Refer & Earn', 'REFER_AND_EARN', '/account/referral'),
  ExploreTeamTavlo: item('Explore Team Tavlo Pass', 'CORPORATE_ICON', TO_TEAM),
  SwitchToTeamTavlo: item('Switch to Team Tavlo Pass', 'TOGGLE', TO_TEAM),
  ExploreTavlo: item('Explore Tavlo Pass', 'INDIVIDUAL_ICON', TO_INDIVIDUAL),
  SwitchToTavlo: item('Switch to Tavlo Pass', 'TOGGLE', TO_INDIVIDUAL),
  OfficeSolution: item('Other Office Solutions', 'OFFICE_ICON', '/office-solution/lead'),
  HelpAndSupport: item('Help & Support', 'HELP_ICON', '/account/help-support'),
  Preferences: item('Preferences', 'PREFERENCES', '/account/preferences'),
  Logout: item('Logout', 'LOGOUT'),
} as const;

/** Returns the sections of the account menu. Those of the account in use come first. */
export function getAccountMenuDetail(
  defaultAccount: ProductType | null,
  activeAccounts: readonly ProductType[],
  isIos: boolean,
): AccountMenuCategory[] {
  const all = AccountMenuItems;
  const hasTeam = activeAccounts.includes(ProductType.CORPORATE);
  const hasIndividual = activeAccounts.includes(ProductType.INDIVIDUAL);
  const isIndividual = defaultAccount === ProductType.INDIVIDUAL;
  return [
    ...(isIndividual
      ? [
          {
            title: 'Tavlo Pass',
            children: [
              all.TavloAccountWallet,
              all.MyShortlistedWorkspaces,
              all.MyGuests,
              all.Transactions,
            ],
          },
          {
            title: 'Team Tavlo Pass',
            children: [hasTeam ? all.SwitchToTeamTavlo : all.ExploreTeamTavlo],
          },
        ]
      : []),
    ...(defaultAccount === ProductType.CORPORATE
      ? [
          {
            title: 'Team Tavlo Pass',
            children: [all.SubscriptionDetailTeamTavlo, all.MyShortlistedWorkspaces, all.MyGuests],
          },
          {
            title: 'Tavlo Pass',
            children: [hasIndividual ? all.SwitchToTavlo : all.ExploreTavlo],
          },
        ]
      : []),
    ...(isIos
      ? []
      : [
          {
            title: 'Ovra Community',
            suffix: CommonIconsUrls.BOLT,
            children: [all.CommunityFeed, all.CommunityBenefits],
          },
        ]),
    {
      title: 'Other',
      children: [
        ...(isIndividual ? [all.ReferAndEarn] : []),
        all.OfficeSolution,
        all.HelpAndSupport,
        all.Preferences,
        all.Logout,
      ],
    },
  ];
}
