/**
 * Tests play at this time in India, whatever the real date is: weekdays, hours and the days that the sandbox sells
 * out are always the same. PLAY_AT names another moment.
 */
const BEGIN = process.env['PLAY_AT'] ?? '2027-09-14T10:30';

/** Milliseconds. The variable passes them on to processes that start later, such as a journey's sandbox. */
export const CLOCK_AHEAD = Number(
  (process.env['CLOCK_AHEAD'] ??= String(Date.parse(`${BEGIN}+05:30`) - Date.now())),
);
if (Number.isNaN(CLOCK_AHEAD)) throw new Error(`PLAY_AT=${BEGIN} is no time like 2026-12-31T21:30`);

/** Also runs in the browser, so it uses nothing from outside. */
export function moveClock(ahead: number): void {
  const { now } = Date;
  Date.now = () => now() + ahead;
  globalThis.Date = new Proxy(Date, {
    construct: (date, args, target) =>
      Reflect.construct(date, args.length ? args : [Date.now()], target) as Date,
  });
}

moveClock(CLOCK_AHEAD);
