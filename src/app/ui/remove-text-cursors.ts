/**
 * Removes the text cursor of a field when the member has left its page or sheet. The browser would keep it and
 * calculate its position in every frame, which makes long lists stutter.
 */
export function removeTextCursors(document: Document): void {
  const remove = () => {
    // Wait until the focus has moved.
    setTimeout(() => {
      if (!document.activeElement?.matches('input, textarea')) {
        document.getSelection()?.removeAllRanges();
      }
    });
  };
  document.addEventListener('ionViewDidEnter', remove, { capture: true });
  document.addEventListener('ionModalDidDismiss', remove);
}
