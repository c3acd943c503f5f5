import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';

import { refreshErrorTextFor } from '../../core/constants/connection-error-texts';
import { RefreshComponentType, ThemeColor, UiSize } from '../../core/constants/ui';
import type { ButtonConfig } from '../button/button-config.model';
import { ButtonComponent } from '../button/button.component';

export interface RefreshConfig {
  componentType: RefreshComponentType;
  showDirective: boolean;
  /** 0 or 500: picks the texts. */
  statusCode: number | null;
}

/**
 * Shows its content, or, when loading that failed, what went wrong and a way to try again. The content
 * stays alive meanwhile.
 */
@Component({
  selector: 'app-refresh-overlay',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ButtonComponent],
  template: `
    <div [hidden]="config().showDirective"><ng-content /></div>
    @if (config().showDirective) {
      <section [class.full]="isFull()" role="alert">
        @if (isFull()) {
          <img [src]="text().image.src" alt="" width="200" height="160" />
          <h3>{{ text().heading }}</h3>
        }
        <p>{{ text().description }}</p>
        <app-button [field]="button" (btnClick)="primaryCallback.emit()" />
      </section>
    }
  `,
  styles: `
    :host {
      display: block;
    }
    section {
      display: flex;
      flex-direction: column;
      align-items: center;
      padding: 40px var(--app-space-4);
      text-align: center;
    }
    .full {
      justify-content: center;
      min-height: 70vh;
    }
    img {
      margin-bottom: 40px;
      object-fit: contain;
    }
    h3 {
      margin: 0 0 var(--app-space-2);
      font: var(--app-type-name);
    }
    p {
      max-width: 300px;
      margin: 0 0 var(--app-space-6);
      font: var(--app-type-small);
      color: var(--app-ink-2);
    }
    app-button {
      width: 100%;
    }
  `,
})
export class RefreshOverlayComponent {
  readonly config = input.required<RefreshConfig>();
  readonly primaryCallback = output();

  protected readonly isFull = computed(
    () => this.config().componentType === RefreshComponentType.FULL_PAGE,
  );
  protected readonly text = computed(() => refreshErrorTextFor(this.config().statusCode));
  protected readonly button: ButtonConfig = {
    label: 'Retry',
    color: ThemeColor.PRIMARY,
    fill: 'solid',
    size: UiSize.LARGE,
    expand: 'block',
  };
}
