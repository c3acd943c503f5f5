import { IMAGE_URL_BASE } from '../device/image-cdn-settings';
import { LoginOriginType } from './session.model';

export interface NotLoggedInText {
  heading: string;
  description: string;
  imageUrl: string;
  buttonLabel: string;
}

const withDescription = (description: string): NotLoggedInText => ({
  heading: "You're not logged in yet",
  description,
  imageUrl: `${IMAGE_URL_BASE}app/common/not-logged-in.svg`,
  buttonLabel: 'Continue to login / sign up',
});

/** The texts that a guest sees in place of content for members. */
export const NotLoggedInContent: Partial<Record<LoginOriginType, NotLoggedInText>> = {
  [LoginOriginType.BookingListLogin]: withDescription(
    'Create an account to view your booking history',
  ),
  [LoginOriginType.DeskBookingLogin]: withDescription(
    'Login with your phone number to book this workspace',
  ),
  [LoginOriginType.CommunityBenefitDetailLogin]: withDescription(
    'Community benefits are available for subscribed members. Create an account to continue',
  ),
  [LoginOriginType.CreatePostLogin]: withDescription(
    'Create an account to interact with the Ovra community',
  ),
};
