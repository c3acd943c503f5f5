import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';
import { expect, it, vi } from 'vitest';

import { workspaceRecord } from '../catalogue/workspace.testing';
import { AnalyticsService } from '../core/analytics/analytics.service';
import { GlobalService } from '../core/common/global.service';
import { ShortlistToggle } from './shortlist-toggle';
import { WorkspaceShortlistService } from './workspace-shortlist.service';

it('a heart tapped on one page is filled on all that show the same, and on no other', () => {
  TestBed.configureTestingModule({
    providers: [{ provide: AnalyticsService, useValue: {} }],
  });
  TestBed.inject(WorkspaceShortlistService).addWorkspaceToShortlist = () => of({ success: true });
  const workspace = workspaceRecord({ _id: 'w1' });
  const hearts = [
    { workspace, product: 'MEETING_ROOM', capacity: 6 },
    { workspace: { ...workspace }, product: 'MEETING_ROOM', capacity: 6 },
    { workspace, product: 'MEETING_ROOM', capacity: 4 },
    { workspace, product: 'INDIVIDUAL' },
    { workspace: workspaceRecord({ _id: 'w2' }), product: 'MEETING_ROOM', capacity: 6 },
  ] as const;
  const toggles = hearts.map((entry) => {
    const toggle = TestBed.runInInjectionContext(() => new ShortlistToggle());
    toggle.setEntry(entry);
    return toggle;
  });
  toggles[0]?.toggle();
  expect(toggles.map(({ isOn }) => isOn())).toEqual([true, true, false, false, false]);
});

it('a heart that the server refuses stays as it was, and the member reads why', () => {
  const presentToast = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      { provide: AnalyticsService, useValue: {} },
      { provide: GlobalService, useValue: { presentToast } },
    ],
  });
  const reason = 'This workspace is no longer with us';
  TestBed.inject(WorkspaceShortlistService).addWorkspaceToShortlist = () =>
    of({ success: false, reason });
  const toggle = TestBed.runInInjectionContext(() => new ShortlistToggle());
  toggle.setEntry({ workspace: workspaceRecord({ _id: 'w1' }), product: 'INDIVIDUAL' });
  toggle.toggle();
  expect(toggle.isOn()).toBe(false);
  expect(presentToast).toHaveBeenCalledWith(reason);
});

it.each([
  ['w1', true],
  ['w2', false],
])('right after a tap on w1, an older record of %s shows the heart: %s', (_id, isOn) => {
  TestBed.configureTestingModule({
    providers: [{ provide: AnalyticsService, useValue: {} }],
  });
  TestBed.inject(WorkspaceShortlistService).addWorkspaceToShortlist = () => of({ success: true });
  const toggle = TestBed.runInInjectionContext(() => new ShortlistToggle());
  toggle.setEntry({ workspace: workspaceRecord({ _id: 'w1' }), product: 'INDIVIDUAL' });
  toggle.toggle();
  toggle.setEntry({ workspace: workspaceRecord({ _id }), product: 'INDIVIDUAL' });
  expect(toggle.isOn()).toBe(isOn);
});
