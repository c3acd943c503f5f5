import { Hono } from 'hono';
import { compress } from 'hono/compress';
import { cors } from 'hono/cors';

import { account } from './account/account.routes';
import { bookings } from './bookings/bookings.routes';
import { search } from './catalogue/search.routes';
import { checkout } from './checkout/checkout.routes';
import { community } from './community/community.routes';
import { control } from './control/control.routes';
import { sendPlannedAnswers } from './control/planned-answers';
import { recordRequests } from './control/requests';
import { deskBooking } from './desk-booking/desk-booking.routes';
import { home } from './home/home.routes';
import { Refusal, refuse } from './http/answer';
import type { SandboxEnv } from './http/area';
import { checkHeaders } from './http/gate';
import { collections } from './listings/collections.routes';
import { listings } from './listings/listings.routes';
import { meetingRoomBooking } from './meeting-room-booking/meeting-room-booking.routes';
import { pictures } from './pictures/pictures.routes';
import { places } from './places/places.routes';
import { banners } from './promotions/banners.routes';
import { referral } from './referral-team/referral.routes';
import { team } from './referral-team/team.routes';
import { reviews } from './reviews/reviews.routes';
import { signIn } from './sign-in/sign-in.routes';
import { appVersion } from './start/app-version.routes';
import { leads } from './support/leads.routes';
import { support } from './support/support.routes';
import { templates } from './templates/templates.routes';
import { wallet } from './wallet/wallet.routes';
import { website } from './website/website.routes';
import { workspaceDetails } from './workspace-details/workspace-details.routes';

/** The order matters: the first area that has a route for a path answers the call. */
const AREAS = [
  signIn,
  appVersion,
  places,
  home,
  search,
  listings,
  collections,
  workspaceDetails,
  deskBooking,
  meetingRoomBooking,
  checkout,
  bookings,
  reviews,
  account,
  wallet,
  referral,
  team,
  community,
  support,
  leads,
  banners,
  templates,
];

export function createServer(): Hono<SandboxEnv> {
  const server = new Hono<SandboxEnv>();
  server.use(cors({ origin: (asking) => asking, maxAge: 600 }));
  // Compress answers as a real server does, because `npm run speed` measures the app with the sandbox.
  server.use(compress());
  server.onError((error, c) => {
    if (error instanceof Refusal) return refuse(c, error);
    console.error(error);
    return refuse(c, new Refusal('Something went wrong on the server', undefined, 500));
  });
  server.route('/', control);
  server.use(recordRequests, sendPlannedAnswers);
  server.route('/', pictures);
  server.route('/', website);
  server.use(checkHeaders);
  for (const area of AREAS) server.route('/', area);
  server.notFound((c) => {
    console.warn(`The sandbox knows no ${c.req.method} ${c.req.path}`);
    return refuse(c, new Refusal('Not found', 'NOT_FOUND', 404));
  });
  return server;
}
