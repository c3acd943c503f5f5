import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { writeFile } from 'node:fs/promises';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';

import { CLOCK_AHEAD, moveClock } from '../../sandbox/time/test-clock';
import { BUILT_IN_SERVER, testWithSandbox } from '../journey';
import { freePort } from '../journey-sandbox';
import { WebKitWindow } from './webkit-window';

/** Journeys in WebKit, the engine of every iPhone. */
export const test = testWithSandbox.extend<{ app: string; phone: WebKitWindow }>({
  /** The address of the app as it is on an iPhone, with the journey's clock and sandbox. */
  app: async ({ baseURL, sandbox }, use) => {
    const clock = `<head><script>(${String(moveClock)})(${CLOCK_AHEAD})</script>`;
    const server = createServer({ keepAliveTimeout: 0 }, (request, response) => {
      void fetch(`${baseURL}${request.url}`).then(async (file) => {
        const type = file.headers.get('Content-Type')!;
        response.setHeader('Content-Type', type);
        const isText = /html|css|javascript/.test(type);
        if (!isText) return response.end(await file.bytes());
        const text = await file.text();
        return response.end(
          text
            .replace('<head>', clock)
            .replaceAll(BUILT_IN_SERVER, `localhost:${sandbox.port}`)
            // Styles for iPhones ask for this property, which only their WebKit has.
            .replace(/-webkit-touch-callout: ?none(?=\))/g, 'display:block'),
        );
      });
    }).listen(0, 'localhost');
    await once(server, 'listening');
    await use(`http://localhost:${(server.address() as AddressInfo).port}`);
    server.close();
  },
  phone: async ({ app, sandbox }, use, testInfo) => {
    await sandbox.reset();
    // With this option, Xvfb takes the first free screen and prints its number.
    const screen = spawn('Xvfb', ['-displayfd', '1', '-screen', '0', '390x844x24'], {
      stdio: ['ignore', 'pipe', 'ignore'],
    });
    const [number] = (await once(screen.stdout, 'data')) as [Buffer];
    const port = await freePort();
    const driver = spawn('WebKitWebDriver', [`--port=${port}`], {
      stdio: 'ignore',
      env: {
        ...process.env,
        DISPLAY: `:${number.toString().trim()}`,
        TZ: 'Asia/Kolkata',
        // Otherwise WebKit does not start for root.
        WEBKIT_DISABLE_SANDBOX_THIS_IS_DANGEROUS: '1',
      },
    });
    try {
      const phone = await WebKitWindow.open(port);
      await phone.goto(app);
      await use(phone);
      if (testInfo.status !== testInfo.expectedStatus) {
        const path = testInfo.outputPath('screen.png');
        await writeFile(path, await phone.screenshot());
        await testInfo.attach('screenshot', { path });
      }
    } finally {
      driver.kill();
      // WebKit ends together with its screen.
      screen.kill();
    }
  },
});
