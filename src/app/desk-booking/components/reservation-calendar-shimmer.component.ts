import { ChangeDetectionStrategy, Component } from '@angular/core';

/** The booking page in grey, while it is on its way. */
@Component({
  selector: 'app-reservation-calendar-shimmer',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <i style="height: 40px"></i>
    <i style="height: 108px"></i>
    <i style="height: 108px"></i>
    <hr />
    <i style="height: 20px; width: 60%"></i>
    <i style="height: 60px"></i>
    <i style="height: 20px; width: 45%"></i>
    <i style="height: 90px"></i>
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: 12px;
      padding: var(--app-space-4);
      animation: var(--app-breathe);
    }
    i {
      border-radius: var(--app-corner-read);
      background: var(--app-placeholder);
    }
    hr {
      width: 100%;
      margin: 0;
      border: 0;
      border-top: 1px solid var(--app-line);
    }
  `,
})
export class ReservationCalendarShimmerComponent {}
