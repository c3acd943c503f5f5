import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';

import type { MeetingRoomInventory } from '../../catalogue/workspace.model';
import { ButtonComponent } from '../../ui/button/button.component';
import { getFooterButtonConfig } from '../../ui/footer/footer-button-config';
import { SheetComponent } from '../../ui/sheet/sheet.component';
import { EquipmentChipsComponent } from './equipment-chips.component';

export interface MeetingRoomEquipmentsModalConfig {
  meetingRoomInventory: MeetingRoomInventory;
}

/** Lists all equipment that a room has or lacks. */
@Component({
  selector: 'app-meeting-room-equipments-modal',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ButtonComponent, EquipmentChipsComponent, SheetComponent],
  template: `
    @let room = config().meetingRoomInventory;
    <app-sheet
      #sheet
      [heading]="(room.roomName ?? '') + ' Equipments'"
      (closed)="modalDismissEvent.emit()"
    >
      <app-equipment-chips [room]="room" />
      <app-button sheetFooter [field]="button" (btnClick)="sheet.close()" />
    </app-sheet>
  `,
})
export class MeetingRoomEquipmentsModalComponent {
  readonly config = input.required<MeetingRoomEquipmentsModalConfig>();
  readonly modalDismissEvent = output();

  protected readonly button = getFooterButtonConfig({ label: 'Got it!' });
}
