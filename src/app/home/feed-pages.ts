import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import {
  catchError,
  EMPTY,
  filter,
  from,
  map,
  merge,
  type Observable,
  of,
  switchAll,
  switchMap,
} from 'rxjs';

import { type ListPage, PagedList } from '../core/api/paged-list';
import { dataOf, isGoodReply, withDefaults } from '../core/api/reply';
import { AppGeoLocationService } from '../core/device/app-geo-location.service';
import { type Place, takePlaceAtStart } from '../core/device/place-at-start';
import { ErrorTrackingService } from '../core/errors/error-tracking.service';
import type { SelectedLocation } from '../core/location/location.model';
import { SocketService } from '../core/session/socket.service';
import { restartRefreshOnHeartChange } from '../listings/workspace-shortlist.service';
import { isReservationCarousel, withKeys, withReservations } from './feed-changes';
import { removeEmptyItems } from './feed-renderers';
import { feedRequest } from './feed-request';
import type { FeedItem, FeedRequest } from './feed.model';
import { homeFeedRenderers } from './home-feed-renderers';
import { HomeFeedService } from './home-feed.service';

/** In milliseconds. After this time the feed loads without the phone's position, which may be hard to find indoors. */
const LONGEST_POSITION_WAIT = 500;

/** Loads the feed page by page, and removes the items that the app cannot draw. */
@Injectable()
export class FeedPages {
  private readonly feeds = inject(HomeFeedService);
  private readonly geolocation = inject(AppGeoLocationService);
  private readonly errorTracking = inject(ErrorTrackingService);
  private place: Promise<Place> = Promise.resolve(null);
  private firstPage?: FeedRequest;

  readonly list = new PagedList<FeedItem, [SelectedLocation]>(
    (pageNo, location) => this.getPage(pageNo, location),
    { growsBy: 1, keyOf: ({ key }) => key },
  );

  constructor() {
    restartRefreshOnHeartChange(this.list);
    const { reservationCards, reconnected } = inject(SocketService);
    merge(
      reservationCards.pipe(map((carousel) => of({ carousels: [carousel], arePushed: true }))),
      reconnected.pipe(
        map(() =>
          this.readReservations().pipe(map((carousels) => ({ carousels, arePushed: false }))),
        ),
      ),
    )
      .pipe(switchAll(), takeUntilDestroyed())
      .subscribe(({ carousels, arePushed }) => {
        const cards = this.drawn(carousels);
        this.list.applySavedChange((items) => withReservations(items, cards, arePushed));
      });
  }

  /** Loads the first page again, but returns only its bookings. The rest must not change while the member reads it. */
  private readReservations(): Observable<FeedItem[]> {
    const request = this.firstPage;
    return request && this.list.items().length
      ? this.feeds.getHomeFeedData(request).pipe(
          filter(isGoodReply),
          // Ignore the reply if the feed has loaded again since, for example for another place or member.
          filter(() => request === this.firstPage),
          map(({ data }) => (data.feed ?? []).filter(isReservationCarousel)),
          catchError(() => EMPTY),
        )
      : EMPTY;
  }

  private getPage(pageNo: number, location: SelectedLocation): Observable<ListPage<FeedItem>> {
    // Use one position for all pages. Sorted by different positions, they could repeat workspaces.
    if (pageNo === 1) {
      this.place = this.readPlace();
    }
    return from(this.place).pipe(
      switchMap((place) => {
        const request = feedRequest(location, place, pageNo);
        if (pageNo === 1) {
          this.firstPage = request;
        }
        return dataOf(
          this.feeds.getHomeFeedData(request).pipe(
            // After the first page, a reply without data means that the feed has ended.
            map((reply) => (pageNo > 1 ? withDefaults(reply, { feed: [] }) : reply)),
          ),
        );
      }),
      map(({ feed = [], paginationParam }) => ({
        items: withKeys(this.drawn(feed), pageNo),
        // Only says that there is more, even if it is a number.
        next: !!paginationParam?.next,
      })),
    );
  }

  private drawn(items: readonly FeedItem[]): FeedItem[] {
    return removeEmptyItems(items, homeFeedRenderers, (feedItem) => {
      this.errorTracking.debugError('Found unknown feed component type', { feedItem });
    });
  }

  private readPlace(): Promise<Place> {
    const place = this.geolocation.getCurrentPosition().then(
      ({ coords }) => (coords.latitude && coords.longitude ? coords : null),
      () => null,
    );
    return Promise.race([
      takePlaceAtStart() ?? place,
      new Promise<null>((resolve) => {
        setTimeout(resolve, LONGEST_POSITION_WAIT, null);
      }),
    ]);
  }
}
