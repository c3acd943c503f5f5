import { afterEach, expect, it, vi } from 'vitest';

import { pickPhoneAccount } from './google-on-phone';

const { listeners, login } = vi.hoisted(() => ({
  listeners: new Map<string, () => void>(),
  login: vi.fn(),
}));
vi.mock('@capacitor/app', () => ({
  App: {
    addListener: (event: string, listener: () => void) => {
      listeners.set(event, listener);
      return Promise.resolve({ remove: () => Promise.resolve(listeners.delete(event)) });
    },
  },
}));
vi.mock('@capgo/capacitor-social-login', () => ({
  SocialLogin: { initialize: () => Promise.resolve(), login },
}));

afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

it('on Android, pickPhoneAccount() returns no account if Google does not answer in 10 seconds after the member has returned', async () => {
  vi.useFakeTimers();
  vi.stubGlobal('Capacitor', { getPlatform: () => 'android' });
  login.mockReturnValue(new Promise(() => undefined));
  const ended = vi.fn();
  void pickPhoneAccount().then(ended);
  await vi.advanceTimersByTimeAsync(60_000);

  listeners.get('resume')!();
  await vi.advanceTimersByTimeAsync(9000);
  // Google opens its second window, and the member takes a minute to agree.
  listeners.get('pause')!();
  await vi.advanceTimersByTimeAsync(60_000);
  listeners.get('resume')!();
  await vi.advanceTimersByTimeAsync(9000);
  expect(ended).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(1000);
  expect(ended).toHaveBeenCalledExactlyOnceWith(undefined);
  expect(listeners.size).toBe(0);
});
