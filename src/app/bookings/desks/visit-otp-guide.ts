import { StorageKeys } from '../../core/constants/storage-keys';
import type { Guide } from '../../ui/guide/guide-once';

export const VISIT_OTP_GUIDE: Guide = {
  closedFlag: StorageKeys.visitOtpGuideClosed,
  title: 'Introducing Visit OTP!',
  description:
    'Each member can provide the visit OTP at the time of workspace check-in<br><br>' +
    '<p>This is the OTP for you (self). You can view the visit OTPs of other members inside the booking details page</p>',
};
