import { HEIGHT, numbers, type Point, WIDTH } from './svg';

export type Spot = [x: number, y: number, z: number];

/** A pinhole camera in metres: x to the right, y up, z into the room. */
export interface Camera {
  x: number;
  y: number;
  horizon: number;
  /** Returns the path data of an outline, without the part behind the camera. Empty if it would not be visible. */
  outline: (points: Spot[]) => string;
  /** Returns the path data of a point. It needs round line ends to be visible. */
  dot: (point: Spot) => string;
  /** Returns the path data of a horizontal disc, such as a table top. */
  disc: (centre: Spot, radius: number) => string;
  /** Returns the path data of a disc on the far wall. */
  round: (centre: Spot, radius: number) => string;
  /** Returns the `transform` that puts a drawing, in centimetres, at a point. Undefined if too near or out of sight. */
  stand: (point: Spot, size?: number) => string | undefined;
}

interface CameraPlace {
  x: number;
  y: number;
  turn: number;
  horizon: number;
  zoom: number;
}

export function createCamera({ x, y, turn, horizon, zoom }: CameraPlace): Camera {
  const [cos, sin] = [Math.cos(turn), Math.sin(turn)];
  const view = ([px, py, pz]: Spot): Spot => [
    (px - x) * cos - pz * sin,
    py - y,
    (px - x) * sin + pz * cos,
  ];
  const screen = ([vx, vy, vz]: Spot): Point => [
    Math.round(WIDTH / 2 + (zoom * vx) / vz),
    Math.round(horizon - (zoom * vy) / vz),
  ];
  const NEAR = 0.4;
  return {
    x,
    y,
    horizon,
    outline(points) {
      const seen = points
        .map(view)
        .flatMap((point, i, all): Spot[] => {
          const before = all.at(i - 1)!;
          if (point[2] < NEAR === before[2] < NEAR) return point[2] < NEAR ? [] : [point];
          const share = (NEAR - before[2]) / (point[2] - before[2]);
          const cut = before.map((value, axis) => value + (point[axis]! - value) * share) as Spot;
          return point[2] < NEAR ? [cut] : [cut, point];
        })
        .map(screen);
      const across = seen.map((point) => point[0]);
      const down = seen.map((point) => point[1]);
      const outside =
        Math.max(...across) < 0 ||
        Math.min(...across) > WIDTH ||
        Math.max(...down) < 0 ||
        Math.min(...down) > HEIGHT;
      const area =
        seen.reduce(
          (sum, [left, top], i) => sum + left * seen.at(i - 1)![1] - top * seen.at(i - 1)![0],
          0,
        ) / 2;
      if (seen.length < 2 || outside || (points.length > 2 && Math.abs(area) < 36)) return '';
      const steps = seen
        .slice(1)
        .map((point, i): Point => [point[0] - seen[i]![0], point[1] - seen[i]![1]]);
      return `M${numbers(seen.slice(0, 1))}l${numbers(steps)}`;
    },
    dot: (point) => `M${numbers([screen(view(point))])}h0`,
    disc([px, py, pz], radius) {
      const edge = (dx: number, dz: number): Point => screen(view([px + dx, py, pz + dz]));
      const [left, right, top, bottom] = [
        edge(-radius, 0)[0],
        edge(radius, 0)[0],
        edge(0, radius)[1],
        edge(0, -radius)[1],
      ];
      const across = Math.round((right - left) / 2);
      const down = Math.round((bottom - top) / 2);
      return right < 0 || left > WIDTH
        ? ''
        : `M${left} ${Math.round((top + bottom) / 2)}a${across} ${down} 0 1 0 ${across * 2} 0a${across} ${down} 0 1 0-${across * 2} 0`;
    },
    round([px, py, pz], radius) {
      const [left, middle] = screen(view([px - radius, py, pz]));
      const [right] = screen(view([px + radius, py, pz]));
      const r = Math.round((right - left) / 2);
      return `M${left} ${middle}a${r} ${r} 0 1 0 ${r * 2} 0a${r} ${r} 0 1 0-${r * 2} 0`;
    },
    stand(point, size = 1) {
      const seen = view(point);
      const [left, top] = screen(seen);
      if (seen[2] < 1 || left < -80 || left > WIDTH + 80) return undefined;
      return `transform="translate(${left} ${top})scale(${+((size * zoom) / seen[2] / 100).toFixed(2)})"`;
    },
  };
}
