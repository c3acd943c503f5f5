import { computed, signal } from '@angular/core';

import type { MeetingRoomInventory } from '../catalogue/workspace.model';
import { type DateValue, formatDate, formatTime } from '../core/time/date-format';
import { workspaceTime } from '../core/time/workspace-time';
import type {
  MeetingRoomBookingData,
  ReservationSlot,
} from '../reservations/meeting-rooms/meeting-room-reservation.model';
import { slotLabel } from '../reservations/meeting-rooms/slot-label';
import type { WorkspaceReserveButtonConfig } from '../workspace-details/components/workspace-reserve-button.component';
import { disabledInventoryReasonOf, type RoomList, roomListOf } from './room-list';
import { isFree, type RoomDay, type SlotTimeRange } from './slot-grid';

export interface MeetingRoomSlotSelection {
  room: MeetingRoomInventory;
  slot: SlotTimeRange;
}

export interface MeetingRoomSlotCardConfig {
  meetingRoomInventory: MeetingRoomInventory;
  day: RoomDay;
  /** The time that the member has chosen in this room, or null. */
  selectedWorkHour: SlotTimeRange | null;
  /** Says what is selected in this room. Empty for all rooms except the one that the member has used last. */
  news: string;
}

/** What the member is about to book. */
interface RoomSummary {
  room: MeetingRoomInventory;
  slot: ReservationSlot;
  dateLabel: string;
  timeLabel: string;
}

/** The rooms of one day, and what the member has chosen from them. */
export class RoomChoice {
  private readonly shown = signal<RoomList | null>(null);
  readonly list = this.shown.asReadonly();
  private readonly rooms = computed(() => this.list()?.rooms ?? []);
  private readonly dateLabel = signal('');
  /** `slot` is null after the member has removed the selection. */
  private readonly chosen = signal<{
    room: MeetingRoomInventory;
    slot: SlotTimeRange | null;
  } | null>(null);

  /** Null when nothing is chosen, or when the chosen time is no longer free. */
  readonly selection = computed<RoomSummary | null>(() => {
    const chosen = this.chosen();
    const open = this.rooms().find(({ room }) => room._id === chosen?.room._id);
    const isOpen = open && !disabledInventoryReasonOf(open.room);
    if (!chosen?.slot || !isOpen || !isFree(open.day, chosen.slot)) {
      return null;
    }
    const { startTime, endTime } = chosen.slot;
    const slot = { startTimeInMinutes: startTime, endTimeInMinutes: endTime };
    return { room: open.room, slot, dateLabel: this.dateLabel(), timeLabel: slotLabel(slot) };
  });
  readonly cards = computed<MeetingRoomSlotCardConfig[]>(() => {
    const chosen = this.chosen();
    const slot = this.selection() && chosen ? chosen.slot : null;
    const news = slot
      ? `${formatTime(slot.startTime)} to ${formatTime(slot.endTime)} selected`
      : 'Nothing selected';
    return this.rooms().map(({ room, day }) => {
      const isChosen = room._id === chosen?.room._id;
      return {
        meetingRoomInventory: room,
        day,
        selectedWorkHour: isChosen ? slot : null,
        news: isChosen ? news : '',
      };
    });
  });
  /** The price of the chosen time. Without a choice, the hourly price of the first room. Other rooms may cost more. */
  readonly price = computed<Omit<WorkspaceReserveButtonConfig, 'buttonLabel' | 'showLoader'>>(
    () => {
      const { room = this.rooms()[0]?.room, slot } = this.selection() ?? {};
      const hours = slot ? (slot.endTimeInMinutes - slot.startTimeInMinutes) / 60 : 1;
      const times = (price?: number) => price && price * hours;
      return {
        credits: times(room?.pricePerHour),
        rackCredits: times(room?.rackPricePerHour),
        offerTag: room?.offerTag,
        pricingLabel: slot ? 'Price' : 'Price per hour',
        disabled: !slot,
      };
    },
  );

  /** Shows the rooms of a day. The selection stays while it is free, but never moves to another day. */
  show(data: MeetingRoomBookingData, date: DateValue, now = workspaceTime()): void {
    const day = workspaceTime(date);
    const dateLabel = formatDate(day, 'DD MMM YYYY');
    if (dateLabel !== this.dateLabel()) {
      this.forget();
    }
    this.shown.set(roomListOf(data, day, now));
    this.dateLabel.set(dateLabel);
  }

  select(selection: MeetingRoomSlotSelection): void {
    this.chosen.set(selection);
  }

  removeSlot(): void {
    this.chosen.update((chosen) => chosen && { ...chosen, slot: null });
  }

  /** Forgets the selection without a message, because the day or the account has changed. */
  forget(): void {
    this.chosen.set(null);
  }
}
