import { TestBed } from '@angular/core/testing';
import { ActivatedRoute } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { BehaviorSubject, type Observable, of, throwError } from 'rxjs';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';

import type {
  CollectionListRequest,
  CollectionPage,
} from '../../catalogue/workspace-replies.model';
import { workspaceRecord } from '../../catalogue/workspace.testing';
import { WorkspaceService } from '../../catalogue/workspace.service';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { Refusal } from '../../core/api/reply';
import { GlobalService } from '../../core/common/global.service';
import { AppGeoLocationService } from '../../core/device/app-geo-location.service';
import { UserService } from '../../core/session/user.service';
import CollectionWorkspacesComponent from './collection-workspaces.page';

type Reply = Observable<CollectionPage>;

const named = (...names: string[]) => names.map((name) => workspaceRecord({ _id: name, name }));
const page = (data: Partial<CollectionPage>): Reply => of({ workspaces: [], ...data });
const refused = (reason: string): Reply => throwError(() => new Refusal({ reason }));

/** Never reports that the end of the list is visible, so no further page loads. */
class ScreenWithoutEnd {
  readonly observe = vi.fn();
  readonly disconnect = vi.fn();
}

describe('a collection', () => {
  const getCollectionWorkspaces = vi.fn<(request: CollectionListRequest) => Reply>();
  const getCurrentPosition = vi.fn();
  const navigateForward = vi.fn();
  const presentToast = vi.fn();
  const mention = vi.fn();
  let queryParams: BehaviorSubject<object>;

  beforeEach(() => {
    vi.clearAllMocks();
    getCurrentPosition.mockRejectedValue(new Error('Refused'));
    queryParams = new BehaviorSubject<object>({ collectionId: 'quiet', citySlug: 'pune' });
    vi.stubGlobal('IntersectionObserver', ScreenWithoutEnd);
  });

  afterEach(() => {
    vi.unstubAllGlobals();
  });

  function open() {
    const route = {
      queryParams,
      snapshot: { queryParams: queryParams.value, data: { product: 'INDIVIDUAL' } },
    };
    TestBed.configureTestingModule({
      providers: [
        { provide: ActivatedRoute, useValue: route },
        { provide: AnalyticsService, useValue: { track: vi.fn() } },
        { provide: AppGeoLocationService, useValue: { getCurrentPosition } },
        { provide: GlobalService, useValue: { presentToast, queueToast: mention } },
        { provide: NavController, useValue: { navigateForward } },
        { provide: WorkspaceService, useValue: { getCollectionWorkspaces } },
      ],
    });
    const fixture = TestBed.createComponent(CollectionWorkspacesComponent);
    fixture.autoDetectChanges();
    const element = fixture.nativeElement as HTMLElement;
    return {
      expectText: (text: string) =>
        vi.waitFor(() => {
          expect(element.textContent.replaceAll(/\s+/g, ' ')).toContain(text);
        }),
      names: () => [...element.querySelectorAll('h3')].map(({ textContent }) => textContent.trim()),
      tap: (label: string) => {
        [...element.querySelectorAll('button')]
          .find(({ textContent }) => textContent.trim() === label)
          ?.click();
      },
    };
  }

  it.each([
    [true, ['Here'], 'hides', 'until the last page has loaded'],
    [false, ['Here', 'Nearby'], 'shows', 'after the last page has loaded'],
  ])('$2 nearby workspaces $3', async (next, names) => {
    getCollectionWorkspaces.mockReturnValue(
      page({
        details: { title: 'Quiet corners' },
        workspaces: named('Here'),
        nearbyWorkspaces: named('Nearby'),
        paginationParam: { next },
      }),
    );
    const collection = open();
    await collection.expectText('Quiet corners');
    expect(collection.names()).toEqual(names);
  });

  it("uses the coordinates from the link if the phone's position is unknown", async () => {
    getCurrentPosition.mockResolvedValueOnce({ coords: { latitude: 18, longitude: 73 } });
    getCollectionWorkspaces.mockReturnValueOnce(page({ workspaces: named('First') }));
    getCollectionWorkspaces.mockReturnValueOnce(page({ workspaces: named('Second') }));
    const collection = open();
    await collection.expectText('First');
    queryParams.next({ collectionId: 'late', citySlug: 'pune', lat: '12', long: '77' });
    await collection.expectText('Second');
    expect(collection.names()).toEqual(['Second']);
    expect(getCollectionWorkspaces.mock.calls.map(([request]) => request)).toMatchObject([
      { collectionId: 'quiet', latitude: 18, longitude: 73, pageNo: 1 },
      { collectionId: 'late', latitude: 12, longitude: 77, pageNo: 1 },
    ]);
  });

  it('shows the reason of the server and "Show all workspaces" when the server refuses the request', async () => {
    getCollectionWorkspaces.mockReturnValue(refused('It has ended'));
    const collection = open();
    await collection.expectText('onboarding new spaces');
    expect(presentToast).toHaveBeenCalledExactlyOnceWith('It has ended');
    collection.tap('Show all workspaces');
    expect(navigateForward).toHaveBeenCalledWith('/tavlo/workspaces/list', {
      queryParams: { regionSlug: 'pune', citySlug: 'pune' },
    });
  });

  it('loads again when a guest signs in, and when the member switches to the team account', async () => {
    getCollectionWorkspaces.mockReturnValueOnce(page({ workspaces: named('For guests') }));
    getCollectionWorkspaces.mockReturnValueOnce(page({ workspaces: named('For members') }));
    getCollectionWorkspaces.mockReturnValueOnce(refused('Not now'));
    const collection = open();
    await collection.expectText('For guests');
    TestBed.inject(UserService).setIsAnonymous(false);
    await collection.expectText('For members');
    TestBed.inject(UserService).setDefaultAccount('CORPORATE');
    await vi.waitFor(() => {
      expect(mention).toHaveBeenCalledWith('Not now', expect.anything());
    });
    expect(collection.names()).toEqual(['For members']);
  });

  it('loads when the member taps "Retry" after a lost connection', async () => {
    getCollectionWorkspaces.mockReturnValueOnce(throwError(() => ({ status: 0 })));
    getCollectionWorkspaces.mockReturnValueOnce(page({ workspaces: named('Here') }));
    const collection = open();
    await collection.expectText('Connection Error');
    collection.tap('Retry');
    await collection.expectText('Here');
  });
});
