import type { Amenity } from '../../src/app/catalogue/workspace.model';
import type { Space } from '../catalogue/space.model';
import { icon } from '../pictures/pictures';

interface AmenityRow extends Omit<Amenity, 'icon'> {
  icon?: string;
  group: string;
  /** Whether a workspace has the amenity. Workspaces without the amenity list it under `notIncluded`. */
  at: (space: Space) => boolean;
}

const everywhere = (): boolean => true;
const atCafes = ({ kind }: Space): boolean => kind === 'workcafe';
const atOffices = ({ kind }: Space): boolean => kind === 'coworking';
const atPremier = ({ isPremier }: Space): boolean => isPremier;

// prettier-ignore
const AMENITIES: AmenityRow[] = [
  { name: 'High-speed Wi-Fi', icon: 'wifi', group: 'Work', at: everywhere, isEssential: true, details: ['100 Mbps', 'Ask at the desk for the password'] },
  { name: 'Power sockets', icon: 'plug', group: 'Work', at: everywhere, isEssential: true, details: ['At every seat'] },
  { name: 'Air conditioning', group: 'Comfort', at: everywhere, isEssential: true },
  { name: 'Ergonomic chairs', icon: 'armchair', group: 'Comfort', at: atOffices },
  { name: 'Tea and coffee', icon: 'coffee', group: 'Food and drink', at: everywhere, details: ['Two cups a day'] },
  { name: 'Kitchen', icon: 'utensils', group: 'Food and drink', at: atCafes, isPaid: true, description: 'Breakfast until 11, lunch until 4. Members get <b>10% off</b>.' },
  { name: 'Printer', icon: 'printer', group: 'Work', at: atOffices, isPaid: true, isEssential: true, details: ['5 credits a page'] },
  { name: 'Phone booths', icon: 'phone', group: 'Work', at: atOffices, isEssential: true },
  { name: 'Lockers', icon: 'lock', group: 'Comfort', at: atOffices, isPaid: true },
  { name: 'Car parking', icon: 'car', group: 'Getting here', at: atPremier, isPaid: true, isEssential: true, details: ['20 credits an hour'] },
  { name: 'Bike parking', icon: 'bike', group: 'Getting here', at: everywhere },
  { name: 'Lounge', icon: 'sofa', group: 'Comfort', at: atPremier, isExclusive: true, description: 'A quiet corner with newspapers, for guests of premier spaces.' },
  { name: 'Rooftop', icon: 'sun', group: 'Comfort', at: atPremier, isExclusive: true },
];

function toAmenity(row: AmenityRow): Amenity {
  const { name, isPaid, isExclusive, isEssential, details, description } = row;
  const drawn = row.icon ? { url: icon(row.icon), alt: name } : undefined;
  return { name, icon: drawn, isPaid, isExclusive, isEssential, details, description };
}

export function amenitiesOf(space: Space): Record<'top' | 'included' | 'notIncluded', Amenity[]> {
  const included = AMENITIES.filter(({ at }) => at(space)).map(toAmenity);
  const notIncluded = AMENITIES.filter(({ at }) => !at(space)).map(toAmenity);
  return { top: included.slice(0, 3), included, notIncluded };
}

export function amenityGroupsOf(
  space: Space,
): { name: string; showInfo: boolean; amenities: Amenity[] }[] {
  const here = AMENITIES.filter(({ at }) => at(space));
  return [...new Set(here.map(({ group }) => group))].map((name) => ({
    name,
    showInfo: name === 'Food and drink',
    amenities: here.filter(({ group }) => group === name).map(toAmenity),
  }));
}
