import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { map } from 'rxjs';

import { LatestRequest } from '../../core/api/latest-request';
import { PagedList } from '../../core/api/paged-list';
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
import { ReferralErrorMessages } from '../referral-error-messages';
import { ReferralCodeShareCardComponent } from './referral-code-share-card.component';
import { ReferralInvitationCardComponent } from './referral-invitation-card.component';

/** Whom the member has invited, and what that has earned. */
@Component({
  selector: 'app-referral-invites-list-detail',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    IconComponent,
    PagedListComponent,
    ReferralCodeShareCardComponent,
    ReferralInvitationCardComponent,
  ],
  template: `
    @if (rewards(); as rewards) {
      <p class="earned">
        You have earned
        <strong>
          <app-icon [src]="icons.BOLT_CIRCLE" aria-hidden="true" />
          {{ rewards.referrerUserRewards.credits.toLocaleString('en-IN') }} credits
        </strong>
      </p>
      <app-referral-code-share-card [referralCode]="rewards.referralCode" />
    } @else if (request.isLoading()) {
      <i style="height: 96px"></i>
      <i style="height: 44px"></i>
    }
    <h2>Invitation History</h2>
    @if (filters().length) {
      <div class="filters">
        <app-icon [src]="icons.FILTER_ICON" aria-hidden="true" />
        @for (filter of filters(); track filter.id) {
          <button type="button" [attr.aria-pressed]="filter.isSelected" (click)="toggle(filter.id)">
            {{ filter.title }}
          </button>
        }
      </div>
    }
    <app-paged-list [list]="invitations" [none]="none()">
      <ng-template #skeleton><i style="height: 120px"></i></ng-template>
      @for (invitation of invitations.items(); track invitation) {
        <app-referral-invitation-card [invitation]="invitation" />
      }
    </app-paged-list>
  `,
  styleUrl: './referral-invites.component.css',
})
export class ReferralInvitesListDetailComponent {
  private readonly referrals = inject(ReferralService);

  protected readonly icons = CommonIconsUrls;
  protected readonly request = new LatestRequest();
  protected readonly rewards = signal<ReferralMeta | null>(null);
  protected readonly filters = signal<readonly ReferralInvitationFilter[]>([]);
  private readonly selectedFilters = signal<readonly string[]>([]);
  protected readonly none = computed(() => ({
    imageUrl: 'assets/images/no-result-found.svg',
    heading: this.selectedFilters().length
      ? ReferralErrorMessages.noResultsWithFilters
      : ReferralErrorMessages.noResults,
  }));
  protected readonly invitations = new PagedList<ReferralInvitation, [readonly string[]]>(
    (pageNo, selectedFilters) =>
      dataOf(
        this.referrals.getReferralInvitationsList({
          pageNo,
          pageLimit: 10,
          selectedFilters: [...selectedFilters],
        }),
      ).pipe(
        map(({ filters, referrals }) => {
          this.filters.set(filters);
          // Only an empty page tells that it was the last.
          return { items: referrals, next: referrals.length > 0 };
        }),
      ),
  );

  constructor() {
    this.request.send(dataOf(this.referrals.getReferralsMetaDetail()), {
      next: (rewards) => {
        this.rewards.set(rewards);
      },
      error: () => undefined,
    });
    this.invitations.load([]);
  }

  protected toggle(id: string): void {
    this.selectedFilters.update((ids) =>
      ids.includes(id) ? ids.filter((other) => other !== id) : [...ids, id],
    );
    this.invitations.load(this.selectedFilters());
  }
}
