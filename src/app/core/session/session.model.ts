import type { ProductType } from '../constants/product-type';

/** The signed-in member, held whole with whatever else the server sends. */
export interface User {
  _id: string;
  name: string;
  email: string;
  /** Without the country's prefix. */
  phone: string;
  image?: { url?: string };
  designation?: string;
  company?: string;
}

export interface DefaultAccountDetails {
  defaultAccount: ProductType;
  activeAccounts: ProductType[];
  isIndividualWalletActivated: boolean;
}

/** What every way of signing in returns. */
export interface AuthSession extends DefaultAccountDetails {
  appAuthToken?: string;
  isAnonymous: boolean;
  /** Absent for a guest. */
  user?: User;
  /** Only after a one-time password: the number has no account yet. */
  isNew?: boolean;
}

/** What follows a sign-in. */
export const LoginAction = {
  /** The sign-in modal closes. */
  UnauthorizedAction: 'UnauthorizedAction',
  /** Back to the page that asked. */
  UnauthorizedNavigation: 'UnauthorizedNavigation',
  LogoutAction: 'LogoutAction',
} as const;
export type LoginAction = (typeof LoginAction)[keyof typeof LoginAction];

/** Where a sign-in was asked for. */
export const LoginOriginType = {
  BookingListLogin: 'BookingListLogin',
  DeskBookingLogin: 'DeskBookingLogin',
  ReserveASpaceLogin: 'ReserveASpaceLogin',
  ToggleLikeLogin: 'ToggleLikeLogin',
  PostCommentLogin: 'PostCommentLogin',
  CommunityBenefitDetailLogin: 'CommunityBenefitDetailLogin',
  AccountMenuPageLogin: 'AccountMenuPageLogin',
  CreatePostLogin: 'CreatePostLogin',
  UpdateMobileNumber: 'UpdateMobileNumber',
} as const;
export type LoginOriginType = (typeof LoginOriginType)[keyof typeof LoginOriginType];
