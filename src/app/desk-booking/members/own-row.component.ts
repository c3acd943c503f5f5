import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
} from '@angular/core';

import { StorageKeys } from '../../core/constants/storage-keys';
import { ThemeColor, UiSize } from '../../core/constants/ui';
import { StorageService } from '../../core/device/storage.service';
import { InputCheckboxComponent } from '../../ui/checkbox/input-checkbox.component';
import { ChosenMembers } from './chosen-members';

const SELFLESS_GUIDE = {
  closedFlag: StorageKeys.selflessGuideClosed,
  title: 'You can now book for others without booking for yourself',
  description: 'Click on the checkbox to remove yourself from the booking',
  overlayOpacity: 0.3,
};

/** The member themself, at the top of a list of people. */
@Component({
  selector: 'app-own-row',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [InputCheckboxComponent],
  template: `
    <app-input-checkbox [config]="box()" (callback)="members.toggle(members.self())">
      <em>{{ members.isSelfBookable() ? 'Self' : 'Already added' }}</em>
    </app-input-checkbox>
  `,
  styles: `
    /* The guide about this row dims everything around it. The padding keeps the text away from the dark edge. */
    :host {
      margin-inline: calc(-1 * var(--app-space-2));
      padding: var(--app-space-3) var(--app-space-2) 0;
    }
    app-input-checkbox {
      padding-bottom: var(--app-space-3);
      border-bottom: 1px solid var(--app-line);
    }
  `,
  styleUrl: './person-row.css',
})
export class OwnRowComponent {
  protected readonly members = inject(ChosenMembers);
  protected readonly box = computed(() => {
    const { _id, name, email, phone } = this.members.self();
    return {
      label: name,
      subLabel: [email, phone].filter(Boolean).join('\n'),
      isChecked: !this.members.isSelfBookable() || this.members.has(_id),
      disabled: !this.members.canChangeSelf(),
      color: ThemeColor.LIGHT_GREY,
      size: UiSize.LARGE,
    };
  });

  constructor() {
    const row = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    const storage = inject(StorageService);
    afterNextRender(() => {
      // The guide is shown only once, so it waits until the member can remove themself from a booking.
      if (this.members.canChangeSelf() && this.members.has(this.members.self()._id)) {
        void import('../../ui/guide/guide-once').then(({ showGuideOnce }) =>
          showGuideOnce(row, storage, SELFLESS_GUIDE),
        );
      }
    });
  }
}
