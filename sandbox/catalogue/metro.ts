import type { ConnectivityDetail } from '../../src/app/catalogue/workspace.model';
import { icon } from '../pictures/pictures';
import { kilometresBetween } from '../places/distance';
import type { Coordinates } from '../places/place.model';
import type { Space } from './space.model';

const LINES = {
  purple: { lineName: 'Purple Line', colour: '7A3E9D' },
  green: { lineName: 'Green Line', colour: '2E8B57' },
  blue: { lineName: 'Blue Line', colour: '1F6FB2' },
  yellow: { lineName: 'Yellow Line', colour: 'D9A514' },
  red: { lineName: 'Red Line', colour: 'C0392B' },
} as const;

type Row = [station: string, line: keyof typeof LINES, coordinates: Coordinates];

// prettier-ignore
const STATIONS: Row[] = [
  ['MG Road', 'purple', [77.6068, 12.9755]], ['Trinity', 'purple', [77.617, 12.973]], ['Indiranagar', 'purple', [77.6387, 12.9783]],
  ['Halasuru', 'purple', [77.6266, 12.9765]], ['Whitefield', 'purple', [77.7579, 12.9956]], ['Kundalahalli', 'purple', [77.7158, 12.9776]],
  ['Jayanagar', 'green', [77.5801, 12.9295]], ['South End Circle', 'green', [77.5801, 12.938]],
  ['Silk Board', 'yellow', [77.6228, 12.9172]], ['HSR Layout', 'yellow', [77.6374, 12.9081]], ['Electronic City', 'yellow', [77.6603, 12.8497]],
  ['HITEC City', 'blue', [78.3834, 17.4497]], ['Durgam Cheruvu', 'blue', [78.3877, 17.4436]], ['Raidurg', 'blue', [78.3769, 17.4422]],
  ['Jubilee Hills Check Post', 'blue', [78.4184, 17.4254]], ['Khairatabad', 'red', [78.4594, 17.4116]],
  ['Shivajinagar', 'purple', [73.8506, 18.5308]], ['Civil Court', 'purple', [73.8568, 18.5289]], ['Bund Garden', 'blue', [73.8838, 18.5419]],
  ['Yerawada', 'blue', [73.8874, 18.5467]], ['Ramwadi', 'blue', [73.9106, 18.5574]],
];

const REACH_KM = 3.5;

/** Lists the metro stations within `REACH_KM`, nearest first. */
export function metroNear({ coordinates }: Space): ConnectivityDetail[] {
  return STATIONS.map(([station, line, place]) => ({
    station,
    lineName: LINES[line].lineName,
    icon: icon('train-front', LINES[line].colour),
    distance: Math.round(kilometresBetween(coordinates, place) * 100) * 10,
  }))
    .filter(({ distance }) => distance < REACH_KM * 1000)
    .toSorted((a, b) => a.distance - b.distance);
}
