import type { Trait } from './space.model';

export type Hours = 'office' | 'long' | 'cafe';

export interface SpaceRow {
  name: string;
  building: string;
  locality: string;
  cafe?: true;
  price: number;
  /** The higher list price, if there is a discount. */
  was?: number;
  premier?: true;
  hours?: Hours;
  /** Seats of each meeting room. */
  rooms?: number[];
  traits?: Trait[];
}

/** Invented workspaces, the most popular ones of each city first. */
// prettier-ignore
export const SPACE_TABLE: SpaceRow[] = [
  { name: 'Lamplight Works', building: 'Cedar Court', locality: 'koramangala', price: 550, was: 700, premier: true, hours: 'long', rooms: [4, 8, 12], traits: ['free-trial', 'steady'] },
  { name: 'Filter & Foam', building: '5th Block', locality: 'koramangala', cafe: true, price: 300, was: 350, hours: 'cafe', traits: ['free-trial'] },
  { name: 'Banyan Hall', building: 'Old Mill', locality: 'indiranagar', price: 500, rooms: [6, 10], traits: ['sold-out-today'] },
  { name: 'Paper Lantern', building: '12th Main', locality: 'indiranagar', cafe: true, price: 280, hours: 'cafe' },
  { name: 'Quarter Past Nine', building: 'Sector 2', locality: 'hsr-layout', price: 420, was: 500, hours: 'long', rooms: [4], traits: ['free-trial'] },
  { name: 'Neem Works', building: 'Orchid Tower', locality: 'hsr-layout', price: 450, rooms: [8, 16], traits: ['other-hours-today', 'half-hours'] },
  { name: 'The Long Table', building: 'Brigade Arcade', locality: 'mg-road', price: 650, was: 800, premier: true, rooms: [4, 8, 20] },
  { name: 'Monsoon Rooms', building: 'Lotus House', locality: 'mg-road', price: 600, rooms: [6, 12], traits: ['closed-for-now'] },
  { name: 'Copper Kettle', building: 'Church Lane', locality: 'mg-road', cafe: true, price: 320, hours: 'cafe' },
  { name: 'Lamplight Works', building: 'Palm Park', locality: 'whitefield', price: 480, premier: true, hours: 'long', rooms: [4, 8] },
  { name: 'Sunday Ledger', building: 'Granite Gate', locality: 'whitefield', price: 400, was: 450, rooms: [10] },
  { name: 'Filter & Foam', building: '4th Block', locality: 'jayanagar', cafe: true, price: 260, hours: 'cafe', traits: ['no-reviews'] },
  { name: 'Banyan Hall', building: 'Temple Street', locality: 'jayanagar', price: 380, rooms: [6], traits: ['steady'] },
  { name: 'Orbit Desk Club', building: 'Lakeside One', locality: 'bellandur', price: 430, was: 520, hours: 'long', rooms: [4, 6, 6, 10], traits: ['free-trial', 'steady'] },
  { name: 'Terrace Nine', building: 'Sky Deck', locality: 'bellandur', cafe: true, price: 340, hours: 'cafe', traits: ['no-map', 'no-building'] },
  { name: 'Neem Works', building: 'Bridge Point', locality: 'marathahalli', price: 390, rooms: [8] },
  { name: 'Green Ink', building: 'Airport Road', locality: 'hebbal', price: 410, was: 460, rooms: [4, 12] },
  { name: 'Sunday Ledger', building: 'Phase 1', locality: 'electronic-city', price: 350, rooms: [6, 8] },
  { name: 'The Back Bench', building: 'College Row', locality: 'koramangala', price: 360, traits: ['barred'] },

  { name: 'Lamplight Works', building: 'Pearl Heights', locality: 'gachibowli', price: 500, was: 620, premier: true, hours: 'long', rooms: [4, 8, 14], traits: ['free-trial'] },
  { name: 'Charminar Street Studio', building: 'Rock Garden', locality: 'gachibowli', price: 420, rooms: [6] },
  { name: 'Orbit Desk Club', building: 'Cyber Gate', locality: 'hitec-city', price: 460, was: 540, hours: 'long', rooms: [4, 10] },
  { name: 'Irani & Sons Reading Room', building: 'Metro Pillar 12', locality: 'hitec-city', cafe: true, price: 240, hours: 'cafe' },
  { name: 'Green Ink', building: 'Inorbit Lane', locality: 'madhapur', price: 400, rooms: [8], traits: ['other-hours-today', 'half-hours'] },
  { name: 'Copper Kettle', building: 'Road No. 36', locality: 'jubilee-hills', cafe: true, price: 350, was: 400, hours: 'cafe' },
  { name: 'The Long Table', building: 'Lake View', locality: 'banjara-hills', price: 580, premier: true, rooms: [6, 12, 18] },
  { name: 'Quarter Past Nine', building: 'Road No. 10', locality: 'banjara-hills', price: 440, rooms: [4], traits: ['sold-out-today'] },
  { name: 'Banyan Hall', building: 'Botanic Corner', locality: 'kondapur', price: 380, rooms: [6, 8] },
  { name: 'Terrace Nine', building: 'Hill Top', locality: 'jubilee-hills', cafe: true, price: 330, hours: 'cafe' },

  { name: 'Lamplight Works', building: 'Mango Tree House', locality: 'koregaon-park', price: 480, was: 600, premier: true, hours: 'long', traits: ['free-trial'] },
  { name: 'Filter & Foam', building: 'Lane 6', locality: 'koregaon-park', cafe: true, price: 270, hours: 'cafe' },
  { name: 'Peshwa Desk House', building: 'High Street', locality: 'baner', price: 420 },
  { name: 'Orbit Desk Club', building: 'Balewadi End', locality: 'baner', price: 400, was: 480, hours: 'long' },
  { name: 'Green Ink', building: 'Runway View', locality: 'viman-nagar', price: 390, traits: ['free-trial'] },
  { name: 'Paper Lantern', building: 'Symphony Road', locality: 'viman-nagar', cafe: true, price: 280, hours: 'cafe' },
  { name: 'Sunday Ledger', building: 'Phase 2', locality: 'hinjawadi', price: 340 },
  { name: 'Neem Works', building: 'River Bend', locality: 'kharadi', price: 380, traits: ['sold-out-today'] },
  { name: 'Terrace Nine', building: 'East Deck', locality: 'kharadi', cafe: true, price: 310, hours: 'cafe' },
  { name: 'Banyan Hall', building: 'Law College Road', locality: 'shivajinagar', price: 400 },
  { name: 'Copper Kettle', building: 'Old Court', locality: 'shivajinagar', cafe: true, price: 250, hours: 'cafe' },
];
