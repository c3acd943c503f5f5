/**
 * `npm run speed`: measures the start of the app on a slow phone, in milliseconds since the app was opened. The app's
 * own files load at once, everything else comes over a slow network. `npm run speed 9` measures nine starts instead of
 * five. Compare only results from the same machine, without other work on it.
 */
import { spawn } from 'node:child_process';
import { setTimeout as wait } from 'node:timers/promises';
import { chromium } from '@playwright/test';
import { findBrowser } from './find-browser.mjs';
import { sandboxSettings } from './sandbox-settings.mjs';

const ROUNDS = Number(process.argv[2] ?? 5);
const SLOWER_THAN_HERE = 4;
const SLOW_4G = { latency: 562.5, downloadThroughput: 180_000, uploadThroughput: 84_375 };
const AT_HAND = { latency: 0, downloadThroughput: -1, uploadThroughput: -1 };

const sandboxPort = 4390;
const appPort = 4391;
const app = `http://localhost:${appPort}`;
const sandbox = `http://localhost:${sandboxPort}`;

const STEPS = {
  'the session check leaves': (seen) => seen.sent('/auth/app/v2/'),
  'the feed is asked for': (seen) => seen.sent('/workspace/app/v2/feed'),
  'the session is known': (seen) => seen.answered('/auth/app/v2/'),
  'the feed is there': (seen) => seen.answered('/workspace/app/v2/feed'),
  'the first card can be seen': (seen) => seen.card,
  'the largest picture can be seen': (seen) => seen.largest,
};

await run('scripts/build.mjs', ['production'], sandboxSettings(sandboxPort)).ended;
const servers = [
  run('--import', ['tsx', 'sandbox/main.ts'], { SANDBOX_PORT: String(sandboxPort) }),
  run('scripts/serve.mjs', ['dist', String(appPort)]),
];
const browser = await chromium.launch({ executablePath: findBrowser() });
try {
  while (!(await fetch(`${sandbox}/terms`).catch(() => null))) await wait(100);
  const kept = await signIn();
  const starts = [];
  for (let round = 0; round <= ROUNDS; round++) starts.push(await start(kept));
  // The first start does not count: it is slower, because browser and sandbox have only just started.
  for (const [step, timeOf] of Object.entries(STEPS)) {
    const times = starts.slice(1).map(timeOf);
    console.log(`${median(times).toFixed(0).padStart(6)} ms  ${step}`);
  }
} finally {
  await browser.close();
  for (const server of servers) server.child.kill();
}

/** Returns what the phone has stored for a signed-in member who has chosen a city. */
async function signIn() {
  const page = await browser.newPage();
  await page.goto(app);
  await page.getByRole('button', { name: 'Bengaluru' }).click();
  await page.getByRole('button', { name: 'Select City' }).click();
  await page.getByRole('button', { name: 'Book Desk' }).first().waitFor();
  const reply = await fetch(`${sandbox}/__sandbox/seed`, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify({ credits: 1500 }),
  });
  const { token } = await reply.json();
  const store = await page.evaluate(() => ({ ...localStorage }));
  await page.close();
  const tokenKey = Object.keys(store).find((key) => /token/i.test(key));
  return { ...store, [tokenKey]: JSON.stringify(token) };
}

async function start(kept) {
  const context = await browser.newContext({
    viewport: { width: 390, height: 844 },
    deviceScaleFactor: 2,
    isMobile: true,
    hasTouch: true,
  });
  await context.addInitScript((store) => Object.assign(localStorage, store), kept);
  const page = await context.newPage();
  const phone = await context.newCDPSession(page);
  await phone.send('Emulation.setCPUThrottlingRate', { rate: SLOWER_THAN_HERE });
  await phone.send('Network.enable');
  await phone.send('Network.emulateNetworkConditionsByRule', {
    matchedNetworkConditions: [
      { urlPattern: `${app}/*`, ...AT_HAND },
      { urlPattern: '', ...SLOW_4G },
    ],
  });
  await page.goto(app, { waitUntil: 'commit' });
  await page.getByRole('button', { name: 'Book Desk' }).first().waitFor();
  const card = await page.evaluate(() => performance.now());
  await page.waitForLoadState('networkidle');
  const { calls, largest } = await page.evaluate(
    () =>
      new Promise((resolve) => {
        new PerformanceObserver((list) => {
          const calls = performance
            .getEntriesByType('resource')
            .map(({ name, startTime, responseEnd }) => ({ name, startTime, responseEnd }));
          resolve({ calls, largest: list.getEntries().at(-1).startTime });
        }).observe({ type: 'largest-contentful-paint', buffered: true });
      }),
  );
  await context.close();
  const call = (path) => calls.find(({ name }) => name === sandbox + path);
  return {
    card,
    largest,
    sent: (path) => call(path).startTime,
    answered: (path) => call(path).responseEnd,
  };
}

function median(values) {
  const sorted = values.toSorted((a, b) => a - b);
  return (sorted[(sorted.length - 1) >> 1] + sorted[sorted.length >> 1]) / 2;
}

function run(file, args, env = {}) {
  const child = spawn(process.execPath, [file, ...args], {
    stdio: ['ignore', 'ignore', 'inherit'],
    env: { ...process.env, ...env },
  });
  const ended = new Promise((resolve, reject) => {
    child.on('exit', (code) => (code ? reject(new Error(`${file} has failed`)) : resolve()));
  });
  ended.catch(() => undefined);
  return { child, ended };
}
