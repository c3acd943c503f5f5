import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';

import { ThemeColor, UiSize } from '../../core/constants/ui';
import { IconComponent } from '../icon/icon.component';

export interface OtherInfoConfig {
  icon?: string;
  size?: UiSize;
  /** WARNING or SUCCESS. With any other value, or none, the notice has the colour for danger. */
  themeColor?: ThemeColor;
}

export interface OtherInfoRow {
  title?: string;
  description: string;
}

/** A tinted notice, for example on a booking or in a form. */
@Component({
  selector: 'app-other-info',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent],
  template: `
    @if (otherInfoConfig().icon; as icon) {
      <app-icon [src]="icon" aria-hidden="true" />
    }
    <div>
      @if (heading()) {
        <h4>{{ heading() }}</h4>
      }
      @for (row of otherInfoData(); track $index) {
        <p>
          @if (row.title) {
            <b>{{ row.title }}: </b>
          }
          {{ row.description }}
        </p>
      }
    </div>
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--app-space-2);
      padding: 12px;
      border-radius: var(--app-corner-read);
      background: var(--app-wash-danger);
      font: 400 0.875rem/1.15 var(--app-font);
      --theme-ink: var(--app-ink-danger);
    }
    :host(.warning) {
      background: var(--app-wash-warning);
      --theme-ink: var(--app-ink-warning);
    }
    :host(.success) {
      background: var(--app-wash-success);
      --theme-ink: var(--app-ink-success);
      color: var(--theme-ink);
    }
    div {
      flex: 1;
      min-width: 0;
      overflow-wrap: anywhere;
    }
    app-icon {
      flex: none;
      font-size: 1rem;
      color: var(--theme-ink);
    }
    h4 {
      margin: 0 0 12px;
      font: 600 0.875rem/1.15 var(--app-font);
      color: var(--theme-ink);
    }
    p {
      margin: 0;
    }
    p + p {
      margin-top: 4px;
    }
    b {
      font-weight: 500;
      color: var(--theme-ink);
    }
    :host(.large) h4 {
      font-size: 1rem;
    }
    :host(.small) {
      padding: 8px;
      font-size: 0.75rem;
    }
    :host(.large) p + p,
    :host(.small) p + p {
      margin-top: 8px;
    }
  `,
  host: { '[class]': 'classes()' },
})
export class OtherInfoComponent {
  readonly heading = input<string>();
  readonly otherInfoConfig = input.required<OtherInfoConfig>();
  readonly otherInfoData = input<readonly OtherInfoRow[] | null>();

  protected readonly classes = computed(() => {
    const { size, themeColor } = this.otherInfoConfig();
    return [size ?? '', themeColor ?? ''];
  });
}
