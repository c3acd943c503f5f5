import type { Workspace } from '../../src/app/catalogue/workspace.model';
import { meetingRoomRecord } from '../catalogue/room-records';
import type { Room, Space } from '../catalogue/space.model';
import type { View } from '../catalogue/workspace-records';
import { hasTime } from '../meeting-room-booking/room-calendar';
import { roomsFor, type SelectedFilters } from './selection';

/** In minutes after midnight. */
const TIMES: Record<string, [from: number, until: number]> = {
  MORNING: [540, 720],
  AFTERNOON: [720, 960],
  EVENING: [960, 1200],
};

/** Makes a workspace's record for meeting rooms. Rooms that are taken at the chosen time are marked as sold out. */
export function roomsAtTime(space: Space, filters: SelectedFilters, view: View): Workspace {
  const rooms = roomsFor(space, filters.CAPACITY);
  const { DURATION, TIME_SLOT = [] } = filters.DATE_DURATION_TIME ?? {};
  if (!DURATION) return meetingRoomRecord(space, rooms, view);

  const times = TIME_SLOT.length ? TIME_SLOT.map((name) => TIMES[name]) : [undefined];
  const isFree = (room: Room) =>
    times.some((time) => hasTime(space, room, view, Number(DURATION) * 60, time));
  const free = rooms.filter(isFree);
  const record = meetingRoomRecord(
    space,
    rooms.toSorted(
      (a, b) => a.capacity - b.capacity || Number(free.includes(b)) - Number(free.includes(a)),
    ),
    view,
  );
  return {
    ...record,
    meetingroominventories: record.meetingroominventories?.map((room) =>
      free.some(({ _id }) => _id === room._id) || room.dateDurationTimeStatus?.status === 'Closed'
        ? room
        : { ...room, dateDurationTimeStatus: { status: 'Sold Out' } },
    ),
  };
}
