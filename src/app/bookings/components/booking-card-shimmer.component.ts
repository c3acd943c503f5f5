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
      padding: var(--app-space-4);
    }
    div {
      display: flex;
      gap: 12px;
    }
    span {
      flex: 1;
      display: grid;
      align-content: start;
      gap: 8px;
    }
  `,
  host: { class: 'raised skeleton' },
})
export class BookingCardShimmerComponent {}
