import type { ProductType } from '../constants/product-type';

/** The signed-in member. The record keeps all other fields that the server sends, too. */
export interface User {
  _id: string;
  name: string;
  email: string;
  /** Without the country code. The server may send it as a number. */
  phone: string | number;
  image?: { url?: string };
  designation?: string;
  company?: string;
}

export interface DefaultAccountDetails {
  defaultAccount: ProductType;
  activeAccounts: ProductType[];
  isIndividualWalletActivated: boolean;
}

/** What the server returns about a session, for example after a sign-in. */
export interface AuthSession extends DefaultAccountDetails {
  appAuthToken?: string;
  isAnonymous: boolean;
  /** Absent for a guest, and if `isNew` is true. */
  user?: User;
  /** Whether the phone number has no account yet. Only in the reply to a one-time password. */
  isNew?: boolean;
}

/** What happens after a sign-in. */
export const LoginAction = {
  /** The sign-in modal closes. */
  UnauthorizedAction: 'UnauthorizedAction',
  /** The app goes back to the page that asked for the sign-in. */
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
