import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { DeferBlockBehavior, TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap, Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { BehaviorSubject } from 'rxjs';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';

import type { WorkspaceDetails } from '../../catalogue/workspace-replies.model';
import { workspaceRecord } from '../../catalogue/workspace.testing';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { GlobalService } from '../../core/common/global.service';
import { UserService } from '../../core/session/user.service';
import {
  ShortlistUpdateSource,
  WorkspaceShortlistService,
} from '../../listings/workspace-shortlist.service';
import TavloWorkspaceDetailsComponent from './tavlo-workspace-details.page';

const workspace = workspaceRecord({ tavlopriceplans: [{ type: 'DESK', price: 300 }] });

describe('the page of a desk workspace', () => {
  const navigateForward = vi.fn(() => Promise.resolve(true));
  const presentToast = vi.fn();
  const track = vi.fn();
  let state: Record<string, unknown>;
  let query: Record<string, string>;
  let http: HttpTestingController;

  beforeEach(() => {
    vi.clearAllMocks();
    state = {};
    query = {};
    TestBed.configureTestingModule({
      deferBlockBehavior: DeferBlockBehavior.Manual,
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        { provide: NavController, useValue: { navigateForward } },
        { provide: GlobalService, useValue: { presentToast } },
        { provide: AnalyticsService, useValue: { track } },
        { provide: Router, useValue: { currentNavigation: () => ({ extras: { state } }) } },
        {
          provide: ActivatedRoute,
          useFactory: () => {
            const paramMap = convertToParamMap({ slug: workspace.slug });
            const queryParamMap = convertToParamMap(query);
            return {
              snapshot: { paramMap, queryParamMap },
              paramMap: new BehaviorSubject(paramMap),
              queryParamMap: new BehaviorSubject(queryParamMap),
            };
          },
        },
      ],
    });
    http = TestBed.inject(HttpTestingController);
  });

  afterEach(() => {
    TestBed.resetTestingModule();
    vi.unstubAllGlobals();
  });

  async function open() {
    const fixture = TestBed.createComponent(TavloWorkspaceDetailsComponent);
    await fixture.whenStable();
    const element = fixture.nativeElement as HTMLElement;
    const detailCalls = () => http.match(({ url }) => url.endsWith(`/${workspace.slug}/`));
    return {
      fixture,
      enter: () => element.dispatchEvent(new CustomEvent('ionViewWillEnter')),
      leave: () => element.dispatchEvent(new CustomEvent('ionViewWillLeave')),
      detailCalls,
      settle: () => fixture.whenStable(),
      text: () => element.textContent.replace(/\s+/g, ' '),
      button: (name: string) =>
        [...element.querySelectorAll('button')].find(
          (button) => (button.ariaLabel ?? button.textContent).trim() === name,
        ),
      answer: async (details: Partial<WorkspaceDetails> = {}) => {
        for (const call of detailCalls()) {
          call.flush({ success: true, data: { workspace, ...details } });
        }
        await fixture.whenStable();
      },
    };
  }

  it('shows "Book Now" only after the server has answered', async () => {
    state = { workspace };
    const { text, button, answer } = await open();
    expect(text()).toContain('Lamplight');
    expect(text()).toContain('300 credits');
    expect(button('Book Now')).toBeUndefined();
    await answer();
    expect(button('Book Now')?.disabled).toBe(false);
  });

  it('shows no price until the server has sent the price', async () => {
    state = { workspace: { ...workspace, tavlopriceplans: undefined } };
    const { text, answer } = await open();
    expect(text()).toContain('Lamplight');
    expect(text()).not.toContain('credits');
    await answer();
    expect(text()).toContain('300 credits');
  });

  it.each([
    [{}, '[]'],
    [{ selectedDate: '2099-06-10T00:00:00.000Z' }, '["2099-06-10T00:00:00.000Z"]'],
  ])(
    '"Book Now" opens the booking page with the selected dates: $1',
    async (given, selectedDates) => {
      query = given;
      const { button, answer } = await open();
      await answer();
      button('Book Now')?.click();
      expect(navigateForward).toHaveBeenCalledExactlyOnceWith(['/tavlo/book', 'w1'], {
        queryParams: { selectedDates },
      });
    },
  );

  it.each([
    [{ code: 'BLACKLISTED', message: 'No' }, 'Dear user, you are not allowed to book'],
    [{ code: 'BLOCK_RESERVATION' }, 'This space is temporarily closed.'],
    [{ code: 'NEW_CODE', message: 'For residents only' }, 'For residents only'],
    [undefined, 'This workspace cannot be booked at the moment'],
  ])('if bookings are blocked (reason: %j), shows "%s"', async (reason, words) => {
    const { text, button, answer } = await open();
    await answer({ workspaceBookability: { bookable: false, reason } });
    expect(text()).toContain(words);
    expect(button('Book Now')).toBeUndefined();
    expect(button('Explore Other Workspaces')).toBeDefined();
  });

  it('does not show "cannot be booked" after a sign-in if the server blocks bookings only for guests', async () => {
    const { text, answer, settle, button } = await open();
    await answer({ workspaceBookability: { bookable: false } });
    expect(text()).toContain('cannot be booked');
    TestBed.inject(UserService).setIsAnonymous(false);
    await settle();
    expect(text()).toContain('Lamplight');
    expect(text()).not.toContain('cannot be booked');
    await answer();
    expect(button('Book Now')).toBeDefined();
    expect(text()).not.toContain('cannot be booked');
  });

  it('shows the workspace even if the server calls it by another slug than the link', async () => {
    const { text, answer } = await open();
    await answer({ workspace: { ...workspace, slug: 'lamplight-pune' } });
    expect(text()).toContain('Lamplight');
  });

  it('opens Home when the server refuses to send the workspace', async () => {
    const { detailCalls } = await open();
    detailCalls()[0]?.flush({ success: false, reason: 'Gone' });
    expect(presentToast).toHaveBeenCalledWith('Gone');
    expect(navigateForward).toHaveBeenCalledExactlyOnceWith('/tabs/feed');
    expect(track).toHaveBeenCalledExactlyOnceWith('WORKSPACE_VIEWED', {
      workspaceSlug: 'lamplight',
      product: 'INDIVIDUAL',
    });
  });

  it('cancels its request when the member leaves, and repeats the request when the member returns', async () => {
    const { enter, leave, detailCalls } = await open();
    leave();
    expect(detailCalls()[0]?.cancelled).toBe(true);
    expect(navigateForward).not.toHaveBeenCalled();
    enter();
    await vi.waitFor(() => {
      expect(detailCalls()).toHaveLength(1);
    });
  });

  it('loads the workspace again when the member returns after switching to another account', async () => {
    const users = TestBed.inject(UserService);
    const { enter, leave, detailCalls, answer, settle } = await open();
    await answer();
    users.setDefaultAccount('INDIVIDUAL');
    await settle();
    expect(detailCalls()).toHaveLength(0);

    leave();
    users.setDefaultAccount('CORPORATE');
    await settle();
    expect(detailCalls()).toHaveLength(0);
    enter();
    await settle();
    expect(detailCalls()).toHaveLength(1);

    leave();
    enter();
    await settle();
    expect(detailCalls()).toHaveLength(0);
  });

  it('hides the old price if the new price does not load after a sign-in', async () => {
    const { detailCalls, answer, settle, text, button } = await open();
    await answer({ reservation: { isFreeTrialAvailable: true } });
    expect(text()).toContain('1 free day trial');
    TestBed.inject(UserService).setIsAnonymous(false);
    await settle();
    detailCalls()[0]?.error(new ProgressEvent('error'));
    await settle();
    expect(text()).toContain('Lamplight');
    expect(text()).not.toMatch(/free day trial|FREE|credits/);
    expect(navigateForward).not.toHaveBeenCalled();
    button('Retry')?.click();
    await answer();
    expect(text()).toContain('300 credits');
  });

  it('keeps the data of the tapped card and shows "Retry" when the connection is lost', async () => {
    state = { workspace };
    const { detailCalls, settle, text, button, answer } = await open();
    detailCalls()[0]?.error(new ProgressEvent('error'));
    await settle();
    expect(text()).toContain('Lamplight');
    expect(navigateForward).not.toHaveBeenCalled();
    button('Retry')?.click();
    await answer();
    expect(button('Book Now')).toBeDefined();
  });

  it.each([
    [
      'the server answers with the status 500, even if the page already shows the data of the tapped card',
      true,
      { status: 500, statusText: 'failed' },
    ],
    [
      'the connection is lost and the page has no data from a tapped card',
      false,
      { status: 0, statusText: '' },
    ],
  ])('opens Home when %s', async (_case, isKnown, status) => {
    state = isKnown ? { workspace } : {};
    const { detailCalls } = await open();
    detailCalls()[0]?.error(new ProgressEvent('error'), status);
    expect(navigateForward).toHaveBeenCalledExactlyOnceWith('/tabs/feed');
  });

  it('leaves the heart selected after a tap, even if the server then answers an older request', async () => {
    state = { workspace };
    const { button, settle, answer } = await open();
    button('Shortlist')?.click();
    http.expectOne(({ url }) => url.endsWith('/favouriteworkspaces')).flush({ success: true });
    await settle();
    await answer();
    expect(button('Shortlist')?.ariaPressed).toBe('true');
  });

  it('removes the old offers after a sign-in', async () => {
    vi.stubGlobal('matchMedia', () => ({ matches: true }));
    const { answer, settle, text } = await open();
    const offer = async (...offers: string[]) => {
      await answer();
      http
        .expectOne(({ url }) => url.endsWith('/workspace-offer-details/'))
        .flush({
          success: true,
          data: {
            offers: offers.map((words) => ({ content: [{ type: 'TEXT', data: { text: words } }] })),
          },
        });
      await settle();
    };
    await offer('Free coffee');
    expect(text()).toContain('Offers at this workspace');
    TestBed.inject(UserService).setIsAnonymous(false);
    await settle();
    expect(text()).not.toContain('Free coffee');
    await offer();
    expect(text()).not.toContain('Offers at this workspace');
  });

  it('when it closes, tells other pages about a tap on its heart, even if the server refused the change', async () => {
    const updates = vi.fn();
    TestBed.inject(WorkspaceShortlistService)
      .getWorkspaceShortlistStatusUpdateSub()
      .subscribe(updates);
    const { fixture, button, answer, settle } = await open();
    await answer();
    button('Shortlist')?.click();
    http.expectOne(({ url }) => url.endsWith('/favouriteworkspaces')).flush({ success: false });
    await settle();
    expect(button('Shortlist')?.ariaPressed).toBe('false');
    updates.mockClear();
    fixture.destroy();
    expect(updates).toHaveBeenCalledExactlyOnceWith({
      isUpdated: true,
      source: ShortlistUpdateSource.WORKSPACE_DETAIL,
    });
  });
});
