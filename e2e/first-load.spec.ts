import { readFile } from 'node:fs/promises';
import { brotliCompressSync } from 'node:zlib';

import { expect, test } from './journey';
import { expectHome, startAsGuest } from './steps';

interface LoadedFile {
  name: string;
  /** In thousands of bytes. */
  packed: number;
  unpacked: number;
}

test('The code that loads before the first workspace card stays within its size limits', async ({
  page,
}) => {
  await startAsGuest(page);
  await page.addInitScript(markFirstCard);
  await page.reload();
  await expectHome(page);
  const urls = await page.evaluate(() => {
    const [card] = performance.getEntriesByName('first card');
    const loaded = performance.getEntriesByType('resource') as PerformanceResourceTiming[];
    return loaded
      .filter(({ responseEnd }) => card && responseEnd < card.startTime)
      .map(({ name }) => name);
  });

  const filesOf = async (ending: string): Promise<LoadedFile[]> => {
    const wanted = urls.map((url) => new URL(url).pathname).filter((name) => name.endsWith(ending));
    return Promise.all(
      wanted.map(async (name) => {
        const content = await readFile(`dist${name}`);
        const packed = brotliCompressSync(content).length / 1000;
        return { name, packed, unpacked: content.length / 1000 };
      }),
    );
  };
  const scripts = await filesOf('.js');
  const styles = await filesOf('.css');
  expect(scripts.length * styles.length, 'scripts and styles found').toBeGreaterThan(0);

  const pieces = await largestPiecesOf(scripts);
  expectWithin('Scripts, packed', scripts, 'packed', 180, pieces);
  expectWithin('Scripts, unpacked', scripts, 'unpacked', 700, pieces);
  expectWithin('Styles, packed', styles, 'packed', 10);
});

/** Runs in the page and marks the moment of the first card. Code that loads after it does not count. */
function markFirstCard(): void {
  const observer = new MutationObserver(() => {
    if (document.documentElement.textContent.includes('Book Desk')) {
      performance.mark('first card');
      observer.disconnect();
    }
  });
  observer.observe(document, { childList: true, subtree: true });
}

/** Lists the packages and app folders that take the most space in `files`, from the statistics of the build. */
async function largestPiecesOf(files: LoadedFile[]): Promise<string> {
  const { outputs } = JSON.parse(await readFile('dist/browser-stats.json', 'utf8')) as {
    outputs: Record<string, { inputs: Record<string, { bytesInOutput: number }> } | undefined>;
  };
  const sizes = new Map<string, number>();
  for (const { name } of files) {
    for (const [path, { bytesInOutput }] of Object.entries(outputs[name.slice(1)]?.inputs ?? {})) {
      const [piece] = /(?<=node_modules\/)(@[^/]+\/)?[^/]+|src\/app\/\w[^/]*\/[^/]+/.exec(path) ?? [
        path,
      ];
      sizes.set(piece, (sizes.get(piece) ?? 0) + bytesInOutput / 1000);
    }
  }
  return [...sizes]
    .toSorted(([, a], [, b]) => b - a)
    .slice(0, 25)
    .map(([piece, size]) => `  ${size.toFixed(1)} kB ${piece}`)
    .join('\n');
}

function expectWithin(
  what: string,
  files: LoadedFile[],
  size: 'packed' | 'unpacked',
  budget: number,
  pieces = '',
): void {
  const total = files.reduce((sum, file) => sum + file[size], 0);
  console.log(`${what}: ${total.toFixed(1)} of ${budget} kB in ${files.length} files`);
  const advice =
    'docs/decisions/first-load.md tells what may load here. The largest pieces, unpacked:';
  expect.soft(total, `${what}. ${advice}\n${pieces}\n`).toBeLessThan(budget);
}
