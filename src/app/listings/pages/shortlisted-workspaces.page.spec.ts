/*
 * Drives the shortlist page against a fake HTTP backend, from the first load to the moment the
 * page is destroyed. A shared helper creates the page and returns closures over one fixture and
 * one request controller, so a test reads as a dialogue of taps and server answers. The order of
 * that dialogue matters: the reload after a tap is only sent once the reply to the tap has been
 * handled.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { beforeEach, expect, it } from 'vitest';

import { workspaceRecord } from '../../catalogue/workspace.testing';
import { ShortlistUpdateSource, WorkspaceShortlistService } from '../workspace-shortlist.service';
import ShortlistedWorkspacesComponent from './shortlisted-workspaces.page';

/**
 * Already a favourite, so a tap on its heart takes it off the list instead of adding it.
 */
const liked = workspaceRecord({ productType: 'INDIVIDUAL', isFavouritedWorkspace: true });

// The empty navigation object is enough because no test here leaves the page; a call to one of its
// methods would throw.
beforeEach(() => {
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(),
      provideHttpClientTesting(),
      { provide: NavController, useValue: {} },
    ],
  });
});

async function open() {
  const fixture = TestBed.createComponent(ShortlistedWorkspacesComponent);
  fixture.autoDetectChanges();
  await fixture.whenStable();
  const element = fixture.nativeElement as HTMLElement;
  const server = TestBed.inject(HttpTestingController);
  return {
    fixture,
    text: () => element.textContent,
    // Matching also takes the requests out of the queue, so a second call reports only what was
    // sent since the first one.
    products: () =>
      server
        .match(({ url }) => url.endsWith('/favouriteworkspaces/list'))
        .map(({ request }) => (request.body as { products: string[] }).products),
    // Fails unless exactly one open request matches. The path is compared with the end of the URL,
    // so "/favouriteworkspaces" does not catch a request to "/favouriteworkspaces/list".
    answer: async (path: string, reply: object) => {
      server.expectOne(({ url }) => url.endsWith(path)).flush(reply);
      await fixture.whenStable();
    },
    // A selector that finds nothing clicks nothing, and the test then fails at the next expected
    // request.
    tap: async (selector: string) => {
      element.querySelector<HTMLElement>(selector)?.click();
      await fixture.whenStable();
    },
  };
}

it('removes a workspace from the shortlist when the member taps its heart', async () => {
  const { fixture, answer, tap, text } = await open();
  await answer('/list', { success: true, data: { workspaces: [liked] } });
  expect(text()).toContain('Lamplight');
  await tap('[aria-label="Shortlist"]');
  await answer('/favouriteworkspaces', { success: true });
  await answer('/list', { success: true, data: { workspaces: [] } });
  expect(text()).toContain('You have not shortlisted any workspaces.');

  // The subscription starts before the page is destroyed. Its first entry is the current state
  // without a source, which shows that the tap alone has announced nothing yet.
  const heard: unknown[] = [];
  TestBed.inject(WorkspaceShortlistService)
    .getWorkspaceShortlistStatusUpdateSub()
    .subscribe((update) => heard.push(update?.source));
  fixture.destroy();
  expect(heard).toEqual([undefined, ShortlistUpdateSource.SHORTLIST_PAGE]);
});

it('loads the shortlist again when the member has tapped a heart on another page', async () => {
  const { fixture, products } = await open();
  expect(products()).toEqual([['INDIVIDUAL', 'MEETING_ROOM']]);
  TestBed.inject(WorkspaceShortlistService).workspaceShortlistStatusUpdated(
    ShortlistUpdateSource.WORKSPACE_DETAIL,
  );
  await fixture.whenStable();
  // The first request was taken out of the queue above, so the single one left is the reload.
  expect(products()).toHaveLength(1);
});

it('shows "Retry" instead of an empty shortlist when the server refuses the call', async () => {
  const { answer, text } = await open();
  // The refusal arrives in the body of a successful HTTP response, so the page has to look at the
  // flag and not at the status.
  await answer('/list', { success: false });
  expect(text()).toMatch(/while fetching the shortlisted workspaces.*Retry/);
  expect(text()).not.toContain('You have not');
});
