import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({
  selector: 'app-booking-card-shimmer',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <i style="width: 45%; height: 16px"></i>
    <div>
      <i style="width: 76px; height: 76px"></i>
      <span><i style="width: 80%"></i><i style="width: 50%"></i></span>
    </div>
    <i style="height: 32px"></i>
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: 12px;
      padding: var(--app-space-4);
      border-radius: var(--app-corner-read);
      background: var(--app-card);
      box-shadow: var(--app-shadow-card);
      animation: var(--app-breathe);
    }
    div {
      display: flex;
      gap: 12px;
    }
    span {
      flex: 1;
      display: flex;
      flex-direction: column;
      gap: 8px;
    }
    i {
      height: 14px;
      border-radius: var(--app-corner-read);
      background: var(--app-wash-grey);
    }
  `,
})
export class BookingCardShimmerComponent {}
