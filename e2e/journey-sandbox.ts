import { type ChildProcess, spawn } from 'node:child_process';
import { once } from 'node:events';
import { type AddressInfo, createServer } from 'node:net';
import { setTimeout as wait } from 'node:timers/promises';

import { SandboxControl } from '../sandbox/control-client';

/** Each worker has its own sandbox, so that journeys do not disturb each other. A journey can stop and restart it. */
export class JourneySandbox extends SandboxControl {
  private process?: ChildProcess;

  private constructor(readonly port: number) {
    super(`http://localhost:${port}`);
  }

  /** With port 0, takes a free one. */
  static async create(port: number): Promise<JourneySandbox> {
    const sandbox = new JourneySandbox(port || (await freePort()));
    await sandbox.start();
    return sandbox;
  }

  async start(): Promise<void> {
    const clock = './sandbox/time/test-clock.ts';
    this.process = spawn(
      process.execPath,
      ['--import', 'tsx', '--import', clock, 'sandbox/main.ts'],
      {
        env: { ...process.env, SANDBOX_PORT: String(this.port) },
        stdio: ['ignore', 'ignore', 'inherit'],
      },
    );
    while (!(await this.isUp())) await wait(50);
  }

  async stop(): Promise<void> {
    const { process } = this;
    this.process = undefined;
    // `kill` returns false if the process has already ended.
    if (process?.kill('SIGKILL')) await once(process, 'exit');
  }

  private async isUp(): Promise<boolean> {
    if (this.process?.exitCode) throw new Error('The sandbox does not start');
    return this.requests().then(
      () => true,
      () => false,
    );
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
