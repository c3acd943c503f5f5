import { ChangeDetectionStrategy, Component, signal } from '@angular/core';

import { type HeaderConfig, HeaderTemplateType } from '../../header/header-config.model';
import { DemoFrameComponent } from '../demo-frame.component';

@Component({
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [DemoFrameComponent],
  template: `
    <app-demo-frame [config]="config()">
      <button type="button" (click)="change({ template: config().template ? null : balance })">
        {{ config().template ? 'Hide' : 'Show' }} the balance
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
  protected readonly balance = { type: HeaderTemplateType.ACCOUNT_BALANCE };
  protected readonly lines = Array.from({ length: 30 }, (_, index) => index);
  protected readonly config = signal<HeaderConfig>({
    title: 'A title <i>with markup</i> that is too long for one line',
    template: this.balance,
  });

  protected change(part: HeaderConfig): void {
    this.config.update((config) => ({ ...config, ...part }));
  }
}
