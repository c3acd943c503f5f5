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

test('The first workspace card needs little code', async ({ page }) => {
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

  expectWithin('Scripts, packed', scripts, 'packed', 180);
  expectWithin('Scripts, unpacked', scripts, 'unpacked', 700);
  expectWithin('Styles, packed', styles, 'packed', 10);
});

/** In the page: code for what follows the card comes in the same moment and does not count. */
function markFirstCard(): void {
  const observer = new MutationObserver(() => {
    if (document.body.textContent.includes('Book Desk')) {
      performance.mark('first card');
      observer.disconnect();
    }
  });
  observer.observe(document, { childList: true, subtree: true });
}

function expectWithin(
  what: string,
  files: LoadedFile[],
  size: 'packed' | 'unpacked',
  budget: number,
): void {
  const total = files.reduce((sum, file) => sum + file[size], 0);
  console.log(`${what}: ${total.toFixed(1)} of ${budget} kB in ${files.length} files`);
  const largest = files
    .toSorted((a, b) => b[size] - a[size])
    .slice(0, 8)
    .map((file) => `  ${file[size].toFixed(1)} kB ${file.name}`);
  const advice = 'browser-stats.json tells what is in a file. The largest are:';
  expect.soft(total, `${what}. ${advice}\n${largest.join('\n')}\n`).toBeLessThan(budget);
}
