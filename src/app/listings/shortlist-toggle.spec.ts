/*
 * Checks how hearts follow taps, refusals and new data, with the server call replaced by an
 * immediate answer. The toggles of a test share one `WorkspaceShortlistService`, through which a
 * saved tap reaches the other hearts. Because `of` answers synchronously, each result can be
 * checked right after the tap.
 */
import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';
import { expect, it, vi } from 'vitest';

import { workspaceRecord } from '../catalogue/workspace.testing';
import { AnalyticsService } from '../core/analytics/analytics.service';
import { GlobalService } from '../core/common/global.service';
import { ShortlistToggle } from './shortlist-toggle';
import { WorkspaceShortlistService } from './workspace-shortlist.service';

it('a tap on a heart fills only the hearts of the same workspace and room size', () => {
  // An empty object is enough, because `toggle` reports to analytics only when it gets a name.
  TestBed.configureTestingModule({
    providers: [{ provide: AnalyticsService, useValue: {} }],
  });
  TestBed.inject(WorkspaceShortlistService).addWorkspaceToShortlist = () => of({ success: true });
  const workspace = workspaceRecord({ _id: 'w1' });
  // The second entry holds a copy of the workspace, which proves that hearts are matched by id,
  // product and capacity and not by object. The other three each differ from the first in one of
  // these: capacity, product with no capacity, or id.
  const hearts = [
    { workspace, product: 'MEETING_ROOM', capacity: 6 },
    { workspace: { ...workspace }, product: 'MEETING_ROOM', capacity: 6 },
    { workspace, product: 'MEETING_ROOM', capacity: 4 },
    { workspace, product: 'INDIVIDUAL' },
    { workspace: workspaceRecord({ _id: 'w2' }), product: 'MEETING_ROOM', capacity: 6 },
  ] as const;
  const toggles = hearts.map((entry) => {
    // The class calls `inject` while it is constructed, so `new` works only inside an injection
    // context.
    const toggle = TestBed.runInInjectionContext(() => new ShortlistToggle());
    toggle.setEntry(entry);
    return toggle;
  });
  toggles[0]?.toggle();
  expect(toggles.map(({ isOn }) => isOn())).toEqual([true, true, false, false, false]);
});

it('a tapped heart stays empty when the server refuses the change', () => {
  const presentToast = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      { provide: AnalyticsService, useValue: {} },
      { provide: GlobalService, useValue: { presentToast } },
    ],
  });
  const reason = 'This workspace is no longer with us';
  // A refusal arrives as a normal answer with `success: false`, not as an error. The toggle then
  // shows the reason and sends nothing to the hearts.
  TestBed.inject(WorkspaceShortlistService).addWorkspaceToShortlist = () =>
    of({ success: false, reason });
  const toggle = TestBed.runInInjectionContext(() => new ShortlistToggle());
  toggle.setEntry({ workspace: workspaceRecord({ _id: 'w1' }), product: 'INDIVIDUAL' });
  toggle.toggle();
  expect(toggle.isOn()).toBe(false);
  expect(presentToast).toHaveBeenCalledWith(reason);
});

it.each([
  ['w1', true, 'stays full', 'data from before the tap'],
  ['w2', false, 'becomes empty', 'a workspace that was never shortlisted'],
])('a tapped heart $2 when the card receives $3', (_id, isOn) => {
  TestBed.configureTestingModule({
    providers: [{ provide: AnalyticsService, useValue: {} }],
  });
  TestBed.inject(WorkspaceShortlistService).addWorkspaceToShortlist = () => of({ success: true });
  const toggle = TestBed.runInInjectionContext(() => new ShortlistToggle());
  toggle.setEntry({ workspace: workspaceRecord({ _id: 'w1' }), product: 'INDIVIDUAL' });
  toggle.toggle();
  // Without `askedAt`, the record counts as requested one double-tap time ago, which is before the
  // tap. For `w1` it is therefore ignored. For `w2` the key differs, so the time of the last
  // change is reset and the record decides.
  toggle.setEntry({ workspace: workspaceRecord({ _id }), product: 'INDIVIDUAL' });
  expect(toggle.isOn()).toBe(isOn);
});
