import { ChangeDetectionStrategy, Component, signal } from '@angular/core';

import { DemoFrameComponent } from '../demo-frame.component';

@Component({
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [DemoFrameComponent],
  template: `
    <app-demo-frame
      title="A title <i>with markup</i> that is too long for one line"
      [hasBalance]="hasBalance()"
    >
      <button type="button" (click)="hasBalance.set(!hasBalance())">
        {{ hasBalance() ? 'Hide' : 'Show' }} the balance
      </button>
      @for (line of lines; track line) {
        <p>Line {{ line }} of a page that scrolls</p>
      }
    </app-demo-frame>
  `,
  styles: `
    button {
      min-height: var(--app-touch);
    }
  `,
})
export default class HeadersDemo {
  protected readonly lines = Array.from({ length: 30 }, (_, index) => index);
  protected readonly hasBalance = signal(true);
}
