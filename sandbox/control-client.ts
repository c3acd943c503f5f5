import type { PlannedAnswer } from './control/planned-answers';
import type { RecordedRequest } from './control/requests';
import type { Seed, SeededMember } from './control/seed';
import type { TakenRoom } from './meeting-room-booking/room-calendar';

export type { PlannedAnswer, RecordedRequest, Seed, SeededMember };

/** Lets a test prepare the sandbox and read the requests that the app has sent. */
export class SandboxControl {
  constructor(private readonly baseUrl = 'http://localhost:4300') {}

  /** Changes the answer to the next matching call: `next({ path: '/wallet/app/v2', status: 500 })`. */
  async next(planned: PlannedAnswer): Promise<void> {
    await this.ask('POST', 'next', planned);
  }

  seed(seed: Seed = {}): Promise<SeededMember> {
    return this.ask('POST', 'seed', seed);
  }

  async otp(phone: string): Promise<string> {
    return (await this.ask<{ otp: string }>('GET', `otp/${phone}`)).otp;
  }

  /** Returns the calls since the last reset, oldest first, at most the latest 1000. */
  requests(): Promise<RecordedRequest[]> {
    return this.ask('GET', 'requests');
  }

  async pushCard(phone: string, card: unknown, success = true): Promise<void> {
    await this.ask('POST', 'push-card', { phone, card, success });
  }

  /** Repeats the workspaces of search results until there are at least `count`. */
  async crowd(count: number): Promise<void> {
    await this.ask('POST', 'crowd', { count });
  }

  /** Books meeting rooms for somebody else, even if a member is about to pay for one of them. */
  async takeRoom(taken: TakenRoom): Promise<void> {
    await this.ask('POST', 'take-room', taken);
  }

  async reset(): Promise<void> {
    await this.ask('POST', 'reset');
  }

  private async ask<T>(method: string, path: string, body?: unknown): Promise<T> {
    const reply = await fetch(`${this.baseUrl}/__sandbox/${path}`, {
      method,
      headers: { 'Content-Type': 'application/json' },
      body: body === undefined ? undefined : JSON.stringify(body),
    });
    if (!reply.ok) throw new Error(`The sandbox refused ${path}: ${await reply.text()}`);
    return (await reply.json()) as T;
  }
}
