import { StorageKeys } from '../../core/constants/storage-keys';
import { loadStyles } from '../../core/device/lazy-styles';
import type { StorageService } from '../../core/device/storage.service';

const DESCRIPTION =
  'Each member can provide the visit OTP at the time of workspace check-in<br><br>' +
  '<p>This is the OTP for you (self). You can view the visit OTPs of other members inside the booking details page</p>';

let isOpen = false;

/** Introduces the visit code, until the member has closed it once on this phone. */
export async function showVisitOtpGuide(code: Element, storage: StorageService): Promise<void> {
  if (await storage.getItemAsPromise(StorageKeys.visitOtpGuideClosed)) {
    return;
  }
  const [{ driver }] = await Promise.all([import('driver.js'), loadStyles('guide')]);
  // Meanwhile another card may have shown it, or the member gone to another tab.
  if (isOpen || !code.getClientRects().length) {
    return;
  }
  isOpen = true;
  const close = () => {
    isOpen = false;
    removeEventListener('popstate', close);
    void storage.setItem(StorageKeys.visitOtpGuideClosed, true);
    tour.destroy();
  };
  const tour = driver({
    overlayOpacity: 0,
    popoverOffset: 3,
    // Unlike `onDestroyed`, also called while it is still fading in.
    onDestroyStarted: close,
  });
  tour.highlight({
    element: code,
    popover: {
      title: 'Introducing Visit OTP!',
      description: DESCRIPTION,
      side: 'bottom',
      align: 'start',
      showButtons: ['next'],
      nextBtnText: 'OK',
      onNextClick: close,
    },
  });
  // It lies over all pages, also over the one that Back leads to.
  addEventListener('popstate', close);
}
