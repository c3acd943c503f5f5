/** Milliseconds. The limit for `openingOverlays`, because an overlay that is removed early may never open. */
const LONGEST_OPENING = 2000;

let opening: Promise<unknown> = Promise.resolve();

/** Makes `openingOverlays` wait for this overlay: if two open at once, Ionic may keep the focus in the lower one. */
export function announceOpening(opened: Promise<unknown>): void {
  opening = Promise.all([opening, opened]);
}

export async function openingOverlays(): Promise<void> {
  const patience = new Promise((resolve) => {
    setTimeout(resolve, LONGEST_OPENING);
  });
  await Promise.race([opening, patience]);
}

let interruptions = 0;

/** Returns how often `closeOverlays` was called. After such an interruption, forms keep what the member has typed. */
export function countInterruptions(): number {
  return interruptions;
}

/** Closes sheets and dialogs, because they would cover the next page. Alerts without `backdropDismiss` stay. */
export async function closeOverlays(): Promise<void> {
  interruptions += 1;
  const overlays = document.querySelectorAll<
    HTMLIonModalElement | HTMLIonPopoverElement | HTMLIonAlertElement | HTMLIonActionSheetElement
  >('ion-modal, ion-popover, ion-alert, ion-action-sheet');
  for (const overlay of [...overlays].reverse()) {
    if (overlay.localName !== 'ion-alert' || overlay.backdropDismiss) {
      await overlay.dismiss();
    }
  }
}
