import type { RatingConfigurationItem, ReviewTagOption } from './review.model';

/** The texts and tags that the review form shows for a rating. Each of the `bands` is for a range of ratings. */

type Bands = readonly RatingConfigurationItem[] | undefined;

export function getRatingConfigurationItemByValue(
  rating: number,
  bands: Bands,
): RatingConfigurationItem | undefined {
  return bands?.find(
    ({ minRatingValue, maxRatingValue }) => minRatingValue <= rating && rating <= maxRatingValue,
  );
}

export function getRatingDescriptionByValue(rating: number, bands: Bands): string | undefined {
  const band = getRatingConfigurationItemByValue(rating, bands);
  return band?.description ?? (rating ? undefined : 'Click the stars to rate the workspace');
}

export function getRatingTagsByValue(rating: number, bands: Bands): ReviewTagOption[] {
  return getRatingConfigurationItemByValue(rating, bands)?.tags ?? [];
}

export function getFeedbackPromptByValue(rating: number, bands: Bands): string | undefined {
  return getRatingConfigurationItemByValue(rating, bands)?.feedbackPrompt;
}

export function getCommentPlaceholderByValue(rating: number, bands: Bands): string | undefined {
  return getRatingConfigurationItemByValue(rating, bands)?.commentPlaceholder;
}
