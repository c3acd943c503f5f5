export const AnimationPath = {
  CONFETTI: 'assets/lottie/confetti.json',
  OFFER_TAG: 'assets/lottie/offer-tag.json',
} as const;
export type AnimationPath = (typeof AnimationPath)[keyof typeof AnimationPath];
