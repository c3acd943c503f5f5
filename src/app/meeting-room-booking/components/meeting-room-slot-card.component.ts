import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  type ElementRef,
  input,
  linkedSignal,
  output,
  viewChild,
} from '@angular/core';

import { MeetingRoomSlotStatus } from '../../catalogue/meeting-room-booking';
import type { MeetingRoomInventory } from '../../catalogue/workspace.model';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import { DOUBLE_TAP_TIME } from '../../core/constants/double-tap';
import { formatTime } from '../../core/time/date-format';
import { IconComponent } from '../../ui/icon/icon.component';
import type { MeetingRoomSlotCardConfig, MeetingRoomSlotSelection } from '../room-choice';
import { disabledInventoryReasonOf, isSoldOut } from '../room-list';
import { createSlots, type MeetingRoomSlotSegment, tapSlot } from '../slot-grid';
import { EquipmentChipsComponent } from './equipment-chips.component';

const SHOWN_EQUIPMENTS = 3;

/** Shows a room and its slots for one day. The page keeps the member's selection. */
@Component({
  selector: 'app-meeting-room-slot-card',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [EquipmentChipsComponent, IconComponent],
  templateUrl: './meeting-room-slot-card.component.html',
  styleUrl: './meeting-room-slot-card.component.css',
})
export class MeetingRoomSlotCardComponent {
  readonly config = input.required<MeetingRoomSlotCardConfig>();
  readonly slotSelectedEvent = output<MeetingRoomSlotSelection>();
  readonly slotDeselectedEvent = output();
  readonly showAllEquipmentsEvent = output<MeetingRoomInventory>();

  private readonly strip = viewChild<ElementRef<HTMLElement>>('strip');

  protected readonly icons = CommonIconsUrls;
  protected readonly statuses = MeetingRoomSlotStatus;
  protected readonly shownEquipments = SHOWN_EQUIPMENTS;
  protected readonly room = computed(() => this.config().meetingRoomInventory);
  protected readonly moreEquipmentCount = computed(() => {
    const { equipments = [], unavailableEquipments = [] } = this.room();
    return Math.max(0, equipments.length + unavailableEquipments.length - SHOWN_EQUIPMENTS);
  });
  protected readonly disabledInventoryReason = computed(() =>
    disabledInventoryReasonOf(this.room()),
  );
  protected readonly slots = computed(() =>
    createSlots(this.config().day, this.config().selectedWorkHour),
  );
  /** Why the slot that the member tapped last cannot be selected. */
  protected readonly refusal = linkedSignal({ source: this.config, computation: () => '' });
  private lastTap = { startTime: -1, at: 0 };

  constructor() {
    // Scroll to the selected slot, or else to the first free one, because it may be out of sight.
    afterNextRender(() => {
      const strip = this.strip()?.nativeElement;
      const cells = [...(strip?.children ?? [])] as HTMLElement[];
      const [first] = ['.selected', '.available'].flatMap(
        (status) => cells.find((cell) => cell.querySelector(status)) ?? [],
      );
      strip?.scrollTo({ left: (first?.offsetLeft ?? 0) - (cells[0]?.offsetLeft ?? 0) });
    });
  }

  protected nameOf({ startTime, endTime, status, isNext }: MeetingRoomSlotSegment): string {
    const time = `${formatTime(startTime)} - ${formatTime(endTime)}`;
    if (isNext) {
      return `${time}, stay longer`;
    }
    return status === MeetingRoomSlotStatus.UNAVAILABLE ? `${time}, unavailable` : time;
  }

  protected handleSlotClick(segment: MeetingRoomSlotSegment): void {
    // Ignore the second tap of a double tap, because it would change the selection again.
    const { startTime, at } = this.lastTap;
    this.lastTap = { startTime: segment.startTime, at: Date.now() };
    if (startTime === segment.startTime && Date.now() - at < DOUBLE_TAP_TIME) {
      return;
    }
    const { day, selectedWorkHour } = this.config();
    const tap = tapSlot(day, selectedWorkHour, segment);
    if ('refusal' in tap) {
      this.refusal.set(tap.refusal);
    } else if (tap.slot) {
      this.slotSelectedEvent.emit({ room: this.room(), slot: tap.slot });
    } else {
      this.slotDeselectedEvent.emit();
    }
  }

  protected showAllEquipments(): void {
    if (!isSoldOut(this.room())) {
      this.showAllEquipmentsEvent.emit(this.room());
    }
  }
}
