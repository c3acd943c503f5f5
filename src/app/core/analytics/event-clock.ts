/** Gives each event a later second than the one before, so that events of the same second keep their order. */
export class EventClock {
  private lastEventTime = 0;

  timeFor(sentAt: number): number {
    this.lastEventTime = Math.max(Math.floor(sentAt / 1000), this.lastEventTime + 1);
    return this.lastEventTime;
  }
}
