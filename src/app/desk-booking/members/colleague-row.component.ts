import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';

import { ThemeColor, UiSize } from '../../core/constants/ui';
import { parseCorporateColleagues } from '../../reservations/desks/desk-booking-parser';
import type { Colleague } from '../../reservations/desks/desk-prebooking.model';
import { InputCheckboxComponent } from '../../ui/checkbox/input-checkbox.component';
import { ChosenMembers } from './chosen-members';

/** Shows a colleague with a checkbox, and the reason if they cannot be added. */
@Component({
  selector: 'app-colleague-row',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [InputCheckboxComponent],
  template: `
    <app-input-checkbox [config]="box()" (callback)="chosen.emit()">
      @if (row()?.ineligibleLabel; as reason) {
        <em>{{ reason }}</em>
      }
    </app-input-checkbox>
  `,
  styleUrl: './person-row.css',
})
export class ColleagueRowComponent {
  readonly colleague = input.required<Colleague>();
  readonly chosen = output();

  private readonly members = inject(ChosenMembers);
  protected readonly row = computed(
    () => parseCorporateColleagues([this.colleague()], this.members.selection())[0],
  );
  protected readonly box = computed(() => ({
    ...this.row()?.checkboxConfig,
    label: this.colleague().name,
    subLabel: this.colleague().email,
    color: ThemeColor.LIGHT_GREY,
    size: UiSize.LARGE,
  }));
}
