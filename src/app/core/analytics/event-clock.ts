/** Gives each event a time in whole seconds, later than that of the event before, so that events keep their order. */
export class EventClock {
  private lastEventTime = 0;

  timeFor(sentAt: number): number {
    this.lastEventTime = Math.max(Math.floor(sentAt / 1000), this.lastEventTime + 1);
    return this.lastEventTime;
  }
}
