import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { from, map, type Observable, switchMap, tap } from 'rxjs';

import { type ListPage, PagedList } from '../core/api/paged-list';
import { isExpiredSession } from '../core/api/reply';
import { GlobalService } from '../core/common/global.service';
import { refreshErrorTextFor } from '../core/constants/connection-error-texts';
import { AppGeoLocationService } from '../core/device/app-geo-location.service';
import { type Place, takePlaceAtStart } from '../core/device/place-at-start';
import { ErrorTrackingService } from '../core/errors/error-tracking.service';
import type { SelectedLocation } from '../core/location/location.model';
import { SocketService } from '../core/session/socket.service';
import { withReservations } from './feed-changes';
import { drawnItems } from './feed-renderers';
import { feedRequest } from './feed-request';
import type { FeedItem } from './feed.model';
import { homeFeedRenderers } from './home-feed-renderers';
import { HomeFeedService } from './home-feed.service';

/** Who is indoors, or has not answered the question for the permission yet, sees the feed all the same. */
const LONGEST_POSITION_WAIT = 500;

/** The feed page by page, near the phone and without what the app cannot draw. */
@Injectable()
export class FeedPages {
  private readonly feeds = inject(HomeFeedService);
  private readonly geolocation = inject(AppGeoLocationService);
  private readonly global = inject(GlobalService);
  private readonly errorTracking = inject(ErrorTrackingService);
  private place: Promise<Place> = Promise.resolve(null);

  readonly list = new PagedList<FeedItem, [SelectedLocation]>(
    (pageNo, location) => this.getPage(pageNo, location),
    { areHeavy: true },
  );

  constructor() {
    inject(SocketService)
      .reservationCards.pipe(takeUntilDestroyed())
      .subscribe((carousel) => {
        const cards = this.drawn([carousel]);
        this.list.update((items) => withReservations(items, cards));
      });
  }

  private getPage(
    pageNo: number,
    location: SelectedLocation,
  ): Observable<ListPage<FeedItem> | null> {
    const isRefresh = pageNo === 1 && this.list.items().length > 0;
    // Pages sorted around different points would repeat workspaces.
    if (pageNo === 1) {
      this.place = this.readPlace();
    }
    return from(this.place).pipe(
      switchMap((place) => this.feeds.getHomeFeedData(feedRequest(location, place, pageNo))),
      tap({
        next: (reply) => {
          if (!reply.success && reply.reason && !isExpiredSession(reply)) {
            void this.global.presentToast(reply.reason);
          }
        },
        error: ({ status }: { status?: number }) => {
          // What is on the screen stays there, so the failure needs words of its own.
          if (isRefresh && (status === 0 || status === 500)) {
            void this.global.presentToast(refreshErrorTextFor(status).description);
          }
        },
      }),
      map(({ success, data }) => {
        if (!success) {
          return isRefresh || pageNo > 1 ? null : { items: [], next: null };
        }
        const items = this.drawn(data?.feed ?? []).map((item, index) => ({
          ...item,
          key: `${pageNo}.${index}`,
        }));
        return { items, next: data?.paginationParam?.next };
      }),
    );
  }

  private drawn(items: readonly FeedItem[]): FeedItem[] {
    return drawnItems(items, homeFeedRenderers, (feedItem) => {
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
