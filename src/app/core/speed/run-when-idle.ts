/** Milliseconds. If the browser has more free time than this before the next frame, nothing on the screen is moving. */
const MIN_IDLE_TIME = 20;
/** Milliseconds. After this time the work starts even during scrolling, because its result will soon be visible. */
const LONGEST_WAIT = 1000;
/** Milliseconds. Longer than `LONGEST_WAIT`, because this work would make the scrolling stutter. */
const LONGEST_LOW_PRIORITY_WAIT = 10_000;

const waiting = new Set<() => void>();
/** Its work starts only when all other work is done. */
export const lowPriorityQueue = new Set<() => void>();
let isAtWork = false;

/** Does the work later, if possible while nothing on the screen is moving. Returns a function that cancels it. */
export function runWhenIdle(work: () => void, queue = waiting): () => void {
  queue.add(work);
  if (!isAtWork) {
    isAtWork = true;
    void runQueuedWork();
  }
  return () => queue.delete(work);
}

async function runQueuedWork(): Promise<void> {
  while (waiting.size || lowPriorityQueue.size) {
    await waitUntilIdle();
    const queue = waiting.size ? waiting : lowPriorityQueue;
    const [work] = queue;
    if (work) {
      queue.delete(work);
      work();
    }
  }
  isAtWork = false;
}

function waitUntilIdle(): Promise<void> {
  return new Promise((resolve) => {
    if (!('requestIdleCallback' in window)) {
      setTimeout(resolve, 50);
      return;
    }
    const start = performance.now();
    const look = (idle: IdleDeadline) => {
      const longest = waiting.size ? LONGEST_WAIT : LONGEST_LOW_PRIORITY_WAIT;
      if (idle.timeRemaining() > MIN_IDLE_TIME || performance.now() - start > longest) {
        resolve();
      } else {
        requestIdleCallback(look, { timeout: LONGEST_WAIT });
      }
    };
    requestIdleCallback(look, { timeout: LONGEST_WAIT });
  });
}
