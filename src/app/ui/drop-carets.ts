/**
 * The browser keeps the caret of a field whose page or sheet has gone, and looks for its place in every frame:
 * long lists stutter then.
 */
export function dropCarets(document: Document): void {
  const drop = () => {
    // After the new page has taken the focus.
    setTimeout(() => {
      if (!document.activeElement?.matches('input, textarea')) {
        document.getSelection()?.removeAllRanges();
      }
    });
  };
  document.addEventListener('ionViewDidEnter', drop, { capture: true });
  document.addEventListener('ionModalDidDismiss', drop);
}
