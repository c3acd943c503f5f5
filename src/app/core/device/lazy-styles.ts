/** Adds a style bundle that only one piece of the app needs; once, and a missing one holds nothing up. */
export function loadStyles(bundle: 'photo-viewer' | 'guide'): Promise<unknown> {
  const href = `${bundle}.css`;
  if (document.querySelector(`link[href="${href}"]`)) {
    return Promise.resolve();
  }
  const link = Object.assign(document.createElement('link'), { rel: 'stylesheet', href });
  return new Promise((resolve) => {
    link.addEventListener('load', resolve);
    link.addEventListener('error', resolve);
    document.head.append(link);
  });
}
