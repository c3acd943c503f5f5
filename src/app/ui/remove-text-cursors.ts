/**
 * Removes the text cursor of a field when the member has left its page or sheet. The browser would keep it and
 * calculate its position in every frame, which makes long lists stutter.
 */
export function removeTextCursors(document: Document): void {
  const drop = () => {
    // Wait until the focus has moved.
    setTimeout(() => {
      if (!document.activeElement?.matches('input, textarea')) {
        document.getSelection()?.removeAllRanges();
      }
    });
  };
  document.addEventListener('ionViewDidEnter', drop, { capture: true });
  document.addEventListener('ionModalDidDismiss', drop);
}
