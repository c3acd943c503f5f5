/** Milliseconds. The longest wait for one overlay, because an overlay that is removed early may never open. */
const LONGEST_OPENING = 2000;

const opening = new Set<Promise<unknown>>();

/**
 * Makes `waitForOpeningOverlays` wait for this overlay: if two open at once, Ionic may keep the focus in the lower one.
 */
export function registerOpeningOverlay(opened: Promise<unknown>): void {
  const patience = new Promise((resolve) => {
    setTimeout(resolve, LONGEST_OPENING);
  });
  const ended: Promise<unknown> = Promise.race([opened, patience]).then(() =>
    opening.delete(ended),
  );
  opening.add(ended);
}

export async function waitForOpeningOverlays(): Promise<void> {
  await Promise.all(opening);
}

let overlayClosings = 0;

/** Counts the calls of `closeOverlays`, so that an interrupted form can keep what the member has typed. */
export function countOverlayClosings(): number {
  return overlayClosings;
}

/** Closes sheets and dialogs, because they would cover the next page. Alerts without `backdropDismiss` stay. */
export async function closeOverlays(): Promise<void> {
  overlayClosings += 1;
  const overlays = document.querySelectorAll<
    HTMLIonModalElement | HTMLIonPopoverElement | HTMLIonAlertElement | HTMLIonActionSheetElement
  >('ion-modal, ion-popover, ion-alert, ion-action-sheet');
  for (const overlay of [...overlays].reverse()) {
    if (overlay.localName !== 'ion-alert' || overlay.backdropDismiss) {
      await overlay.dismiss();
    }
  }
}
