import { TestBed } from '@angular/core/testing';
import { expect, it } from 'vitest';

import type { User } from '../session/session.model';
import { UserService } from '../session/user.service';
import { DraftsService } from './drafts.service';

const asha = { _id: 'asha' } as User;
const bela = { _id: 'bela' } as User;

it('keeps for each member what they typed, also while their session was ending', () => {
  const users = TestBed.inject(UserService);
  const drafts = TestBed.inject(DraftsService);
  drafts.write('post', 'Is there');
  users.setUser(asha);
  expect(drafts.read('post')).toBe('Is there');
  users.setUser(null);
  drafts.write('post', 'Is there tea?');
  users.setUser(bela);
  expect(drafts.read('post')).toBe('');
  drafts.write('post', 'Who has');
  users.setUser(asha);
  expect(drafts.read('post')).toBe('Is there tea?');
});
