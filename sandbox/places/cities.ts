import type { CityPlace } from './place.model';

const DESKS = { key: 'INDIVIDUAL', isNewLaunch: false } as const;
const TEAMS = { key: 'CORPORATE', isNewLaunch: false } as const;
const ROOMS = { key: 'MEETING_ROOM', isNewLaunch: false } as const;

export const CITIES: CityPlace[] = [
  {
    _id: 'city-bengaluru',
    slug: 'bengaluru',
    name: 'Bengaluru',
    coordinates: [77.5946, 12.9716],
    sells: [DESKS, TEAMS, ROOMS],
  },
  {
    _id: 'city-hyderabad',
    slug: 'hyderabad',
    name: 'Hyderabad',
    coordinates: [78.4747, 17.4065],
    sells: [DESKS, TEAMS, { ...ROOMS, isNewLaunch: true }],
  },
  {
    _id: 'city-pune',
    slug: 'pune',
    name: 'Pune',
    coordinates: [73.8567, 18.5204],
    sells: [DESKS, TEAMS],
  },
];

/** Cities without workspaces. If a phone is in one of them, the server still returns the city's name. */
export const UNSERVED_CITIES: CityPlace[] = [
  { _id: 'city-mumbai', slug: 'mumbai', name: 'Mumbai', coordinates: [72.8777, 19.076], sells: [] },
  {
    _id: 'city-chennai',
    slug: 'chennai',
    name: 'Chennai',
    coordinates: [80.2707, 13.0827],
    sells: [],
  },
  { _id: 'city-delhi', slug: 'delhi', name: 'Delhi', coordinates: [77.209, 28.6139], sells: [] },
  {
    _id: 'city-kolkata',
    slug: 'kolkata',
    name: 'Kolkata',
    coordinates: [88.3639, 22.5726],
    sells: [],
  },
];
