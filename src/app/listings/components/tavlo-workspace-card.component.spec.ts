/*
 * Renders the desk card against a fake HTTP backend and checks the heart, the taps that open
 * pages, and the texts when data is missing. `show` returns the element with helpers that act on
 * the same card: `answer` replies to the open shortlist request, `replace` swaps the workspace,
 * and `close` destroys the card. Replies come only when a test sends them, so the state between
 * tap and answer can be checked too.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { beforeEach, describe, expect, it, onTestFinished, vi } from 'vitest';

import type { Workspace } from '../../catalogue/workspace.model';
import { workspaceRecord } from '../../catalogue/workspace.testing';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { GlobalService } from '../../core/common/global.service';
import type { WorkspaceCardConfig } from '../workspace-card.model';
import { TavloWorkspaceCardComponent } from './tavlo-workspace-card.component';

describe('the desk card', () => {
  const toast = vi.fn();
  const navigateForward = vi.fn();
  const track = vi.fn();

  beforeEach(() => {
    vi.clearAllMocks();
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        { provide: GlobalService, useValue: { presentToast: toast } },
        { provide: AnalyticsService, useValue: { track } },
        { provide: NavController, useValue: { navigateForward } },
      ],
    });
  });

  async function show(config: Partial<WorkspaceCardConfig> = {}) {
    const fixture = TestBed.createComponent(TavloWorkspaceCardComponent);
    fixture.componentRef.setInput('config', { workspace: workspaceRecord(), ...config });
    await fixture.whenStable();
    const element = fixture.nativeElement as HTMLElement;
    const heart = element.querySelector<HTMLElement>('[aria-label="Shortlist"]')!;
    const removed = vi.fn();
    fixture.componentInstance.onRemoveWorkspaceFromShortlist.subscribe(removed);
    return {
      element,
      heart,
      removed,
      replace: (workspace: Workspace) => {
        fixture.componentRef.setInput('config', { workspace });
        return fixture.whenStable();
      },
      close: () => {
        fixture.destroy();
      },
      isOn: () => heart.getAttribute('aria-pressed') === 'true',
      // Needs exactly one open shortlist request, so `expectOne` fails if a tap has sent none or
      // two. It waits until the card has taken in the reply, and returns the request for checks on
      // its method and body.
      answer: async (reply: object | null, status = 200) => {
        const call = TestBed.inject(HttpTestingController).expectOne(({ url }) =>
          url.endsWith('/users/app/v2/favouriteworkspaces'),
        );
        call.flush(reply, { status, statusText: 'status' });
        await fixture.whenStable();
        return call.request;
      },
    };
  }

  it('does not fill the heart if a guest taps it and does not sign in', async () => {
    const { heart, isOn, answer } = await show();
    heart.click();
    await answer(null, 403);
    expect(isOn()).toBe(false);
    expect(toast).not.toHaveBeenCalled();
    expect(navigateForward).not.toHaveBeenCalled();
  });

  it('fills or empties the heart only after the server has saved the change', async () => {
    const { heart, isOn, answer, removed } = await show();
    heart.click();
    expect(isOn()).toBe(false);
    const added = await answer({ success: true });
    expect(added.body).toEqual({ workspaceId: 'w1', product: 'INDIVIDUAL' });
    expect(isOn()).toBe(true);
    expect(track).toHaveBeenCalledTimes(1);

    // The second tap of a double tap sends nothing.
    heart.click();
    // Fails if a request is still open, which is how a second tap that did send something would
    // show up.
    TestBed.inject(HttpTestingController).verify();
    // Moves this clock on by a second, past the time in which a second tap is ignored, and then
    // holds it still. The date jumps back a day below, so a check based on `Date.now()` would take
    // the next tap for one that comes too early.
    vi.spyOn(performance, 'now').mockReturnValue(performance.now() + 1000);
    // The phone's clock was a day ahead and is corrected now.
    vi.setSystemTime(Date.now() - 86_400_000);
    // Registered as a hook, so both clocks are restored even if an expectation fails.
    onTestFinished(() => {
      vi.useRealTimers();
      vi.restoreAllMocks();
    });
    heart.click();
    await answer(null, 500);
    expect([isOn(), removed.mock.calls.length]).toEqual([true, 0]);
    // The mocked clock stands still, so this tap comes 0 ms after the failed one and must still
    // send a request.
    heart.click();
    expect((await answer({ success: true })).method).toBe('DELETE');
    expect([isOn(), removed.mock.calls.length]).toEqual([false, 1]);
  });

  it('does not fill the heart if the card gets a new workspace before the server replies', async () => {
    const { heart, isOn, answer, replace } = await show();
    heart.click();
    await replace(workspaceRecord({ _id: 'w2' }));
    await answer({ success: true });
    // The reply belongs to `w1`, while the heart now stands for `w2`.
    expect(isOn()).toBe(false);
  });

  it('saves a tapped heart even if the card disappears before the server replies', async () => {
    const { heart, close } = await show();
    heart.click();
    close();
    const call = TestBed.inject(HttpTestingController).expectOne({ method: 'POST' });
    // Destroying the card must not unsubscribe from the request, since that would cancel it.
    expect(call.cancelled).toBe(false);
    call.flush({ success: true });
  });

  it('opens the booking page only after a tap on "Book Desk"', async () => {
    const selectedDate = '2099-12-21T18:30:00.000Z';
    const { element } = await show({ selectedDate });
    element.querySelector<HTMLElement>('app-button button')!.click();
    // Exactly one call also shows that a tap on the button does not open the details page as well.
    // Booking gets the date inside a JSON list, while the details page gets it as it is.
    expect(navigateForward).toHaveBeenCalledExactlyOnceWith(['/tavlo/book', 'w1'], {
      queryParams: { selectedDates: JSON.stringify([selectedDate]) },
    });
    element.querySelector<HTMLElement>('h3')!.click();
    expect(navigateForward).toHaveBeenLastCalledWith(
      ['/tavlo/workspaces/details', 'lamplight'],
      expect.objectContaining({ queryParams: { selectedDate } }),
    );
  });

  it('does not open the workspace when Enter is pressed on the heart', async () => {
    const { element, heart } = await show();
    const enter = () => new KeyboardEvent('keydown', { key: 'Enter', bubbles: true });
    // The event bubbles from the heart up to the `article`, which opens the workspace on Enter, so
    // the card has to tell the two targets apart.
    heart.dispatchEvent(enter());
    expect(navigateForward).not.toHaveBeenCalled();
    element.querySelector('article')!.dispatchEvent(enter());
    expect(navigateForward).toHaveBeenCalledTimes(1);
  });

  it('shows no "undefined" or "null" when pictures, price, hours and directions are missing', async () => {
    const { element } = await show({ cardType: 'LISTING' });
    expect(element.textContent).toContain('Images Coming Soon');
    expect(element.textContent).toContain('Koramangala, Bengaluru');
    // 'credits' and 'Working hours' are in the pattern because a unit or a heading must not be
    // left behind without its value.
    expect(element.textContent).not.toMatch(/undefined|null|NaN|credits|Working hours/);
  });
});
