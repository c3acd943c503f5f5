import {
  computed,
  DestroyRef,
  effect,
  inject,
  Injectable,
  type Signal,
  signal,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { defer, distinctUntilChanged, filter, map, type Observable, skip } from 'rxjs';

import type { WorkspaceDetails, WorkspaceOffers } from '../catalogue/workspace-replies.model';
import type { Workspace } from '../catalogue/workspace.model';
import { AnalyticsService } from '../core/analytics/analytics.service';
import type { ApiResponse } from '../core/api/api-response.model';
import { LatestRequest } from '../core/api/latest-request';
import { dataOf, isGoodReply, Refusal } from '../core/api/reply';
import { whenShown } from '../core/api/when-shown';
import { GlobalService } from '../core/common/global.service';
import type { ProductType } from '../core/constants/product-type';
import { isConnectionLost } from '../core/errors/connection-lost';
import { UserService } from '../core/session/user.service';
import { ShortlistToggle } from '../listings/shortlist-toggle';
import { PromotionSlotsByPage } from '../ui/promotion/promotion-page';
import { type PromotionData, PromotionService } from '../ui/promotion/promotion.service';
import { WorkspacePages } from './workspace-pages';
import type { WorkspaceView } from './workspace-view';

/** What the page for desks or for meeting rooms passes to `WorkspacePageData`. */
export interface WorkspaceSource {
  product: ProductType;
  /** The size of the meeting room. 0 until the member has chosen one. */
  capacity?: Signal<number>;
  /** What the page shows. Before the server answers, it contains at most the record of the tapped card. */
  view: Signal<WorkspaceView | undefined>;
  promotionPage: keyof typeof PromotionSlotsByPage;
  getDetails: () => Observable<ApiResponse<WorkspaceDetails>>;
  getOffers: () => Observable<ApiResponse<WorkspaceOffers>>;
}

/** Loads the details, offers and banners for the page of a workspace, both for desks and for meeting rooms. */
@Injectable()
export class WorkspacePageData {
  private readonly promotions = inject(PromotionService);
  private readonly shortlist = inject(ShortlistToggle);
  private readonly analytics = inject(AnalyticsService);
  private readonly global = inject(GlobalService);
  private readonly pages = inject(NavController);
  private readonly workspacePages = inject(WorkspacePages);
  private readonly destroyRef = inject(DestroyRef);

  private readonly route = inject(ActivatedRoute);
  readonly slug = toSignal(this.route.paramMap.pipe(map((params) => String(params.get('slug')))), {
    initialValue: String(this.route.snapshot.paramMap.get('slug')),
  });
  readonly query = toSignal(this.route.queryParamMap, {
    initialValue: this.route.snapshot.queryParamMap,
  });
  private source!: WorkspaceSource;
  private readonly users = inject(UserService);
  /** The account to which the member has switched. The first account is skipped, because it is no change. */
  private readonly otherAccount = toSignal(
    this.users.getDefaultAccount().pipe(filter(Boolean), distinctUntilChanged(), skip(1)),
  );
  private readonly detailsRequest = new LatestRequest();
  private readonly offersRequest = new LatestRequest();
  private readonly bannersRequest = new LatestRequest();

  private readonly answer = signal<WorkspaceDetails | null>(null);
  private readonly cardRecord = inject(Router).currentNavigation()?.extras.state?.['workspace'] as
    Workspace | undefined;

  readonly isLoading = this.detailsRequest.isLoading;
  /** Whether the last request failed. Older data stays, but its price may be for a guest or for another account. */
  readonly hasFailed = computed(() => this.detailsRequest.failure() !== null);
  readonly isAnswered = computed(() => !this.isLoading() && !this.hasFailed());
  /** Whether this member can book, and if not, why. Undefined while this is unknown. */
  readonly bookability = computed(() =>
    this.isAnswered() ? this.answer()?.workspaceBookability : undefined,
  );
  /** When the details were requested. If the member has tapped the heart since then, the answer must not undo that. */
  private askedAt = 0;
  readonly details = this.answer.asReadonly();
  /** The workspace as the server describes it. Before the first answer, the record of the tapped card. */
  readonly workspace = computed(() =>
    [this.answer()?.workspace, this.cardRecord].find(
      (workspace) => workspace && (!workspace.slug || workspace.slug === this.slug()),
    ),
  );
  readonly offers = signal<WorkspaceOffers | null>(null);
  readonly banners = signal<NonNullable<PromotionData['banners']>>({});

  /** Loads the data, and loads it again after a sign-in or a change of the workspace, the room size or the account. */
  follow(source: WorkspaceSource): void {
    this.source = source;
    this.destroyRef.onDestroy(this.workspacePages.add(this.slug()));
    whenShown(
      () => {
        const capacity = source.capacity?.();
        return capacity === 0
          ? null
          : [this.slug(), capacity, this.users.isAnonymous(), this.otherAccount()];
      },
      () => {
        this.load();
      },
    );
    effect(() => {
      const workspace = source.view();
      if (workspace) {
        const { product, capacity } = source;
        this.shortlist.setEntry({ workspace, product, capacity: capacity?.() }, this.askedAt);
      }
    });
  }

  load(): void {
    const { source } = this;
    const slug = this.slug();
    const details = defer(() => {
      this.askedAt = performance.now();
      return dataOf(source.getDetails());
    });
    this.detailsRequest.send(details, {
      next: (answer) => {
        // If the answer has no distance, keep that of the tapped card.
        const distance = answer.workspace.distance ?? this.workspace()?.distance;
        // An old link may have another slug than the answer. Keep that of the link, because `workspace` looks for it.
        this.answer.set({ ...answer, workspace: { ...answer.workspace, distance, slug } });
        this.trackPageView();
      },
      error: (failure: unknown) => {
        const isReload = this.answer()?.workspace.slug === slug;
        if (failure instanceof Refusal) {
          if (failure.message) {
            void this.global.presentToast(failure.message);
          }
          this.giveUp();
        } else if (!isReload && !(source.view() && isConnectionLost(failure))) {
          this.giveUp();
        }
        this.trackPageView();
      },
    });
    // Remove the old offers, because another member or account may have other ones.
    this.offers.set(null);
    this.offersRequest.send(source.getOffers(), {
      next: (reply) => {
        if (isGoodReply(reply) && reply.data.offers?.length) {
          this.offers.set(reply.data);
        }
      },
    });
    this.bannersRequest.send(
      this.promotions.getPromotionData(
        source.promotionPage,
        PromotionSlotsByPage[source.promotionPage],
        { workspaceSlug: slug },
      ),
      {
        next: (data) => {
          this.banners.set(data?.banners ?? {});
        },
      },
    );
  }

  private trackPageView(): void {
    const { product, capacity, view } = this.source;
    const workspace = this.answer() ? view() : undefined;
    this.analytics.track('WORKSPACE_VIEWED', {
      workspaceSlug: this.slug(),
      workspaceId: workspace?._id,
      isPremier: workspace && String(workspace.isPremier),
      spaceType: workspace?.spaceType,
      product,
      capacity: capacity && String(capacity()),
      areaSlug: workspace?.location,
    });
  }

  private giveUp(): void {
    void this.pages.navigateForward('/tabs/feed');
  }
}
