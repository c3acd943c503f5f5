export type Drawing = SVGSVGElement | HTMLImageElement;

/** An icon from the server may contain anything: only these elements stay in it. */
const ALLOWED_ELEMENTS = new Set(
  'svg g path circle rect line polyline polygon ellipse defs lineargradient radialgradient stop clippath mask title desc use'.split(
    ' ',
  ),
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

function toSvg(text: string): SVGSVGElement | null {
  const root = new DOMParser().parseFromString(text, 'image/svg+xml').documentElement;
  if (!(root instanceof SVGSVGElement)) {
    return null;
  }
  for (const element of [root, ...root.querySelectorAll('*')]) {
    if (!ALLOWED_ELEMENTS.has(element.localName.toLowerCase())) {
      element.remove();
    }
    for (const { name, value } of [...element.attributes]) {
      const isForeignLink = /(^|:)href$/i.test(name) && !value.startsWith('#');
      if (/^on/i.test(name) || isForeignLink) {
        element.removeAttribute(name);
      }
    }
  }
  return root;
}
