/** Adds a stylesheet that only one part of the app needs. Resolves also if the file cannot be loaded. */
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
