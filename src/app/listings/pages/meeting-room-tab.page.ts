import { ChangeDetectionStrategy, Component, ElementRef, inject, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { map } from 'rxjs';

import { ProductType } from '../../core/constants/product-type';
import { ProductService } from '../../core/location/product.service';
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
  /** While that is not known the listing stands in, and tells what went wrong. */
  protected readonly isSupported = toSignal(
    inject(ProductService)
      .getSupportedProducts()
      .pipe(
        map(
          (products) =>
            !products.length || products.some(({ key }) => key === ProductType.MEETING_ROOM),
        ),
      ),
    { initialValue: true },
  );

  ionViewWillEnter(): void {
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
