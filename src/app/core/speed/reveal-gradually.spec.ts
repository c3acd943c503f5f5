import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';

import { revealGradually } from './reveal-gradually';

it('revealGradually shows two entries at first, and the others later', async () => {
  const items = signal(['a', 'b', 'c', 'd']);
  const drawn = TestBed.runInInjectionContext(() => revealGradually(items, 1));
  expect(drawn()).toEqual(['a', 'b']);
  items.set(['a', 'new', 'b', 'c', 'd']);
  expect(drawn()).toEqual(['a', 'new', 'b']);
  await vi.waitFor(() => {
    TestBed.tick();
    expect(drawn()).toEqual(items());
  });
});
