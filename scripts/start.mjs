/** `npm start`: runs the app and its sandbox until Ctrl+C. */
import { spawn } from 'node:child_process';
import { createConnection } from 'node:net';
import { createInterface } from 'node:readline';
import { setTimeout as wait } from 'node:timers/promises';

const appPort = Number(process.env.APP_PORT ?? 4200);
const sandboxPort = Number(process.env.SANDBOX_PORT ?? 4300);

for (const port of [appPort, sandboxPort]) {
  if (await answers(port)) {
    const others = `APP_PORT=${appPort + 2} SANDBOX_PORT=${sandboxPort + 2}`;
    console.error(`Port ${port} is taken. Choose other ports: ${others} npm start`);
    process.exit(1);
  }
}

const app = run(
  'pipe',
  'node_modules/@angular/cli/bin/ng.js',
  'serve',
  `--port=${appPort}`,
  `--define=SANDBOX_PORT=${sandboxPort}`,
  '--live-reload',
  '--no-hmr',
);
const children = [run('inherit', '--import', 'tsx', 'sandbox/main.ts'), app];
/** Output of `ng serve` that is left out: lists of built files, and addresses, which are printed further below. */
const NOISE = /^\s*$|chunk files|\| .*(bytes|[kM]B)|--verbose|^NOTE|^Watch mode|➜|\[optimizer\]/;
createInterface({ input: app.stdout }).on('line', (line) => {
  if (!NOISE.test(line)) console.log(line);
});

let stopping = false;
function stop(exitCode) {
  if (stopping) return;
  stopping = true;
  for (const child of children) child.kill('SIGTERM');
  process.exitCode = exitCode;
}
for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, () => stop(0));
// When the app or the sandbox ends, stop the other, too.
for (const child of children) child.on('exit', (code) => stop(code ?? 0));

while (!stopping && !((await answers(appPort)) && (await answers(sandboxPort)))) await wait(200);
if (!stopping) {
  console.log(`
  The app      http://localhost:${appPort}
  The sandbox  http://localhost:${sandboxPort}

  To sign in, take a number from the list above; its one-time password appears here.
  Ctrl+C stops both.
`);
}

/** Starts one of the project's tools, in the same process group, so that Ctrl+C in the terminal stops it too. */
function run(output, ...args) {
  return spawn(process.execPath, args, {
    stdio: ['ignore', output, 'inherit'],
    env: { ...process.env, FORCE_COLOR: process.stdout.isTTY ? '1' : '0' },
  });
}

function answers(port) {
  return new Promise((resolve) => {
    const socket = createConnection({ port, host: 'localhost' })
      .on('connect', () => {
        socket.destroy();
        resolve(true);
      })
      .on('error', () => resolve(false));
  });
}
