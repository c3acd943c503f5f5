import { computed, signal } from '@angular/core';

import { minuteOfDay } from '../catalogue/work-hours';
import type { MeetingRoomInventory } from '../catalogue/workspace.model';
import { type DateValue, daysBetween, formatDate } from '../core/common/date-format';
import { placeTime } from '../core/common/place-time';
import type {
  MeetingRoomBookingData,
  ReservationSlot,
} from '../reservations/meeting-rooms/meeting-room-reservation.model';
import { slotLabel } from '../reservations/meeting-rooms/slot-label';
import type { WorkspaceReserveButtonConfig } from '../workspace-details/components/workspace-reserve-button.component';
import { disabledInventoryReasonOf, type RoomList, roomListOf } from './room-list';
import { isFree, type RoomDay, roomDayOf, type SlotTimeRange } from './slot-grid';

export interface MeetingRoomSlotSelection {
  room: MeetingRoomInventory;
  slot: SlotTimeRange;
}

export interface MeetingRoomSlotCardConfig {
  meetingRoomInventory: MeetingRoomInventory;
  day: RoomDay;
  /** The member's choice, when it is in this room. */
  selectedWorkHour: SlotTimeRange | null;
}

/** What the member is about to book. */
interface RoomSummary {
  room: MeetingRoomInventory;
  slot: ReservationSlot;
  dateLabel: string;
  timeLabel: string;
}

interface OpenRoom {
  room: MeetingRoomInventory;
  day: RoomDay;
}

/** The rooms of one day, and what the member has chosen from them. */
export class RoomChoice {
  readonly list = signal<RoomList | null>(null);
  private readonly rooms = signal<OpenRoom[]>([]);
  private readonly dateLabel = signal('');
  private readonly chosen = signal<MeetingRoomSlotSelection | null>(null);

  /** Nothing once somebody else has taken that time. */
  readonly selection = computed<RoomSummary | null>(() => {
    const chosen = this.chosen();
    const open = this.rooms().find(({ room }) => room._id === chosen?.room._id);
    const isOpen = open && !disabledInventoryReasonOf(open.room);
    if (!chosen || !isOpen || !isFree(open.day, chosen.slot)) {
      return null;
    }
    const { startTime, endTime } = chosen.slot;
    const slot = { startTimeInMinutes: startTime, endTimeInMinutes: endTime };
    return { room: open.room, slot, dateLabel: this.dateLabel(), timeLabel: slotLabel(slot) };
  });
  readonly cards = computed<MeetingRoomSlotCardConfig[]>(() => {
    const chosen = this.selection() && this.chosen();
    return this.rooms().map(({ room, day }) => ({
      meetingRoomInventory: room,
      day,
      selectedWorkHour: chosen?.room._id === room._id ? (chosen?.slot ?? null) : null,
    }));
  });
  /** Rooms of one size may differ in price: before a choice the first one speaks for them. */
  readonly price = computed<Partial<WorkspaceReserveButtonConfig>>(() => {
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
  });

  /** What was chosen stays as long as it can be had, and never becomes another day's. */
  show(data: MeetingRoomBookingData, date: DateValue, now = placeTime()): void {
    const day = placeTime(date);
    const dateLabel = formatDate(day, 'DD MMM YYYY');
    if (dateLabel !== this.dateLabel()) {
      this.select(null);
    }
    const minute = daysBetween(now, day) === 0 ? minuteOfDay(now) : 0;
    const { minDuration } = data.reservationConfig;
    const list = roomListOf(data, day);
    const { rooms, workHour } = list;
    this.list.set(list);
    this.rooms.set(
      workHour
        ? rooms.map((room) => ({ room, day: roomDayOf(room, workHour, minDuration, minute) }))
        : [],
    );
    this.dateLabel.set(dateLabel);
  }

  select(selection: MeetingRoomSlotSelection | null): void {
    this.chosen.set(selection);
  }
}
