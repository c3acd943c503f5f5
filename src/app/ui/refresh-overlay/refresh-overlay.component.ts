import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';

import { refreshErrorTextFor } from '../../core/constants/connection-error-texts';
import { ButtonExpand, ButtonFill, ThemeColor, UiSize } from '../../core/constants/ui';
import type { ButtonConfig } from '../button/button-config.model';
import { ButtonComponent } from '../button/button.component';

/** Shown in place of content that did not load. Says what went wrong, and offers "Retry". */
@Component({
  selector: 'app-refresh-overlay',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ButtonComponent],
  template: `
    @if (isFullPage()) {
      <img [src]="text().image.src" alt="" width="200" height="160" />
      <h3>{{ text().heading }}</h3>
    }
    <p>{{ reason() || (statusCode() !== 0 && problem()) || text().description }}</p>
    <app-button [field]="button" (btnClick)="retry.emit($event)" />
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      align-items: center;
      box-sizing: border-box;
      padding: 40px var(--app-space-4);
      text-align: center;
    }
    :host(.full-page) {
      justify-content: center;
      min-height: 100%;
    }
    img {
      margin-bottom: 40px;
      object-fit: contain;
    }
    h3 {
      margin: 0 0 var(--app-space-2);
      font: var(--app-type-name);
      color: var(--app-ink);
    }
    p {
      max-width: 300px;
      margin: 0 0 var(--app-space-6);
      font: var(--app-type-small);
      text-wrap: balance;
      color: var(--app-ink-2);
    }
    app-button {
      width: 100%;
    }
  `,
  host: { role: 'alert', '[class.full-page]': 'isFullPage()' },
})
export class RefreshOverlayComponent {
  readonly statusCode = input.required<number | null | undefined>();
  /** Why the content did not load, mostly in the server's words. */
  readonly reason = input<string>();
  /** Says what did not load. Shown when the server gives no `reason`, but not when the connection is lost. */
  readonly problem = input<string>();
  /** Whether to show a large message, with a picture and a heading. */
  readonly isFullPage = input.required<boolean>();
  readonly retry = output<Event>();

  protected readonly text = computed(() => refreshErrorTextFor(this.statusCode()));
  protected readonly button: ButtonConfig = {
    label: 'Retry',
    color: ThemeColor.PRIMARY,
    fill: ButtonFill.SOLID,
    size: UiSize.LARGE,
    expand: ButtonExpand.BLOCK,
  };
}
