import {
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  linkedSignal,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';

import { ProductType } from '../../core/constants/product-type';
import { cityOf } from '../../core/location/city-of';
import type { SelectedLocation } from '../../core/location/location.model';
import { ProductService } from '../../core/location/product.service';
import { SelectedLocationService } from '../../core/location/selected-location.service';
import { UserService } from '../../core/session/user.service';
import { listingPlaceOf } from '../listing-location';
import { MeetingRoomLeadFormComponent } from '../meeting-rooms/meeting-room-lead-form.component';
import MeetingRoomListComponent from './meeting-room-list.page';

/** The Meeting Rooms tab: the rooms of the city, or a form where there are none yet. */
@Component({
  selector: 'app-meeting-room-hoc',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [MeetingRoomLeadFormComponent, MeetingRoomListComponent],
  template: `
    @if (showsList()) {
      <app-meeting-room-list />
    } @else {
      @defer (on immediate) {
        <!-- A member who signs in after another one gets a new form, without what the other has typed. -->
        @for (member of [otherMemberId()]; track member) {
          <app-meeting-room-lead-form />
        }
      }
    }
  `,
  styles: `
    app-meeting-room-list {
      display: contents;
    }
  `,
})
export default class MeetingRoomHocComponent {
  private readonly list = viewChild<unknown, ElementRef<HTMLElement>>(MeetingRoomListComponent, {
    read: ElementRef,
  });
  private readonly offered = inject(ProductService).supported;
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);
  private readonly location = inject(SelectedLocationService).selected;
  protected readonly otherMemberId = inject(UserService).otherMemberId;
  private readonly isShown = signal(false);
  /** The city of the request form that the tab showed when the member left. Undefined if it showed the list. */
  private leftCity?: string;
  /** Whether to show the list. Also true while the city's products are unknown, because the list can show an error. */
  private readonly isSupported = computed(
    () =>
      !this.offered().length || this.offered().some(({ key }) => key === ProductType.MEETING_ROOM),
  );
  /** Stays the same under another page: a new list would read the city from an address that is no longer true. */
  protected readonly showsList = linkedSignal<boolean, boolean>({
    source: () => this.isSupported(),
    computation: (isSupported, before) => (this.isShown() || !before ? isSupported : before.value),
  });

  constructor() {
    inject(SelectedLocationService)
      .getSelectedLocation()
      .pipe(takeUntilDestroyed())
      .subscribe((location) => {
        if (location && this.isShown() && !this.isSupported()) {
          this.goTo(location);
        }
      });
  }

  ionViewWillEnter(): void {
    this.isShown.set(true);
    const location = this.location();
    const { citySlug } = this.router.parseUrl(this.router.url).queryParams;
    // Whether the address still contains the city of the form, and not another city from a link.
    const isAddressOfForm = this.leftCity && this.leftCity === citySlug;
    if (location && (!this.isSupported() || isAddressOfForm)) {
      this.goTo(location);
    }
    this.passOn('ionViewWillEnter');
  }

  ionViewWillLeave(): void {
    // After two quick Backs, the tab leaves without having entered. `leftCity` then still describes the address.
    if (this.isShown()) {
      this.isShown.set(false);
      const location = this.location();
      this.leftCity = location && !this.isSupported() ? cityOf(location).slug : undefined;
    }
    this.passOn('ionViewWillLeave');
  }

  /** Writes the selected place into the address, because the list that replaces the form reads it there. */
  private goTo(location: SelectedLocation): void {
    const { citySlug, regionSlug } = listingPlaceOf(location);
    void this.router.navigate([], {
      relativeTo: this.route,
      queryParams: { citySlug, regionSlug },
      replaceUrl: true,
    });
  }

  /** Sends the event on to the list, because Ionic sends it only to the page of the tab. */
  private passOn(event: 'ionViewWillEnter' | 'ionViewWillLeave'): void {
    this.list()?.nativeElement.dispatchEvent(new CustomEvent(event));
  }
}
