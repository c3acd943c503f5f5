import {
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';

import { ProductType } from '../../core/constants/product-type';
import { ProductService } from '../../core/location/product.service';
import { SelectedLocationService } from '../../core/location/selected-location.service';
import { listingPlaceOf } from '../listing-location';
import { MeetingRoomLeadFormComponent } from '../meeting-rooms/meeting-room-lead-form.component';
import MeetingRoomListComponent from './meeting-room-list.page';

/** The Meeting Rooms tab: the rooms of the city, or a form where there are none yet. */
@Component({
  selector: 'app-meeting-room-hoc',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [MeetingRoomLeadFormComponent, MeetingRoomListComponent],
  template: `
    @if (isSupported()) {
      <app-meeting-room-list />
    } @else {
      @defer (on immediate) {
        <app-meeting-room-lead-form />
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
  private isShown = true;
  /** While that is not known the listing stands in, and tells what went wrong. */
  protected readonly isSupported = computed(
    () =>
      !this.offered().length || this.offered().some(({ key }) => key === ProductType.MEETING_ROOM),
  );

  constructor() {
    const router = inject(Router);
    const route = inject(ActivatedRoute);
    inject(SelectedLocationService)
      .getSelectedLocation()
      .pipe(takeUntilDestroyed())
      .subscribe((location) => {
        // The list that takes the place of the form goes by the address.
        if (location && this.isShown && !this.isSupported()) {
          const { citySlug, regionSlug } = listingPlaceOf(location);
          void router.navigate([], { relativeTo: route, queryParams: { citySlug, regionSlug } });
        }
      });
  }

  ionViewWillEnter(): void {
    this.isShown = true;
    this.passOn('ionViewWillEnter');
  }

  ionViewWillLeave(): void {
    this.isShown = false;
    this.passOn('ionViewWillLeave');
  }

  /** The list is entered and left together with its tab. */
  private passOn(event: 'ionViewWillEnter' | 'ionViewWillLeave'): void {
    this.list()?.nativeElement.dispatchEvent(new CustomEvent(event));
  }
}
