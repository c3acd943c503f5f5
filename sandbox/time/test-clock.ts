/**
 * The time in India at which tests begin, whatever the real time is. The weekday, the opening hours and the sold-out
 * days are then always the same. The environment variable PLAY_AT sets another time.
 */
const BEGIN = process.env['PLAY_AT'] ?? '2027-09-14T10:30';

/** How far the tests are ahead of the real time, in milliseconds. Processes that they start get the same value. */
export const CLOCK_AHEAD = Number(
  (process.env['CLOCK_AHEAD'] ??= String(Date.parse(`${BEGIN}+05:30`) - Date.now())),
);
if (Number.isNaN(CLOCK_AHEAD)) throw new Error(`PLAY_AT=${BEGIN} is no time like 2026-12-31T21:30`);

/** Also runs in the browser, so it must not use anything else from this file. */
export function moveClock(ahead: number): void {
  const { now } = Date;
  Date.now = () => now() + ahead;
  globalThis.Date = new Proxy(Date, {
    construct: (date, args, target) =>
      Reflect.construct(date, args.length ? args : [Date.now()], target) as Date,
  });
}

moveClock(CLOCK_AHEAD);
