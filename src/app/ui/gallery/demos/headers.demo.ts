import { ChangeDetectionStrategy, Component, signal } from '@angular/core';

import { DemoFrameComponent } from '../demo-frame.component';

@Component({
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [DemoFrameComponent],
  template: `
    <app-demo-frame
      title="A title <i>with markup</i> that is too long for one line"
      [showsBalance]="showsBalance()"
    >
      <button type="button" (click)="showsBalance.set(!showsBalance())">
        {{ showsBalance() ? 'Hide' : 'Show' }} the balance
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
  protected readonly showsBalance = signal(true);
}
