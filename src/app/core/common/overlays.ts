/** They lie over all pages, also over the one to come. */
export async function closeOverlays(): Promise<void> {
  const overlays = document.querySelectorAll<HTMLIonModalElement | HTMLIonPopoverElement>(
    'ion-modal, ion-popover',
  );
  for (const overlay of [...overlays].reverse()) {
    await overlay.dismiss();
  }
}
