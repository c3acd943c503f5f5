/**
 * Keeps the messages for failures around the team account. For leaving a team and for resending a
 * code, a constant lists the error codes, a union type is derived from it, and a table maps that
 * union to texts; teamErrorText then reads from such a table. The last two constants are plain
 * texts without codes.
 */
export const TeamDeactivationErrorCode = {
  USER_NOT_FOUND: 'USER_NOT_FOUND',
  DELETED_USER: 'DELETED_USER',
  ONLY_SUPER_ADMIN_ERROR: 'ONLY_SUPER_ADMIN_ERROR',
  USER_WITH_ONGOING_RESERVATIONS: 'USER_WITH_ONGOING_RESERVATIONS',
} as const;
export type TeamDeactivationErrorCode =
  (typeof TeamDeactivationErrorCode)[keyof typeof TeamDeactivationErrorCode];

/**
 * The Record type asks for every code and a default, so a code added to the constant above does
 * not compile until it has a text here.
 */
export const TeamDeactivationErrorMessages: Readonly<
  Record<TeamDeactivationErrorCode | 'default', string>
> = {
  USER_NOT_FOUND: 'User Does Not Exist',
  DELETED_USER: 'User Already Deleted',
  ONLY_SUPER_ADMIN_ERROR:
    'Cannot Delete Super Admin User as there is no other active Super Admin for this corporate.',
  USER_WITH_ONGOING_RESERVATIONS: 'Cannot deactivate user with ongoing reservations',
  default: 'Something went wrong while leaving the team tavlo account',
};

export const ActivationCodeResendErrorCode = {
  USER_NOT_FOUND: 'USER_NOT_FOUND',
  USER_ALREADY_ACTIVATED: 'USER_ALREADY_ACTIVATED',
  DEACTIVATED_USER: 'DEACTIVATED_USER',
} as const;
export type ActivationCodeResendErrorCode =
  (typeof ActivationCodeResendErrorCode)[keyof typeof ActivationCodeResendErrorCode];

export const ActivationCodeResendErrorMessages: Readonly<
  Record<ActivationCodeResendErrorCode | 'default', string>
> = {
  USER_NOT_FOUND: 'No user found with this email',
  USER_ALREADY_ACTIVATED: 'User with this email already activated',
  DEACTIVATED_USER: 'User with this email has been deactivated',
  default: 'Something went wrong while resending the activation code',
};

/** Returns the text for an error code from one of the two tables above, or the table's default text. */
export function teamErrorText(
  texts: Partial<Record<string, string>> & { readonly default: string },
  errorCode: string | undefined,
): string {
  // USER_NOT_FOUND is in both tables with different texts, so the caller must pass the table that
  // fits the action.
  return texts[errorCode ?? ''] ?? texts.default;
}

export const SubscriptionErrorMessages = {
  fetch: 'Failed to fetch data',
} as const;

export const LeaderboardErrorMessages = {
  leaderboardDataFetch: 'Could not fetch the leaderboard data, please try again later!',
} as const;
