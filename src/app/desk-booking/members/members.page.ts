import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';

import { AnalyticsService } from '../../core/analytics/analytics.service';
import { ProductType } from '../../core/constants/product-type';
import { CorporateMemberTab } from '../../reservations/desks/desk-prebooking.model';
import { PageComponent } from '../../ui/page/page.component';
import { TabsComponent } from '../../ui/tab-strip/tabs.component';
import { ChosenMembers } from './chosen-members';
import { CorporateColleagueTableComponent } from './colleagues.component';
import { BookingMembersInfoFooterComponent } from './members-footer.component';
import { SavedGuestsComponent } from './saved-guests.component';

/** Lets the member choose who gets a desk: their guests, or colleagues and guests of their team. */
@Component({
  selector: 'app-add-booking-member',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    BookingMembersInfoFooterComponent,
    CorporateColleagueTableComponent,
    PageComponent,
    SavedGuestsComponent,
    TabsComponent,
  ],
  providers: [ChosenMembers],
  template: `
    <app-page class="white" heading="Members">
      <div class="body">
        <p>You can add multiple members in this booking</p>
        @if (isTeam) {
          <app-tabs [tabsData]="tabs()" (selectedTab)="tab.set($event)" />
        }
        @if (!members.prebookingId()) {
          <div class="skeleton"><i></i><i></i><i></i><i></i></div>
        } @else if (tab() === colleagues) {
          <app-corporate-colleague-table />
        } @else {
          <app-saved-guests />
        }
      </div>
      @if (members.isReady()) {
        <app-booking-members-info-footer footer />
      }
    </app-page>
  `,
  styles: `
    .body {
      --tabs-height: 3rem;
      padding: 0 var(--app-space-4) var(--app-space-6);
    }
    /* Stays at the top while the list scrolls. */
    app-tabs {
      position: sticky;
      z-index: 2;
      top: 0;
      height: var(--tabs-height);
      background: var(--app-card);
      margin-bottom: var(--app-space-4);
    }
  `,
  styleUrl: './people.css',
})
export default class AddBookingMemberComponent {
  protected readonly members = inject(ChosenMembers);

  protected readonly isTeam = this.members.account === ProductType.CORPORATE;
  protected readonly colleagues = CorporateMemberTab.COLLEAGUE_LIST;
  protected readonly tab = signal<CorporateMemberTab>(
    this.isTeam ? CorporateMemberTab.COLLEAGUE_LIST : CorporateMemberTab.EXTERNAL_GUEST_LIST,
  );
  protected readonly tabs = computed(() =>
    [
      { value: CorporateMemberTab.COLLEAGUE_LIST, label: 'Colleagues' },
      { value: CorporateMemberTab.EXTERNAL_GUEST_LIST, label: 'External Guests' },
    ].map((tab) => ({ ...tab, selected: tab.value === this.tab() })),
  );

  constructor() {
    this.members.load();
    if (this.members.editedPrebookingId) {
      inject(AnalyticsService).track('BOOKING_MEMBER_PAGE_VIEWED', {
        product: ProductType.INDIVIDUAL,
        deskPrebookingId: this.members.editedPrebookingId,
      });
    }
  }
}
