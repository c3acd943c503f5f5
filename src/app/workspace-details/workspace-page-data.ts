import { computed, DestroyRef, inject, Injectable, type Signal, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { defer, distinctUntilChanged, filter, type Observable, skip } from 'rxjs';

import type { WorkspaceDetails, WorkspaceOffers } from '../catalogue/workspace-replies.model';
import type { Workspace } from '../catalogue/workspace.model';
import type { ApiResponse } from '../core/api/api-response.model';
import { LatestRequest } from '../core/api/latest-request';
import { dataOf, isGoodReply, Refusal } from '../core/api/reply';
import { whenShown } from '../core/api/when-shown';
import { GlobalService } from '../core/common/global.service';
import { isConnectionLost } from '../core/errors/connection-lost';
import { UserService } from '../core/session/user.service';
import { PromotionSlotsByPage } from '../ui/promotion/promotion-page';
import { type PromotionData, PromotionService } from '../ui/promotion/promotion.service';
import { WorkspacePages } from './workspace-pages';

/** How one product finds the workspace of its page. */
export interface WorkspaceSource {
  slug: Signal<string>;
  /** What the page shows, be it only what a card knew. */
  workspace: Signal<Workspace | undefined>;
  /** Whatever else asks for the workspace anew when it changes; undefined while the member has to choose first. */
  choice: Signal<unknown>;
  promotionPage: keyof typeof PromotionSlotsByPage;
  getDetails: () => Observable<ApiResponse<WorkspaceDetails>>;
  getOffers: () => Observable<ApiResponse<WorkspaceOffers>>;
  /** After each answer to `getDetails`, good or bad. */
  onAnswer: () => void;
}

/** What the server says of the workspace on a page, for desks and meeting rooms alike. */
@Injectable()
export class WorkspacePageData {
  private readonly promotions = inject(PromotionService);
  private readonly global = inject(GlobalService);
  private readonly pages = inject(NavController);
  private readonly workspacePages = inject(WorkspacePages);
  private readonly destroyRef = inject(DestroyRef);

  private source!: WorkspaceSource;
  private isShown: Signal<boolean> = signal(true);
  /** The member's first account is no change. */
  private readonly otherAccount = toSignal(
    inject(UserService).getDefaultAccount().pipe(filter(Boolean), distinctUntilChanged(), skip(1)),
  );
  private readonly detailsRequest = new LatestRequest();
  private readonly offersRequest = new LatestRequest();
  private readonly bannersRequest = new LatestRequest();

  private readonly answer = signal<WorkspaceDetails | null>(null);
  /** What the tapped card knew. */
  private readonly known = inject(Router).currentNavigation()?.extras.state?.['workspace'] as
    Workspace | undefined;

  readonly isLoading = this.detailsRequest.isLoading;
  /** The latest answer never came. What was known stays, but its price may be that of another member. */
  readonly hasFailed = computed(() => this.detailsRequest.failure() !== null);
  readonly isAnswered = computed(() => !this.isLoading() && !this.hasFailed());
  /** Whether this member may book; undefined until the server has spoken. */
  readonly bookability = computed(() =>
    this.isAnswered() ? this.answer()?.workspaceBookability : undefined,
  );
  /** When the details were asked for. */
  askedAt = 0;
  readonly details = this.answer.asReadonly();
  readonly offers = signal<WorkspaceOffers | null>(null);
  readonly banners = signal<NonNullable<PromotionData['banners']>>({});

  /** Loads now, and again after a change: at once, or when the member comes back to the page. */
  follow(source: WorkspaceSource): void {
    this.source = source;
    this.destroyRef.onDestroy(this.workspacePages.add(source.slug()));
    this.isShown = whenShown(
      () => {
        const choice = source.choice();
        return choice === undefined ? null : [source.slug(), choice, this.otherAccount()];
      },
      () => {
        this.load();
      },
    );
  }

  /** Until the first answer the card's record stands in. */
  getWorkspace(slug: string): Workspace | undefined {
    return [this.answer()?.workspace, this.known].find(
      (workspace) => workspace && (!workspace.slug || workspace.slug === slug),
    );
  }

  load(): void {
    const { source } = this;
    const slug = source.slug();
    const details = defer(() => {
      this.askedAt = Date.now();
      return dataOf(source.getDetails());
    });
    this.detailsRequest.send(details, {
      next: (answer) => {
        this.answer.set(answer);
        source.onAnswer();
      },
      error: (failure: unknown) => {
        const isReload = this.answer()?.workspace.slug === slug;
        if (failure instanceof Refusal) {
          if (failure.message) {
            void this.global.presentToast(failure.message);
          }
          this.giveUp();
        } else if (!isReload && !(source.workspace() && isConnectionLost(failure))) {
          this.giveUp();
        }
        source.onAnswer();
      },
    });
    // Another member or account may have others, or none.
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

  /** Never from under another page. */
  private giveUp(): void {
    if (this.isShown()) {
      void this.pages.navigateForward('/tabs/feed');
    }
  }
}
