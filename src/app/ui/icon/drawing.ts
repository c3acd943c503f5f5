export type Drawing = SVGSVGElement | HTMLImageElement;

/** Only icons with no other elements become part of the page. */
const PLAIN_ELEMENTS = new Set(
  'svg g path circle rect line polyline polygon ellipse title desc'.split(' '),
);

const drawings = new Map<string, Promise<Drawing | null>>();

/** Loads each icon once. After a failure, the next call tries again, but a missing icon (404) stays empty. */
export function loadDrawing(src: string): Promise<Drawing | null> {
  const known = drawings.get(src);
  if (known) {
    return known;
  }
  const loading = fetchDrawing(src).catch(() => {
    drawings.delete(src);
    return null;
  });
  drawings.set(src, loading);
  return loading;
}

async function fetchDrawing(src: string): Promise<Drawing | null> {
  // Let the browser draw the rest of the page first.
  await new Promise((resolve) => setTimeout(resolve));
  const reply = await fetch(src);
  if (reply.status === 404) {
    return null;
  }
  if (!reply.ok) {
    throw new Error(`No icon at ${src}`);
  }
  return toSvg(await reply.text()) ?? Object.assign(new Image(), { src, alt: '' });
}

/**
 * Returns null for an icon that must be shown as a picture. There, its scripts do not run, and its styles and ids cannot
 * change other icons.
 */
function toSvg(text: string): SVGSVGElement | null {
  const root = new DOMParser().parseFromString(text, 'image/svg+xml').documentElement;
  const isPlain = [root, ...root.querySelectorAll('*')].every(
    (element) =>
      PLAIN_ELEMENTS.has(element.localName) &&
      element.getAttributeNames().every((name) => !/^(id$|on)/i.test(name)),
  );
  return root instanceof SVGSVGElement && isPlain ? root : null;
}
