import { drawCity, drawRoom, type FarWall, type Room, type Tools } from './room';
import type { Box } from './furniture';
import { STEEL } from './interiors';
import { lines, mix, range } from './svg';

export type SceneKind = 'hall' | 'cafe' | 'meeting-room' | 'terrace';

/** Each scene adds its things to the room with `add`, and returns the drawing of everything behind them. */
export const SCENES: Record<SceneKind, (tools: Tools) => string> = {
  hall(tools) {
    const { add, chance, pick, interior, chair, table, laptop, mug, plant, lamp } = tools;
    const room: Room = {
      half: 4,
      depth: 9,
      height: 3.3,
      farWall: pick<FarWall>(['windows', 'arches', 'shelves', 'mural']),
    };
    for (const z of [3.1, 5.9]) {
      for (const x of [-2.9, 0.5]) {
        const seats = [x + 0.25, x + 1.5];
        const across = pick(seats);
        const near = z < 4 ? seats : [pick(seats)];
        add(
          z,
          table(x, z, 2.3, 1.1) +
            near.map((seat) => laptop(seat + 0.05, 0.79, z + 0.15, true)).join('') +
            laptop(across, 0.79, z + 0.75, false) +
            (z < 4 ? mug(x + 1, 0.79, z + 0.3) : '') +
            (chance(0.6) ? plant(x + 1.15, 0.79, z + 0.55, 0.45) : ''),
        );
        near.forEach((seat) => {
          add(z - 0.4, chair(seat, z - 0.4, false, interior.cloth[0], 0.35));
        });
        add(z + 1.1, chair(across, z + 1.1, true, interior.cloth[1], 0.8));
        add(z + 0.5, lamp(x + 1.15, room.height, z + 0.5));
      }
    }
    add(8.5, plant(-3.4, 0, 8.5, 1.6) + plant(3.4, 0, 8.5, 1.5));
    add(4.6, plant(3.5, 0, 4.6, 1.5));
    return drawRoom(tools, room);
  },

  cafe(tools) {
    const {
      add,
      chance,
      pick,
      interior,
      blocks,
      chair,
      roundTable,
      laptop,
      mug,
      plant,
      lamp,
      person,
    } = tools;
    const room: Room = {
      half: 3.8,
      depth: 8,
      height: 3.2,
      farWall: pick<FarWall>(['shelves', 'arches', 'windows']),
    };
    add(
      6.2,
      person(0.9, 7, true) +
        blocks(interior.feature, [-1.6, 0, 6.2, 4.4, 1.05, 0.6]) +
        blocks(interior.wood, [-1.7, 1.05, 6.15, 4.6, 0.06, 0.7]) +
        blocks('#c9ced8', [-1.2, 1.11, 6.3, 0.7, 0.42, 0.4]) +
        blocks('#f5e6cf', [1.6, 1.11, 6.3, 0.9, 0.3, 0.4]) +
        [0, 0.15, 0.3].map((x) => mug(x, 1.11, 6.3)).join(''),
    );
    for (const x of [-1, 0.5, 2]) add(6.1, lamp(x, room.height, 6.3));
    for (const [x, z] of [
      [-2.3, 4.9],
      [2.4, 4.8],
      [-1.3, 2.9],
      [1.5, 2.7],
    ] as const) {
      add(
        z,
        roundTable(x, z) +
          laptop(x - 0.2, 0.75, z - 0.12, chance(0.5)) +
          mug(x + 0.2, 0.75, z - 0.1),
      );
      add(z + 0.45, chair(x - 0.22, z + 0.45, true, pick(interior.cloth), 0.6));
      add(z - 0.85, chair(x - 0.22, z - 0.85, false, pick(interior.cloth), 0.3));
    }
    add(7.5, plant(-3.3, 0, 7.5, 1.6) + plant(3.3, 0, 7.4, 1.4));
    return drawRoom(tools, room);
  },

  'meeting-room'(tools) {
    const { add, chance, pick, interior, face, upright, chair, table, laptop, mug, plant, lamp } =
      tools;
    const room: Room = {
      half: 3,
      depth: 7,
      height: 3,
      farWall: pick<FarWall>(['windows', 'mural', 'arches']),
    };
    for (const x of [-1.1, -0.2, 0.7]) {
      add(5, chair(x, 5, true, interior.cloth[0], 0.6));
      add(2.95, chair(x, 2.95, false, interior.cloth[0], 0.3));
      add(3.9, lamp(x + 0.2, room.height, 4.2));
    }
    add(
      3.5,
      table(-1.6, 3.5, 3.2, 1.4) +
        [-1.2, -0.2, 0.8]
          .map((x) => (chance(0.7) ? laptop(x, 0.79, 3.65, true) : mug(x, 0.79, 3.7)))
          .join('') +
        laptop(-0.7, 0.79, 4.6, false) +
        plant(0.2, 0.79, 4.2, 0.5),
    );
    add(6.5, plant(-2.5, 0, 6.5, 1.6) + plant(2.5, 0, 6.5, 1.3));
    const chart =
      room.farWall !== 'mural'
        ? ''
        : face(upright(-1.34, 1.01, 6.9, 2.68, 1.48), STEEL) +
          face(upright(-1.3, 1.05, 6.9, 2.6, 1.4), '#eef0ff') +
          [0.4, 0.7, 0.55, 0.95]
            .map((h, i) =>
              face(upright(-0.9 + i * 0.35, 1.25, 6.9, 0.22, h), interior.cloth[i % 3]!),
            )
            .join('');
    return drawRoom(tools, room) + chart;
  },

  terrace(tools) {
    const {
      add,
      between,
      chance,
      pick,
      interior,
      camera,
      face,
      flat,
      shaded,
      blocks,
      chair,
      roundTable,
      laptop,
      mug,
      plant,
      parasol,
    } = tools;
    const beam = mix(interior.wood, '#ffffff', 0.1);
    add(
      7.7,
      range(8, (i) => plant(-5 + i * 1.4, 0.5, 7.9, between(0.8, 1.2))).join('') +
        blocks(interior.wall, [-6, 0, 7.6, 12, 0.55, 0.4]),
    );
    for (const [x, z] of [
      [-2.8, 5.2],
      [0.3, 5.7],
      [3, 5],
      [-1.3, 3.2],
      [1.8, 3],
    ] as const) {
      add(
        z,
        roundTable(x, z) +
          (z > 4.9 ? parasol(x, z) : '') +
          laptop(x - 0.2, 0.75, z - 0.12, chance(0.5)) +
          mug(x + 0.22, 0.75, z - 0.1),
      );
      add(z + 0.5, chair(x - 0.22, z + 0.5, true, pick(interior.cloth), 0.6));
      add(z - 0.9, chair(x - 0.22, z - 0.9, false, pick(interior.cloth), 0.3));
    }
    add(6.5, plant(-4, 0, 6.5, 1.8) + plant(4, 0, 6.5, 1.7));
    add(6.6, blocks(beam, [-3.9, 0, 6.6, 0.14, 2.9, 0.14], [3.8, 0, 6.6, 0.14, 2.9, 0.14]));
    add(1, blocks(beam, ...[6.4, 5, 3.6, 2.2].map((z): Box => [-8, 2.9, z, 16, 0.14, 0.12])));
    const bulbs = range(22, (i) =>
      camera.dot([-4.9 + (i % 11) * 0.95, 2.75 - 0.3 * Math.sin((i % 3) * 1.05), i < 11 ? 5 : 3.4]),
    ).join('');
    add(
      0.9,
      (
        [
          [26, 0.12],
          [16, 0.25],
          [7, 1],
        ] as const
      )
        .map(
          ([width, opacity]) =>
            `<path d="${bulbs}" stroke="#ffedb8" stroke-linecap="round" stroke-width="${width}" opacity="${opacity}"/>`,
        )
        .join(''),
    );
    const planks = range(19, (i) =>
      camera.outline([
        [-6 + i * 0.66, 0, 2],
        [-6 + i * 0.66, 0, 8],
      ]),
    ).join('');
    return (
      drawCity(tools) +
      face(flat(-9, 0, 0, 18, 8), interior.wood) +
      lines(planks, shaded(interior.wood, 0.25))
    );
  },
};
