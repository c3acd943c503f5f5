/** In milliseconds; one that is taken away early may never open. */
const LONGEST_OPENING = 2000;

let opening: Promise<unknown> = Promise.resolve();

/** Of two that open at the same moment, the framework may hold the focus in the lower one. */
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

/** How often members were led away from what they were doing: by a message, or by the end of their session. */
export function countInterruptions(): number {
  return interruptions;
}

/** They lie over all pages, also over the one to come. Only a prompt that nobody may wave away stays. */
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
