/**
 * `npm test`: runs all checks that a change must pass. `npm run check` leaves out the journeys and needs no browser.
 * `npm test -- e2e/account` plays only the journeys of that file.
 */
import { spawn } from 'node:child_process';
import { findOrInstallBrowser, findOrInstallWebKit } from './find-browser.mjs';
import { sandboxSettings } from './sandbox-settings.mjs';

const hasJourneys = !process.argv.includes('--no-journeys');
const browser = hasJourneys ? findOrInstallBrowser() : undefined;
if (hasJourneys && !browser) {
  console.error(
    'The journeys need Chromium or Chrome. Install one, or name it in the variable BROWSER_PATH.',
  );
  process.exit(1);
}
if (hasJourneys && !findOrInstallWebKit()) {
  console.log('The journeys in WebKit are skipped, because they need WebKitWebDriver and Xvfb.');
}

/** The journeys expect a build that looks for its server on this port. */
const settings = sandboxSettings(4310);

const journeys = process.argv.slice(2);
if (journeys.length === 0 || !hasJourneys) {
  await together([
    step('Format', 'node_modules/prettier/bin/prettier.cjs', '--check', '--log-level', 'warn', '.'),
    step('Lint', 'node_modules/eslint/bin/eslint.js', '.'),
    step('Imports', 'node_modules/@softarc/sheriff-core/src/bin/main.js', 'verify', 'src/main.ts'),
    step('Unused code', 'node_modules/knip/bin/knip.js'),
    step(
      'Types of sandbox and journeys',
      'node_modules/typescript/bin/tsc',
      '--noEmit',
      '-p',
      'tsconfig.node.json',
    ),
    step('Phone projects', 'scripts/check-phone.mjs'),
  ]);
  await together([
    step('Unit tests', 'node_modules/@angular/cli/bin/ng.js', 'test', '--watch=false'),
    step('Tests of the sandbox', 'node_modules/vitest/vitest.mjs', 'run', 'sandbox'),
  ]);
}
await together([step('Production build', 'scripts/build.mjs', 'production')]);
if (hasJourneys)
  await together([step('Journeys', 'node_modules/@playwright/test/cli.js', 'test', ...journeys)]);

/** `file` is the tool's own file: those in `node_modules/.bin` are no JavaScript on Windows. */
function step(name, file, ...args) {
  return async () => {
    const started = Date.now();
    const child = spawn(process.execPath, [file, ...args], {
      stdio: ['ignore', 'inherit', 'inherit'],
      env: { ...process.env, ...settings, BROWSER_PATH: browser },
    });
    const code = await new Promise((resolve) => child.on('exit', resolve));
    console.log(
      `${code === 0 ? '✓' : '✗'} ${name} (${((Date.now() - started) / 1000).toFixed(0)} s)\n`,
    );
    return code === 0;
  };
}

async function together(steps) {
  const results = await Promise.all(steps.map((run) => run()));
  if (results.includes(false)) process.exit(1);
}
