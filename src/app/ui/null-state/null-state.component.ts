import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';

import { ThemeColor } from '../../core/constants/ui';
import type { ButtonConfig } from '../button/button-config.model';
import { ButtonComponent } from '../button/button.component';
import { lastNonEmpty } from '../last-non-empty';

export interface NullStateConfig {
  imageUrl?: string;
  heading: string;
  description?: string;
  buttonConfig?: ButtonConfig;
  /** LIGHT draws the heading lighter. */
  color?: ThemeColor;
}

/** Shown in place of content that is empty, failed to load or is not available. */
@Component({
  selector: 'app-null-state',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ButtonComponent],
  template: `
    @if (shown(); as content) {
      @if (content.imageUrl) {
        <img [src]="content.imageUrl" alt="" width="200" height="160" />
      }
      <h3 [class.light]="content.color === light">{{ content.heading }}</h3>
      @if (content.description) {
        <p>{{ content.description }}</p>
      }
      @if (content.buttonConfig; as button) {
        <app-button [field]="button" (btnClick)="nullStateBtnClick.emit()" />
      }
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      align-items: center;
      width: 100%;
      text-align: center;
    }
    img {
      object-fit: contain;
    }
    h3 {
      margin: var(--app-space-4) 0 0;
      font: 600 0.875rem/1.4 var(--app-font);
      color: var(--app-ink);
    }
    h3.light {
      color: var(--app-ink-3);
    }
    p {
      max-width: 20rem;
      margin: var(--app-space-1) 0 0;
      font: var(--app-type-small);
      text-wrap: balance;
      color: var(--app-ink-2);
    }
    app-button {
      width: 100%;
      margin-top: var(--app-space-4);
    }
  `,
})
export class NullStateComponent {
  readonly config = input<NullStateConfig | null>();
  readonly nullStateBtnClick = output();

  protected readonly light = ThemeColor.LIGHT;
  protected readonly shown = lastNonEmpty(this.config);
}
