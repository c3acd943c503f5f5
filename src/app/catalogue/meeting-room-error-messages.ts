export const MeetingRoomBookingErrorMessages = {
  fetchCapacity:
    'Couldn’t fetch any capacity for this meeting room. Please try other meeting rooms.',
} as const;

export const MeetingRoomReservationErrorMessages = {
  initiate: 'Something went wrong while creating your booking, please try again!',
  userBlacklisted:
    'Dear user, you are not allowed to book this workspace. Kindly contact the workspace directly or explore other workspaces on Ovra.',
} as const;
