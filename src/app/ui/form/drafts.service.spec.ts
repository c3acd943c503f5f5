import { TestBed } from '@angular/core/testing';
import { expect, it } from 'vitest';

import type { User } from '../../core/session/session.model';
import { UserService } from '../../core/session/user.service';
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
