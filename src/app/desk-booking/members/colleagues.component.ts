import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { map, of } from 'rxjs';

import { PagedList } from '../../core/api/paged-list';
import { dataOf } from '../../core/api/reply';
import { TypeaheadTheme } from '../../core/errors/api-error.model';
import { BookingMemberType } from '../../reservations/booking-member-type';
import type { Colleague } from '../../reservations/desks/desk-prebooking.model';
import { TavloReservationService } from '../../reservations/desks/tavlo-reservation.service';
import {
  GuestErrorMessages,
  MemberTabInfoMessages,
} from '../../reservations/guests/guest-messages';
import { PagedListComponent } from '../../ui/paged-list/paged-list.component';
import { TypeaheadComponent } from '../../ui/search-bar/typeahead.component';
import { ChosenMembers } from './chosen-members';
import { ColleagueRowComponent } from './colleague-row.component';
import { OwnRowComponent } from './own-row.component';

/** Lets the member search for colleagues of the team, and tick them. */
@Component({
  selector: 'app-corporate-colleague-table',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ColleagueRowComponent, OwnRowComponent, PagedListComponent, TypeaheadComponent],
  template: `
    <p>{{ info }}</p>
    <app-typeahead
      [config]="search"
      (searchSubmitCallback)="show($event.searchString)"
      (searchQueryBelowThreshold)="show('')"
    />
    @if (members.isReady()) {
      <p class="counts" role="status">
        @if (counts(); as counts) {
          <span>
            <span [class.only-said]="!counts.found">Showing {{ counts.found }} result(s)</span>
          </span>
          <span>Total: {{ counts.total }} Colleagues</span>
        }
      </p>
      <app-paged-list [list]="list" [emptyState]="noColleagues()" [problem]="problem">
        <ng-template #skeleton><i class="skeleton"></i></ng-template>
        @if (!searchText() && list.items().length) {
          <app-own-row />
        }
        @for (colleague of list.items(); track colleague._id) {
          <app-colleague-row [colleague]="colleague" (chosen)="toggle(colleague)" />
        }
      </app-paged-list>
    } @else {
      <div class="skeleton"><i></i><i></i><i></i><i></i></div>
    }
  `,
  styles: `
    /* The member's own row stays below the tabs while the list scrolls. */
    app-own-row {
      position: sticky;
      z-index: 1;
      top: var(--tabs-height);
      scroll-margin-top: var(--tabs-height);
      background: var(--app-card);
    }
    /* If there is little height, as with large text, the row scrolls, too. Otherwise it would cover the colleagues. */
    @container (height < 20rem) {
      app-own-row {
        position: static;
      }
    }
  `,
  styleUrl: './people.css',
})
export class CorporateColleagueTableComponent {
  private readonly desks = inject(TavloReservationService);
  protected readonly members = inject(ChosenMembers);

  protected readonly info = MemberTabInfoMessages.colleagueTabInfo;
  protected readonly problem = GuestErrorMessages.colleagueListFetch;
  protected readonly searchText = signal('');
  protected readonly counts = signal<{ found: number; total: number } | null>(null);
  protected readonly search = {
    placeholder: 'Search by name or email id',
    debounce: 750,
    minLengthForSearch: 3,
    // Only passes the text on, because `list` loads the colleagues.
    getDataAsObservable: (text: string) => of([text]),
    autoFocus: false,
    showClearButton: 'never' as const,
    theme: TypeaheadTheme.LIGHT,
  };
  protected readonly noColleagues = computed(() => ({
    imageUrl: 'assets/images/no-result-found.svg',
    heading: this.searchText()
      ? `No result(s) found for “${this.searchText()}”.`
      : GuestErrorMessages.colleagueNullState,
  }));
  protected readonly list = new PagedList((pageNo, searchString: string) =>
    dataOf(
      this.desks.getColleaguesForDeskBooking(this.members.prebookingId(), {
        searchString,
        pageNo,
        pageLimit: 10,
      }),
    ).pipe(
      map(({ colleagues = [], totalColleagueCount, paginationParam, guestReservation }) => {
        this.counts.set({ found: paginationParam?.count ?? 0, total: totalColleagueCount ?? 0 });
        this.members.maxGuestSelectionCount.set(guestReservation?.maxGuestSelectionCount);
        return { items: colleagues, next: !!paginationParam?.next };
      }),
    ),
  );

  constructor() {
    this.list.load('');
  }

  protected show(text: string): void {
    if (text !== this.searchText()) {
      this.searchText.set(text);
      this.counts.set(null);
      this.list.load(text);
    }
  }

  protected toggle(colleague: Colleague): void {
    this.members.toggle({ ...colleague, type: BookingMemberType.COLLEAGUE });
  }
}
