/*
 * Checks the tile with the real component and a fake navigation controller, so the tests can read
 * the paths that a tap would open. `tile` builds a feed card, `show` renders it, and the cases
 * then click inside the rendered element. The fake analytics service only absorbs the reports.
 */
import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { beforeEach, describe, expect, it, vi } from 'vitest';

import type { Workspace } from '../../catalogue/workspace.model';
import { workspaceRecord } from '../../catalogue/workspace.testing';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import type { FeedCard, WorkspacePayload } from '../feed.model';
import { WorkspaceBriefCardComponent } from './workspace-brief-card.component';

/**
 * The outer `type` marks an app component, and the inner one selects the desk or meeting room
 * variant.
 */
function tile(type: string, fields: Partial<Workspace>): FeedCard<WorkspacePayload> {
  return { type: 'APP_COMPONENT', data: { type, data: { workspace: workspaceRecord(fields) } } };
}

const desk = tile('WORKSPACE_SUMMARY_CARD', { spaceImage: { url: 'https://x.example/desk.jpg' } });
/**
 * The capacity 6 appears again in the expected title and as the last part of the booking path.
 */
const room = tile('MR_WORKSPACE_SUMMARY_CARD', {
  meetingroominventories: [{ capacity: 6, images: [{ url: 'https://x.example/room.jpg' }] }],
});

describe('the "Book Again" card', () => {
  const navigateForward = vi.fn();

  beforeEach(() => {
    // The mock is shared by the cases, so calls from an earlier case would break the "exactly
    // once" check.
    navigateForward.mockClear();
    TestBed.configureTestingModule({
      providers: [
        { provide: AnalyticsService, useValue: { trackBackendGeneratedEvent: vi.fn() } },
        { provide: NavController, useValue: { navigateForward } },
      ],
    });
  });

  async function show(config: FeedCard<WorkspacePayload>) {
    const fixture = TestBed.createComponent(WorkspaceBriefCardComponent);
    fixture.componentRef.setInput('config', config);
    // Waits until the new input has been rendered, because the tests read the DOM right
    // afterwards.
    await fixture.whenStable();
    return { fixture, element: fixture.nativeElement as HTMLElement };
  }

  it.each([
    [
      'a desk',
      desk,
      'Lamplight',
      ['/tavlo/book', 'w1'],
      ['/tavlo/workspaces/details', 'lamplight'],
    ],
    [
      'a 6-seater meeting room',
      room,
      '6 Seater - Lamplight',
      ['/meeting-room/book', 'w1', 6],
      ['/meeting-room', 'lamplight'],
    ],
  ])(
    'opens the booking page of %s only after a tap on "Book Again"',
    async (_what, config, title, booking, page) => {
      const { element } = await show(config);
      expect(element.querySelector('h3')?.textContent).toBe(title);
      element.querySelector<HTMLElement>('app-button button')!.click();
      // Also fails if the tap on the button reaches the article around it, because that would
      // navigate a second time.
      expect(navigateForward).toHaveBeenCalledExactlyOnceWith(booking);
      element.querySelector<HTMLElement>('h3')!.click();
      // The second argument holds the query parameters and the state, which this test does not
      // compare.
      expect(navigateForward).toHaveBeenLastCalledWith(page, expect.anything());
    },
  );

  it('shows a new picture when the card gets a new workspace', async () => {
    const { fixture, element } = await show(desk);
    expect(element.querySelector('img')?.src).toContain('desk.jpg');
    // Changes the input of the same component instance, so the test covers an update and not a
    // first drawing.
    fixture.componentRef.setInput('config', room);
    await fixture.whenStable();
    expect(element.querySelector('img')?.src).toContain('room.jpg');
  });
});
