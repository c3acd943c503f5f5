import { ownBooking, spaceOf, statusOf } from '../bookings/bookings';
import { ok, Refusal } from '../http/answer';
import { area } from '../http/area';
import { memberOf } from '../http/gate';
import { addReview } from './reviews';

interface SentReview {
  ratingValue: number;
  selectedTags: string[];
  comment?: string;
}

const GOOD = ['Great ambience', 'Fast Wi-Fi', 'Friendly staff', 'Good coffee', 'Easy to find'];
const BAD = ['Too noisy', 'Slow Wi-Fi', 'No free seat', 'Not clean', 'Hard to find'];

const tagsOf = (titles: string[]): { value: string; title: string }[] =>
  titles.map((title) => ({ value: title.toUpperCase().replaceAll(/\W+/g, '_'), title }));

/** What the review form asks, by the number of stars. */
const BANDS = [
  {
    minRatingValue: 1,
    maxRatingValue: 2,
    description: 'That was not good enough',
    tags: tagsOf(BAD),
    feedbackPrompt: 'What went wrong?',
    commentPlaceholder: 'Tell us, and we will tell the workspace',
  },
  {
    minRatingValue: 3,
    maxRatingValue: 3,
    description: 'It was all right',
    tags: tagsOf([...BAD.slice(0, 3), ...GOOD.slice(0, 3)]),
    feedbackPrompt: 'What could be better?',
    commentPlaceholder: 'Anything else?',
  },
  {
    minRatingValue: 4,
    maxRatingValue: 5,
    description: 'A good day!',
    tags: tagsOf(GOOD),
    feedbackPrompt: 'What did you like?',
    commentPlaceholder: 'Share it with other members',
  },
];

export const reviews = area();

reviews.get('/reviews/app/v2/config', (c) => ok(c, { odBookingReviewConfig: BANDS }));

reviews.get('/reviews/app/v2/reservations/:id', (c) => {
  const { review } = ownBooking('INDIVIDUAL', c.req.param('id'), memberOf(c));
  return ok(c, { review: { isSubmitted: !!review, ...(review && { odBookingReview: review }) } });
});

reviews.post('/reviews/app/v2/reservations/:id', async (c) => {
  const member = memberOf(c);
  const booking = ownBooking('INDIVIDUAL', c.req.param('id'), member);
  const { odBookingReview: review } = await c.req.json<{ odBookingReview: SentReview }>();
  if (booking.review) throw new Refusal('You have already reviewed this booking');
  if (statusOf(booking) !== 'COMPLETED')
    throw new Refusal('You can review a visit once it is over');
  booking.review = review;
  const space = spaceOf(booking);
  addReview(space, {
    ratingValue: review.ratingValue,
    user: { name: member.user.name },
    timestamp: new Date().toISOString(),
    product: 'INDIVIDUAL',
    workspace: { name: space.name, buildingName: space.buildingName },
    workspaceBrand: { name: space.name },
    selectedTags: tagsOf([...GOOD, ...BAD])
      .filter(({ value }) => review.selectedTags.includes(value))
      .map(({ title }) => ({ title })),
    comment: review.comment ?? '',
  });
  const isHappy = review.ratingValue > 3;
  return ok(c, {
    reviewSuccess: {
      heading: 'Thank you!',
      description: isHappy ? 'Glad you liked it.' : 'We will talk to the workspace.',
      actionDescription: isHappy ? 'Same place again?' : 'Shall we look for another place?',
      action: isHappy ? 'BOOK_AGAIN' : 'EXPLORE_MORE_WORKSPACES',
    },
  });
});
