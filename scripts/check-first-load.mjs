/** Holds what the app loads before the tabs show, scripts and styles, to its budget. */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { gzipSync } from 'node:zlib';

const FOLDER = process.argv[2] ?? 'dist';
/** In thousands of bytes. */
const BUDGETS = { scripts: { packed: 200, unpacked: 800 }, styles: { packed: 10 } };
/** Loaded until the first card shows, though not named by the page. */
const ALWAYS_LOADED = [
  'src/app/core/routes/tabs.routes.ts',
  'src/app/core/routes/tabs.page.ts',
  'src/app/core/device/browser-store.ts',
  'src/app/home/home-feed.routes.ts',
  'src/app/home/pages/home-feed.page.ts',
];

const { outputs } = JSON.parse(readFileSync(join(FOLDER, 'browser-stats.json'), 'utf8'));

const loaded = new Set();
function load(name) {
  if (loaded.has(name) || !outputs[name]) return;
  loaded.add(name);
  for (const { path, kind } of outputs[name].imports) {
    if (kind === 'import-statement') load(path);
  }
}
for (const [name, { entryPoint }] of Object.entries(outputs)) {
  if (
    entryPoint === 'src/main.ts' ||
    ALWAYS_LOADED.includes(entryPoint) ||
    /^styles.*\.css$/.test(name)
  ) {
    load(name);
  }
}

const sizes = { scripts: { packed: 0, unpacked: 0 }, styles: { packed: 0, unpacked: 0 } };
for (const name of loaded) {
  const content = readFileSync(join(FOLDER, name));
  const kind = name.endsWith('.css') ? 'styles' : 'scripts';
  sizes[kind].packed += gzipSync(content).length / 1000;
  sizes[kind].unpacked += content.length / 1000;
}

let isOver = false;
for (const [kind, limits] of Object.entries(BUDGETS)) {
  for (const [form, limit] of Object.entries(limits)) {
    const size = sizes[kind][form];
    isOver ||= size > limit;
    console.log(
      `First load, ${kind} ${form}: ${size.toFixed(1)} of ${limit} kB${size > limit ? '  TOO MUCH' : ''}`,
    );
  }
}
process.exit(isOver ? 1 : 0);
