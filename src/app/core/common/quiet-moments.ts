/** Nothing moves when there is so much time until the next picture of the screen, in milliseconds. */
const QUIET = 20;
/** Who scrolls on and on, or has a phone that cannot tell, waits no longer for what comes into sight. */
const LONGEST_WAIT = 1000;
/** For what comes last, which would make the scrolling stutter. */
const LONGEST_LAST_WAIT = 10_000;

const waiting = new Set<() => void>();
/** For what has time until all else is done. */
export const waitingLast = new Set<() => void>();
let isAtWork = false;

/** Work that nobody waits for yet, one piece in each moment in which nothing moves. Returns how to call it off. */
export function inQuietMoment(work: () => void, queue = waiting): () => void {
  queue.add(work);
  if (!isAtWork) {
    isAtWork = true;
    void workOff();
  }
  return () => queue.delete(work);
}

async function workOff(): Promise<void> {
  while (waiting.size || waitingLast.size) {
    await quietMoment();
    const queue = waiting.size ? waiting : waitingLast;
    const [work] = queue;
    if (work) {
      queue.delete(work);
      work();
    }
  }
  isAtWork = false;
}

function quietMoment(): Promise<void> {
  return new Promise((resolve) => {
    if (!('requestIdleCallback' in window)) {
      setTimeout(resolve, 50);
      return;
    }
    const start = performance.now();
    const look = (idle: IdleDeadline) => {
      const longest = waiting.size ? LONGEST_WAIT : LONGEST_LAST_WAIT;
      if (idle.timeRemaining() > QUIET || performance.now() - start > longest) {
        resolve();
      } else {
        requestIdleCallback(look, { timeout: LONGEST_WAIT });
      }
    };
    requestIdleCallback(look, { timeout: LONGEST_WAIT });
  });
}
