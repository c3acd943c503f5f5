import {
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  viewChild,
} from '@angular/core';

import { ProductType } from '../../core/constants/product-type';
import { cityOf } from '../../core/location/city-of';
import { ProductService } from '../../core/location/product.service';
import { SelectedLocationService } from '../../core/location/selected-location.service';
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
  private readonly products = inject(ProductService);
  private readonly offered = this.products.supported;
  private readonly location = inject(SelectedLocationService).selected;
  /** While that is not known the listing stands in, and tells what went wrong. */
  protected readonly isSupported = computed(
    () =>
      !this.offered().length || this.offered().some(({ key }) => key === ProductType.MEETING_ROOM),
  );

  ionViewWillEnter(): void {
    const location = this.location();
    if (location && !this.offered().length) {
      this.products.updateSupportedProducts(cityOf(location).slug).subscribe();
    }
    this.passOn('ionViewWillEnter');
  }

  ionViewWillLeave(): void {
    this.passOn('ionViewWillLeave');
  }

  /** The list is entered and left together with its tab. */
  private passOn(event: 'ionViewWillEnter' | 'ionViewWillLeave'): void {
    this.list()?.nativeElement.dispatchEvent(new CustomEvent(event));
  }
}
