import { TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';

import type { User } from './session.model';
import { UserService } from './user.service';
import { DraftsService } from './drafts.service';

const asha = { _id: 'asha' } as User;
const bela = { _id: 'bela' } as User;

it('returns a draft only to the member who wrote it', () => {
  const users = TestBed.inject(UserService);
  const drafts = TestBed.inject(DraftsService);
  const begin = (user: User | null) => {
    users.setIsAnonymous(!user);
    if (user) users.setUser(user);
  };
  drafts.write('post', 'Is there');
  begin(asha);
  expect(drafts.read('post')).toBe('Is there');
  users.setUser(null);
  drafts.write('post', 'Is there tea?');
  expect(drafts.read('post')).toBe('');
  begin(bela);
  expect(drafts.read('post')).toBe('');
  drafts.write('post', 'Who has');
  users.setUser(null);
  begin(null);
  expect(drafts.read('post')).toBe('');
  begin(asha);
  expect(drafts.read('post')).toBe('Is there tea?');
});

it('after the phone has ended the app behind the camera, returns the drafts to their member', async () => {
  localStorage.clear();
  const start = async (user: User) => {
    TestBed.resetTestingModule();
    TestBed.inject(UserService).setUser(user);
    const drafts = TestBed.inject(DraftsService);
    await drafts.restore();
    return drafts;
  };
  const drafts = await start(asha);
  drafts.write('post', 'Is there tea?');
  await drafts.storeDuring(() => Promise.resolve('photo'));
  expect(localStorage).toHaveLength(0);
  const ended = vi.fn(() => new Promise(() => undefined));
  void drafts.storeDuring(ended);
  await vi.waitFor(() => {
    expect(ended).toHaveBeenCalled();
  }, 10_000);

  const restored = await start(bela);
  expect(localStorage).toHaveLength(0);
  expect(restored.read('post')).toBe('');
  TestBed.inject(UserService).setUser(asha);
  expect(restored.read('post')).toBe('Is there tea?');
});
