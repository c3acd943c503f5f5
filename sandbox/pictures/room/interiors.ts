/** The light at a time of day: colours of the sky, of lit and of shaded sides, and strength of sun and lamps. */
export interface Hour {
  sky: [string, string];
  lit: string;
  shade: string;
  sun: number;
  lamps: number;
}

/** The colours of a room. `cloth` is for seats, clothes, lamps and more. */
export interface Interior {
  wall: string;
  feature: string;
  floor: string;
  wood: string;
  cloth: [string, string, string];
}

export const HOURS: Hour[] = [
  { sky: ['#a3d0ec', '#fdf0dc'], lit: '#fff4d9', shade: '#57608f', sun: 0.5, lamps: 0.25 },
  { sky: ['#74bce9', '#e4f5fb'], lit: '#ffffff', shade: '#4f6d8f', sun: 0.42, lamps: 0.1 },
  { sky: ['#f2a65a', '#ffe6b8'], lit: '#ffdf9e', shade: '#6b4a78', sun: 0.6, lamps: 0.45 },
  { sky: ['#34407e', '#f0a08a'], lit: '#ffd9a0', shade: '#2c2f63', sun: 0, lamps: 0.8 },
  { sky: ['#8fb0b9', '#e2ece8'], lit: '#fbfff6', shade: '#48666d', sun: 0.12, lamps: 0.5 },
];

export const INTERIORS: Interior[] = [
  {
    wall: '#f3ebe0',
    feature: '#d9825b',
    floor: '#d8b48e',
    wood: '#c68d5a',
    cloth: ['#2f6f73', '#e0a33c', '#4b4ebb'],
  },
  {
    wall: '#eef0ea',
    feature: '#7fa08a',
    floor: '#c9b79f',
    wood: '#b98455',
    cloth: ['#d9704f', '#35506b', '#e8b04a'],
  },
  {
    wall: '#f0edf5',
    feature: '#6a6dc4',
    floor: '#cbb9ad',
    wood: '#d2a06d',
    cloth: ['#e2a13b', '#d86a5a', '#2d7f86'],
  },
  {
    wall: '#f6efe6',
    feature: '#2f6b6e',
    floor: '#bf9873',
    wood: '#a86f45',
    cloth: ['#e08a4c', '#efe0c4', '#5b5fae'],
  },
  {
    wall: '#ece8e1',
    feature: '#c4574a',
    floor: '#b9b4ac',
    wood: '#c99a67',
    cloth: ['#38607c', '#e5b65a', '#6f9a78'],
  },
];

export const STEEL = '#3b4152';
