/** Draws the app's two animations: confetti over a success, and the tag that points at offers. */
import { mkdirSync, writeFileSync } from 'node:fs';

const TARGET = 'src/assets/lottie';
const COLORS = ['#4b4ebb', '#f7b500', '#0298ae', '#e57373', '#4caf50'];
const FRAMES_PER_SECOND = 30;

const still = (k) => ({ a: 0, k });
const rgba = (hex) =>
  [1, 3, 5].map((i) => round(parseInt(hex.slice(i, i + 2), 16) / 255)).concat(1);
const round = (number) => Math.round(number * 100) / 100;

/** Describes a value that changes from frame to frame. `ease` says how gently each change starts and ends. */
function moving(frames, ease = { out: 0.3, in: 0.6 }) {
  const k = frames.map(([t, s]) => ({
    t,
    s,
    o: { x: [ease.out], y: [0] },
    i: { x: [ease.in], y: [1] },
  }));
  return { a: 1, k };
}

const placed = {
  ty: 'tr',
  p: still([0, 0]),
  a: still([0, 0]),
  s: still([100, 100]),
  r: still(0),
  o: still(100),
};
const filled = (color) => ({ ty: 'fl', c: still(rgba(color)), o: still(100) });
const group = (...it) => ({ ty: 'gr', it: [...it, placed] });

function write(name, { width, height, frames, layers }) {
  mkdirSync(TARGET, { recursive: true });
  const animation = {
    v: '5.7.0',
    fr: FRAMES_PER_SECOND,
    ip: 0,
    op: frames,
    w: width,
    h: height,
    ddd: 0,
    assets: [],
  };
  const shown = layers.map((layer, index) => ({
    ty: 4,
    ind: index + 1,
    ip: 0,
    op: frames,
    st: 0,
    ...layer,
  }));
  writeFileSync(`${TARGET}/${name}.json`, JSON.stringify({ ...animation, layers: shown }));
}

/** A fixed seed, so that the confetti is the same each time. */
let seed = 7;
const random = (from, to) => {
  seed = (seed * 16807) % 2147483647;
  return from + (seed / 2147483647) * (to - from);
};

function paper(index) {
  const start = Math.round(random(0, 6));
  const peak = start + Math.round(random(12, 18));
  const [x, y] = [random(-20, 410), random(60, 420)];
  const isRound = index % 4 === 0;
  const size = isRound ? [7, 7] : [random(5, 8), random(9, 14)];
  return {
    ks: {
      a: still([0, 0]),
      s: still([100, 100]),
      o: moving([
        [start, [100]],
        [50, [100]],
        [72, [0]],
      ]),
      r: moving(
        [
          [start, [random(0, 90)]],
          [75, [random(-540, 540)]],
        ],
        { out: 0.2, in: 0.8 },
      ),
      p: moving(
        [
          [start, [195, 420]],
          [peak, [x, y]],
          [75, [x + random(-30, 30), y + random(260, 420)]],
        ].map(([t, point]) => [t, point.map(Math.round)]),
      ),
    },
    shapes: [
      group(
        isRound
          ? { ty: 'el', p: still([0, 0]), s: still(size) }
          : { ty: 'rc', p: still([0, 0]), s: still(size.map(Math.round)), r: still(1) },
        filled(COLORS[index % COLORS.length]),
      ),
    ],
  };
}

write('confetti', {
  width: 390,
  height: 844,
  frames: 75,
  layers: Array.from({ length: 44 }, (_, i) => paper(i)),
});

const dot = (x, y) => group({ ty: 'el', p: still([x, y]), s: still([6, 6]) }, filled('#ffffff'));
const slash = {
  ty: 'sh',
  ks: still({
    c: false,
    v: [
      [-6, 6],
      [6, -6],
    ],
    i: [
      [0, 0],
      [0, 0],
    ],
    o: [
      [0, 0],
      [0, 0],
    ],
  }),
};
const line = { ty: 'st', c: still(rgba('#ffffff')), o: still(100), w: still(3), lc: 2, lj: 2 };
const badge = {
  ty: 'sr',
  sy: 1,
  d: 1,
  p: still([0, 0]),
  r: still(0),
  pt: still(9),
  ir: still(18),
  is: still(60),
  or: still(22),
  os: still(60),
};

write('offer-tag', {
  width: 48,
  height: 48,
  frames: 90,
  layers: [
    {
      ks: {
        p: still([24, 24]),
        a: still([0, 0]),
        o: still(100),
        s: moving([
          [0, [92, 92]],
          [12, [106, 106]],
          [24, [92, 92]],
          [90, [92, 92]],
        ]),
        r: moving([
          [0, [0]],
          [8, [-14]],
          [16, [12]],
          [24, [0]],
          [90, [0]],
        ]),
      },
      shapes: [dot(-6, -6), dot(6, 6), group(slash, line), group(badge, filled('#1b6b21'))],
    },
  ],
});
