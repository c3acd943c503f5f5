import { defer, firstValueFrom, of, throwError } from 'rxjs';

import { OnceOnly } from './once-only';

const lost = () => throwError(() => ({ status: 0 }));

/**
 * `broken`: whether the connection breaks before or after the server does its work, for each call. `lostLooks`: how
 * many calls of `find` fail.
 */
it.each([
  { broken: ['after'], lostLooks: 0, taps: 1, when: 'after the server has made the change' },
  { broken: ['before'], lostLooks: 0, taps: 2, when: 'before the server gets the change' },
  { broken: ['after'], lostLooks: 2, taps: 3, when: 'after the change and during two checks' },
  {
    broken: ['before', 'after'],
    lostLooks: 1,
    taps: 2,
    when: 'before the change and again after it',
  },
])(
  'with OnceOnly, the server makes a change only once, even if the connection breaks $when',
  async ({ broken, lostLooks, taps }) => {
    let done = 0;
    const call = defer(() => {
      const moment = broken.shift();
      if (moment !== 'before') {
        done += 1;
      }
      return moment ? lost() : of('done');
    });
    const find = (before: number) =>
      defer(() => {
        lostLooks -= 1;
        return lostLooks >= 0 ? lost() : of(done > before ? 'done' : undefined);
      });

    const onceOnly = new OnceOnly(() => done);
    const answers: string[] = [];
    while (!answers.includes('done')) {
      answers.push(
        await firstValueFrom(onceOnly.send('comment', call, find)).catch(() => 'try again'),
      );
    }
    expect(answers).toHaveLength(taps);
    expect(done).toBe(1);

    // The member sends the same comment again: the first one must not count as the answer.
    broken.push('before');
    await expect(firstValueFrom(onceOnly.send('comment', call, find))).rejects.toBeTruthy();
    await firstValueFrom(onceOnly.send('comment', call, find));
    expect(done).toBe(2);
  },
);

it.each([502, 503, 504])(
  'after a %i, OnceOnly checks whether the server has made the change',
  async (status) => {
    const call = throwError(() => ({ status }));
    const answer = new OnceOnly().send('comment', call, () => of('done'));
    await expect(firstValueFrom(answer)).resolves.toBe('done');
  },
);

it('OnceOnly sends the change again if the server refuses to say whether it has made the change', async () => {
  const refuse = () => throwError(() => ({ status: 400, error: { success: false } }));
  const onceOnly = new OnceOnly();
  await expect(firstValueFrom(onceOnly.send('comment', lost(), refuse))).rejects.toBeTruthy();
  expect(await firstValueFrom(onceOnly.send('comment', of('done'), refuse))).toBe('done');
});
