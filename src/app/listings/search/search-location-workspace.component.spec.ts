/*
 * Renders the real search component in TestBed over a fake HTTP backend, while navigation,
 * analytics, recent searches and the selected city are stubs. `show` builds the component and
 * returns helpers that answer requests, type, tap and read the cards. Requests go out after
 * effects and a debounce, so most helpers poll with `vi.waitFor` and have to be awaited.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { signal, type WritableSignal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { of } from 'rxjs';
import { beforeEach, describe, expect, it, vi } from 'vitest';

import { RecentSearchService } from '../../catalogue/recent-search.service';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import type { SelectedLocation } from '../../core/location/location.model';
import { SelectedLocationService } from '../../core/location/selected-location.service';
import type { SearchLocationWorkspaceConfig } from '../search.model';
import { SearchLocationWorkspaceComponent } from './search-location-workspace.component';

/**
 * The id and the slug differ on purpose: `city('pune')` has the id `c-pune` and the slug `pune`.
 * An expected URL or result therefore shows which of the two the component used.
 */
const city = (slug: string): SelectedLocation => ({ _id: `c-${slug}`, slug, name: slug });

describe('the search for places and workspaces', () => {
  let location: WritableSignal<SelectedLocation | null>;
  const track = vi.fn();

  beforeEach(() => {
    // `track` is one spy for the whole suite. Without this, calls from an earlier test would count
    // in `toHaveBeenCalledExactlyOnceWith`.
    vi.clearAllMocks();
    location = signal<SelectedLocation | null>(city('pune'));
  });

  // Call this once in a test, because TestBed refuses a new configuration after a component has
  // been created.
  function show(config: SearchLocationWorkspaceConfig, recent: object[] = []) {
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        { provide: NavController, useValue: {} },
        { provide: AnalyticsService, useValue: { track } },
        { provide: RecentSearchService, useValue: { getRecentSearch: () => of(recent) } },
        {
          provide: SelectedLocationService,
          useValue: { selected: location },
        },
      ],
    });
    const fixture = TestBed.createComponent(SearchLocationWorkspaceComponent);
    // `config` is a required input, so it must be set before the first change detection reads it.
    fixture.componentRef.setInput('config', config);
    fixture.autoDetectChanges();
    const element = fixture.nativeElement as HTMLElement;
    const server = TestBed.inject(HttpTestingController);
    const answer = async (url: string, data: object) => {
      const call = await vi.waitFor(() => {
        // `match` takes the requests it finds out of the queue and does not throw if there are
        // none. The `expect` below then fails, which makes `waitFor` try again.
        const [call] = server.match((request) => request.urlWithParams.includes(url));
        expect(call).toBeDefined();
        return call;
      });
      call?.flush({ success: true, data });
    };
    const picked: unknown[] = [];
    fixture.componentInstance.searchItemClickEvent.subscribe((item) => picked.push(item));
    return {
      answer,
      picked,
      expectCards: (names: readonly string[]) =>
        vi.waitFor(() => {
          const cards = [...element.querySelectorAll('app-search-cards strong')];
          expect(cards.map(({ textContent }) => textContent)).toEqual(names);
        }),
      type: (text: string) => {
        const field = element.querySelector('input');
        // Setting `value` from code fires no event, so the `input` event has to follow.
        if (field) field.value = text;
        field?.dispatchEvent(new Event('input'));
      },
      tap: (text: string) =>
        vi.waitFor(() => {
          const button = [...element.querySelectorAll('button')].find(({ textContent }) =>
            textContent.includes(text),
          );
          expect(button).toBeDefined();
          button?.click();
        }),
    };
  }

  it('shows "All Locations" and eight popular places of the selected city', async () => {
    const { expectCards, answer } = show({ type: 'LOCATION', product: 'MEETING_ROOM' });
    location.set(city('hyderabad'));
    // Ten places are more than the limit of eight, so the test also proves the cut: "All
    // Locations" and Place 0 to Place 7 make nine cards.
    const localities = Array.from({ length: 10 }, (_, i) => ({ _id: `${i}`, name: `Place ${i}` }));
    await answer('/locations/city/c-hyderabad/popular-localities?product=INDIVIDUAL', {
      localities,
    });
    await expectCards(['All Locations', ...localities.slice(0, 8).map(({ name }) => name)]);
  });

  // The test function takes only the first two values of a row. The last two just complete the
  // title.
  it.each<['INDIVIDUAL' | 'MEETING_ROOM', string[], string, string]>([
    ['INDIVIDUAL', ['Desk', 'Old'], 'meeting rooms', 'a desk'],
    ['MEETING_ROOM', ['Room'], 'desks', 'a meeting room'],
  ])('hides recent searches for $2 when the member looks for $3', async (product, names) => {
    const recent = [
      { _id: '1', name: 'Desk', product: 'INDIVIDUAL' },
      { _id: '2', name: 'Room', product: 'MEETING_ROOM' },
      { _id: '3', name: 'Old' },
    ];
    const { expectCards } = show({ type: 'WORKSPACE', product }, recent);
    await expectCards(names);
  });

  // The text is typed only once, so the second request can come only from the change of city.
  // `citySlug` is not in the answer: the component adds it.
  it('repeats the search when the member selects another city', async () => {
    const { type, answer, tap, picked } = show({ type: 'LOCATION', product: 'INDIVIDUAL' });
    type('ban');
    await answer('cityId=c-pune&searchString=ban', { locationSuggestions: [] });
    location.set(city('hyderabad'));
    await answer('cityId=c-hyderabad&searchString=ban', {
      locationSuggestions: [{ display: 'Banjara Hills', place_id: 'p1' }],
    });
    await tap('Banjara Hills');
    expect(picked).toMatchObject([{ place_id: 'p1', citySlug: 'hyderabad' }]);
    expect(track).toHaveBeenCalledExactlyOnceWith('SEARCH_SUBMIT', {
      type: 'LOCATION',
      input: 'ban',
      product: 'INDIVIDUAL',
    });
  });
});
