import type { ReviewSummary } from '../../src/app/catalogue/workspace.model';
import { SPACES } from '../catalogue/spaces';
import type { Space } from '../catalogue/space.model';
import { memory } from '../http/memory';
import { randomFrom } from '../pictures/room/random';
import { addDays, dateText, today } from '../time/days';

export interface Review {
  ratingValue: number;
  user: { name: string };
  timestamp: string;
  product: 'INDIVIDUAL' | 'MEETING_ROOM';
  workspace: { name: string; buildingName: string };
  workspaceBrand: { name: string };
  selectedTags: { title: string }[];
  comment: string;
}

const WRITERS = [
  'Nisha Pillai',
  'Arjun Das',
  'Farah Khan',
  'Vikram Shetty',
  'Leela Iyer',
  'Tom Fernandes',
];

// prettier-ignore
const WRITTEN: [ratingValue: number, tag: string, comment: string][] = [
  [5, 'Great ambience', 'Sat by the window all day and finished everything on my list.'],
  [5, 'Fast Wi-Fi', 'Video calls without a single hiccup. The booths are a blessing.'],
  [4, 'Friendly staff', 'Lovely people at the front desk.'],
  [4, 'Good coffee', 'Coffee is better than it needs to be. Gets busy after lunch.'],
  [5, 'Great ambience', ''],
  [3, 'Too noisy', 'Nice place, but the music was louder than my thoughts.'],
  [5, 'Friendly staff', 'They remembered my coffee. I am home.'],
  [5, 'Fast Wi-Fi', 'Uploaded a film before the kettle boiled.'],
  [5, 'Easy to find', ''],
  [4, 'Easy to find', 'Two minutes from the metro.'],
  [2, 'Slow Wi-Fi', 'The Wi-Fi dropped twice in the afternoon.'],
];

/** The reviews that members have written in the app, by the workspace's slug. */
const added = memory(() => new Map<string, Review[]>());

export function addReview(space: Space, review: Review): void {
  added.current.set(space.slug, [review, ...(added.current.get(space.slug) ?? [])]);
}

export function reviewsOf(space: Space): Review[] {
  if (space.traits.includes('no-reviews')) return added.current.get(space.slug) ?? [];
  const { between, pick } = randomFrom(space.slug);
  const count = Math.round(between(9, 34));
  const written = Array.from({ length: count }, (_, i): Review => {
    const [ratingValue, tag, comment] = i < 3 ? WRITTEN[i]! : pick(WRITTEN);
    return {
      ratingValue,
      comment,
      user: { name: pick(WRITERS) },
      timestamp: dateText(addDays(today(), -3 - i * 4), 1080),
      product: space.rooms.length && i % 5 === 4 ? 'MEETING_ROOM' : 'INDIVIDUAL',
      workspace: { name: space.name, buildingName: space.buildingName },
      workspaceBrand: { name: space.name },
      selectedTags: [{ title: tag }],
    };
  });
  return [...(added.current.get(space.slug) ?? []), ...written];
}

/** Returns the workspace's reviews, or those of all workspaces with the same name if it has only a few. */
export function publishedReviews(space: Space): {
  reviews: Review[];
  reviewAggregationLevel: 'WORKSPACE' | 'WORKSPACE_BRAND';
} {
  const own = reviewsOf(space);
  if (own.length >= 12) return { reviews: own, reviewAggregationLevel: 'WORKSPACE' };
  const ofBrand = SPACES.filter(({ name }) => name === space.name).flatMap(reviewsOf);
  return { reviews: ofBrand, reviewAggregationLevel: 'WORKSPACE_BRAND' };
}

export function ratingOf(space: Space): ReviewSummary | undefined {
  const { reviews, reviewAggregationLevel } = publishedReviews(space);
  if (!reviews.length || space.traits.includes('no-reviews')) return undefined;
  const total = reviews.reduce((sum, { ratingValue }) => sum + ratingValue, 0);
  return {
    reviewAggregationLevel,
    averageRatingValue: Math.round((total / reviews.length) * 10) / 10,
    totalReviewCount: reviews.length,
    breakdown: [5, 4, 3, 2, 1].map((value) => ({
      ratingValue: value,
      count: reviews.filter(({ ratingValue }) => ratingValue === value).length,
    })),
  };
}
