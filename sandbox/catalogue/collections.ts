import type { Space } from './space.model';

export interface Collection {
  id: string;
  product: 'INDIVIDUAL' | 'MEETING_ROOM';
  title: string;
  description: string;
  icon: string;
  holds: (space: Space) => boolean;
}

// prettier-ignore
export const COLLECTIONS: Collection[] = [
  { id: 'work-cafes', product: 'INDIVIDUAL', title: 'Work cafés', description: 'A table, a coffee and good Wi-Fi', icon: 'coffee', holds: ({ kind }) => kind === 'workcafe' },
  { id: 'open-late', product: 'INDIVIDUAL', title: 'Open late', description: 'For those who start after dinner', icon: 'moon', holds: ({ hours }) => (hours['1']?.endTime ?? 0) > 1260 },
  { id: 'under-400', product: 'INDIVIDUAL', title: 'Under 400 credits', description: 'Easy on the wallet', icon: 'piggy-bank', holds: ({ price }) => price < 400 },
  { id: 'premier', product: 'INDIVIDUAL', title: 'Premier spaces', description: 'The best of the city', icon: 'crown', holds: ({ isPremier }) => isPremier },
  { id: 'boardrooms', product: 'MEETING_ROOM', title: 'Boardrooms', description: 'With a room for ten and more', icon: 'users', holds: ({ rooms }) => rooms.some(({ capacity }) => capacity >= 10) },
  { id: 'interview-rooms', product: 'MEETING_ROOM', title: 'Interview rooms', description: 'Small, quiet and quick to book', icon: 'messages-square', holds: ({ rooms }) => rooms.some(({ capacity }) => capacity <= 6) },
];
