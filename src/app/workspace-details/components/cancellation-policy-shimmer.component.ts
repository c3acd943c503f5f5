import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({
  selector: 'app-cancellation-policy-shimmer',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <i></i>
    <i class="heading"></i>
    <i></i>
    <i class="heading"></i>
    <i></i>
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: 12px;
      animation: var(--app-breathe);
    }
    i {
      height: 72px;
      border-radius: var(--app-corner-read);
      background: var(--app-line);
    }
    .heading {
      width: 80%;
      height: 24px;
    }
  `,
})
export class CancellationPolicyShimmerComponent {}
