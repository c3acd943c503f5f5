import { type ChildProcess, spawn } from 'node:child_process';
import { once } from 'node:events';
import { type AddressInfo, createServer } from 'node:net';

import { SandboxControl } from '../sandbox/control-client';

/** Each worker has its own sandbox, so that journeys do not disturb each other. A journey can stop and restart it. */
export class JourneySandbox extends SandboxControl {
  private process?: ChildProcess;

  private constructor(readonly port: number) {
    super(`http://localhost:${port}`);
  }

  /** With port 0, takes a free one. Tries again if another worker has taken the same one first. */
  static async create(port: number, tries = 3): Promise<JourneySandbox> {
    const sandbox = new JourneySandbox(port || (await freePort()));
    try {
      await sandbox.start();
      return sandbox;
    } catch (cause) {
      if (port || tries === 1) throw cause;
      return JourneySandbox.create(port, tries - 1);
    }
  }

  async start(): Promise<void> {
    const clock = './sandbox/time/test-clock.ts';
    const started = spawn(
      process.execPath,
      ['--import', 'tsx', '--import', clock, 'sandbox/main.ts'],
      {
        env: { ...process.env, SANDBOX_PORT: String(this.port) },
        stdio: ['ignore', 'pipe', 'inherit'],
      },
    );
    this.process = started;
    // The sandbox writes to its output as soon as it answers.
    const hasStarted = await Promise.race([
      once(started.stdout, 'data').then(() => true),
      once(started, 'exit').then(() => false),
    ]);
    if (!hasStarted) throw new Error('The sandbox does not start');
    started.stdout.resume();
  }

  async stop(): Promise<void> {
    const { process } = this;
    this.process = undefined;
    // `kill` returns false if the process has already ended.
    if (process?.kill('SIGKILL')) await once(process, 'exit');
  }
}

export async function freePort(): Promise<number> {
  const server = createServer().listen(0);
  await once(server, 'listening');
  const { port } = server.address() as AddressInfo;
  server.close();
  await once(server, 'close');
  return port;
}
