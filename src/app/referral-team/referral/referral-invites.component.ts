/*
 * Shows the credits that the member has earned and the history of invited friends, from two
 * separate requests that start together. The rewards go through a LatestRequest into a signal, and
 * the invitations come page by page through a PagedList that calls getPage. A tap on a filter
 * changes the selected ids and loads the list anew. Each reply to that load also refreshes the
 * filter buttons and may bring a message that takes the place of the list. If the rewards fail,
 * the template shows the retry overlay instead of everything else, the list included.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { map, type Observable, tap } from 'rxjs';

import { LatestRequest } from '../../core/api/latest-request';
import { type ListPage, PagedList } from '../../core/api/paged-list';
import { dataOf } from '../../core/api/reply';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import type {
  ReferralInvitation,
  ReferralInvitationFilter,
  ReferralMeta,
} from '../../core/referral/referral.model';
import { ReferralService } from '../../core/referral/referral.service';
import { IconComponent } from '../../ui/icon/icon.component';
import { PagedListComponent } from '../../ui/paged-list/paged-list.component';
import { RefreshOverlayComponent } from '../../ui/refresh-overlay/refresh-overlay.component';
import { ReferralErrorMessages } from '../referral-messages';
import { ReferralCodeShareCardComponent } from './referral-code-share-card.component';
import { ReferralInvitationCardComponent } from './referral-invitation-card.component';

/** Lists the friends whom the member has invited, and shows the credits earned. */
@Component({
  selector: 'app-referral-invites-list-detail',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    IconComponent,
    PagedListComponent,
    ReferralCodeShareCardComponent,
    ReferralInvitationCardComponent,
    RefreshOverlayComponent,
  ],
  template: `
    @if (request.failure(); as failure) {
      <app-refresh-overlay
        [statusCode]="failure.status"
        [reason]="failure.reason"
        [isFullPage]="true"
        (retry)="retry()"
      />
    } @else {
      @if (rewards(); as rewards) {
        <p class="earned">
          Rewards Earned
          <strong>
            <app-icon [src]="icons.BOLT_CIRCLE" aria-hidden="true" />
            {{ (rewards.referrerUserRewards?.credits ?? 0).toLocaleString('en-US') }} credits
          </strong>
          <app-icon class="gift" [src]="icons.GIFT" aria-hidden="true" />
        </p>
        <app-referral-code-share-card [referralCode]="rewards.referralCode" />
      } @else {
        <div class="skeleton">
          <i style="height: 96px"></i>
          <i style="height: 44px"></i>
        </div>
      }
      <h2>Invitation History</h2>
      @if (filters().length) {
        <div class="filters">
          <app-icon [src]="icons.FILTER_ICON" aria-hidden="true" />
          @for (filter of filters(); track filter.id) {
            <button
              type="button"
              [attr.aria-pressed]="filter.isSelected"
              (click)="toggle(filter.id)"
            >
              {{ filter.title }}
            </button>
          }
        </div>
      }
      @if (notice(); as notice) {
        <p>{{ notice }}</p>
      } @else {
        <app-paged-list [list]="invitations" [emptyState]="noInvitations()">
          <ng-template #skeleton><i class="skeleton" style="height: 120px"></i></ng-template>
          @for (invitation of invitations.items(); track invitation) {
            <app-referral-invitation-card [invitation]="invitation" />
          }
        </app-paged-list>
      }
    }
  `,
  styleUrl: './referral-invites.component.css',
})
export class ReferralInvitesListDetailComponent {
  private readonly referrals = inject(ReferralService);
  /**
   * Carries the rewards only. Its failure hides the whole component behind the overlay, while the
   * invitations keep a failure state of their own.
   */
  protected readonly request = new LatestRequest();

  protected readonly icons = CommonIconsUrls;
  protected readonly rewards = signal<ReferralMeta | null>(null);
  protected readonly filters = signal<readonly ReferralInvitationFilter[]>([]);
  /** A message from the server, shown in place of the list. */
  protected readonly notice = signal('');
  /**
   * These ids are what the server is asked for. The isSelected marks in filters only drive the
   * buttons, so toggle has to change both.
   */
  private readonly selectedFilters = signal<readonly string[]>([]);
  /**
   * Depends on selectedFilters, so an empty history and a filter choice without matches get
   * different headings.
   */
  protected readonly noInvitations = computed(() => ({
    imageUrl: 'assets/images/no-result-found.svg',
    heading: this.selectedFilters().length
      ? ReferralErrorMessages.noResultsWithFilters
      : ReferralErrorMessages.noResults,
  }));
  /**
   * The tuple type holds the arguments of load, which reach getPage after the page number.
   */
  protected readonly invitations = new PagedList<ReferralInvitation, [readonly string[]]>(
    (pageNo, selectedFilters) => this.getPage(pageNo, selectedFilters),
    // Two friends may have equal records, but both must be listed.
    { keyOf: (invitation) => invitation },
  );

  constructor() {
    // Field initialisers have run by now, which matters because the replies write to the rewards,
    // filters and notice signals.
    this.request.send(dataOf(this.referrals.getReferralsMetaDetail()), {
      next: (rewards) => {
        this.rewards.set(rewards);
      },
    });
    this.invitations.load([]);
  }

  protected retry(): void {
    // The overlay also covers the list, so one tap has to serve both requests. The invitations are
    // asked for again only if they failed too; otherwise the loaded items stay as they are.
    this.request.retry();
    if (this.invitations.failure()) {
      this.invitations.loadMore();
    }
  }

  protected toggle(id: string): void {
    // Builds a new array each time, since a signal does not notify its readers when it gets the
    // same reference back. With ['a'] selected, a tap on 'b' gives ['a', 'b'], and a further tap
    // on 'a' gives ['b'].
    this.selectedFilters.update((ids) =>
      ids.includes(id) ? ids.filter((other) => other !== id) : [...ids, id],
    );
    // Mark the filter at once: on a slow network, the member might tap it again and so take it back.
    this.filters.update((filters) =>
      filters.map((one) => (one.id === id ? { ...one, isSelected: !one.isSelected } : one)),
    );
    // While a notice is set, the template leaves out the list. Clearing it brings the list back
    // during the new load, instead of a message that belonged to the earlier filters.
    this.notice.set('');
    this.invitations.load(this.selectedFilters());
  }

  private getPage(
    pageNo: number,
    selectedFilters: readonly string[],
  ): Observable<ListPage<ReferralInvitation>> {
    const query = { pageNo, pageLimit: 10, selectedFilters: [...selectedFilters] };
    // The message is read from the whole reply, before dataOf narrows it to the data. Only a
    // successful reply with a reason sets it; any other reply that arrives here clears it.
    const reply = this.referrals.getReferralInvitationsList(query).pipe(
      tap(({ success, reason }) => {
        this.notice.set((success && reason) || '');
      }),
    );
    // A short page does not end the list. With 23 invitations in pages of 10, the replies hold 10,
    // 10, 3 and 0 items, and next turns false only at the fourth.
    return dataOf(reply).pipe(
      map(({ filters, referrals }) => {
        // The server's filters replace the marks that toggle flipped in advance. If the reply has
        // none, the row of buttons disappears.
        this.filters.set(filters ?? []);
        // The server does not say which page is the last one, so the list ends with the first empty page.
        return { items: referrals ?? [], next: Boolean(referrals?.length) };
      }),
    );
  }
}
