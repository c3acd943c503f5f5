import { Hono } from 'hono';
import { readFile } from 'node:fs/promises';
import { extname, join, normalize } from 'node:path';
import sharp from 'sharp';

import { drawMap } from './draw-map';
import { drawWorkspace, type SceneKind } from './draw-workspace';
import { uploaded } from './uploads';

const HERE = import.meta.dirname;
const ICONS = join(HERE, '../../node_modules/lucide-static/icons');

/** Matches a part of the path such as "f_auto,q_auto,w_360", which tells the image CDN how to change a picture. */
const TRANSFORM = /^[a-z]{1,2}_[^/,]+(,[a-z]{1,2}_[^/,]+)*$/;

const TYPES: Record<string, string> = {
  '.svg': 'image/svg+xml',
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
  '.webp': 'image/webp',
  '.json': 'application/json',
};

/** Pictures and maps, for which nobody needs to sign in. */
export const pictures = new Hono();

pictures.get('/maps/api/staticmap', (c) => {
  const [width = 390, height = 156] = (c.req.query('size') ?? '').split('x').map(Number);
  return c.body(drawMap(c.req.query('markers') ?? '', width || 390, height || 156), 200, {
    'Content-Type': 'image/svg+xml',
  });
});

pictures.get('/image/upload/*', async (c) => {
  const steps = decodeURIComponent(c.req.path).split('/').slice(3);
  const path = steps.filter((step) => !TRANSFORM.test(step));
  const width = steps.map((step) => /(?:^|,)w_(\d+)/.exec(step)?.[1]).find(Boolean);

  const upload = path[0] === 'uploads' && uploaded(path[1] ?? '');
  if (upload) return c.body(await upload.arrayBuffer(), 200, { 'Content-Type': upload.type });

  const found = await find(path);
  if (!found) return c.notFound();
  const headers = { 'Content-Type': found.type, 'Cache-Control': 'max-age=3600' };
  if (path[0] === 'workspaces' && width) {
    return c.body(await photo(found.content, Number(width)), 200, {
      ...headers,
      'Content-Type': 'image/webp',
    });
  }
  return found.type === 'image/svg+xml' && width
    ? c.body(widen(found.content.toString(), Number(width)), 200, headers)
    : c.body(new Uint8Array(found.content), 200, headers);
});

const photos = new Map<string, Promise<Uint8Array<ArrayBuffer>>>();

/** Turns the drawing of a workspace into a photo, because a phone shows a photo faster than a drawing. */
function photo(drawing: Buffer, width: number): Promise<Uint8Array<ArrayBuffer>> {
  const key = `${width} ${drawing.toString()}`;
  const known = photos.get(key);
  if (known) return known;
  const made = sharp(drawing)
    .resize(width)
    .webp()
    .toBuffer()
    .then((content) => new Uint8Array(content));
  photos.set(key, made);
  return made;
}

interface Found {
  type: string;
  content: Buffer;
}

async function find(path: string[]): Promise<Found | undefined> {
  const [shelf, kind = '', name = ''] = path;
  const svg = (content: string): Found => ({
    type: 'image/svg+xml',
    content: Buffer.from(content),
  });
  if (shelf === 'workspaces') return svg(drawWorkspace(name, kind as SceneKind));
  if (shelf === 'icons') {
    const drawing = (await read(join(ICONS, normalize(`/${name}`))))?.toString();
    const colour = `#${kind}`;
    // Drawing programs often write the colour into a `<style>`.
    const coloured =
      name === 'coffee.svg'
        ? drawing?.replace('<path', `<style>path { stroke: ${colour}; }</style><path`)
        : drawing?.replace('currentColor', colour);
    return coloured === undefined ? undefined : svg(coloured);
  }
  // If there is no such file, an SVG drawing with the same name replaces it.
  const file = join(HERE, normalize(`/${path.join('/')}`));
  const drawn = file.slice(0, file.length - extname(file).length) + '.svg';
  for (const candidate of [file, drawn]) {
    const type = TYPES[extname(candidate)];
    const content = type && (await read(candidate));
    if (type && content) return { type, content };
  }
  return undefined;
}

async function read(file: string): Promise<Buffer | undefined> {
  return readFile(file).catch(() => undefined);
}

/** Sets the width of a drawing, and the height that belongs to it. */
function widen(svg: string, width: number): string {
  const root = /<svg[^>]*>/.exec(svg)?.[0];
  const [, , across, down] =
    /viewBox="([^"]+)"/
      .exec(root ?? '')?.[1]
      ?.split(/[ ,]+/)
      .map(Number) ?? [];
  if (!root || !across || !down) return svg;
  const bare = root.replace(/\s(width|height)="[^"]*"/g, '');
  const height = Math.round((width * down) / across);
  return svg.replace(root, bare.replace('<svg', `<svg width="${width}" height="${height}"`));
}
