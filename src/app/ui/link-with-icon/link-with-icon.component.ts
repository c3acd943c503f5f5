import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';

import { CommonIconsUrls } from '../../core/constants/common-icons';
import { FontWeight, ThemeColor, UiSize } from '../../core/constants/ui';
import { UiFeedbackDirective } from '../feedback/ui-feedback.directive';
import { IconComponent } from '../icon/icon.component';

export interface LinkWithIconConfig {
  config?: {
    color?: ThemeColor;
    cssStyles?: Record<string, string>;
    size?: UiSize;
    fontWeight?: FontWeight;
    showEllipsis?: boolean;
    /** Whether the icon stands at the far end of the line. */
    flexArrow?: boolean;
    centered?: boolean;
    hideIcon?: boolean;
    iconUrl?: string;
    icon?: { src?: string; cssClasses?: string; color?: ThemeColor };
  };
  data: { text: string };
}

/** A text link. An arrow or another icon follows it, unless `hideIcon` is set. */
@Component({
  selector: 'app-link-with-icon',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, UiFeedbackDirective],
  template: `
    <button
      type="button"
      class="thumb-sized"
      appUiFeedback
      [feedbackColor]="styles()['color']"
      [class]="classes()"
      [style]="styles()"
      (click)="linkClick.emit($event)"
    >
      <span [class.cut]="look().showEllipsis">{{ config().data.text }}</span>
      @if (!look().hideIcon) {
        <app-icon
          [src]="icon()"
          [color]="look().icon?.color"
          [class]="look().icon?.cssClasses"
          aria-hidden="true"
        />
      }
    </button>
  `,
  styleUrl: './link-with-icon.component.css',
})
export class LinkWithIconComponent {
  readonly config = input.required<LinkWithIconConfig>();
  readonly linkClick = output<Event>();

  protected readonly look = computed(() => this.config().config ?? {});
  protected readonly icon = computed(
    () => this.look().icon?.src ?? this.look().iconUrl ?? CommonIconsUrls.ARROW_FORWARD,
  );
  /** A theme colour in `color` replaces the colour in `cssStyles`. */
  protected readonly styles = computed(() => {
    const { color, cssStyles = {} } = this.look();
    return color ? { ...cssStyles, color: '' } : cssStyles;
  });
  protected readonly classes = computed(() => {
    const { color, size, fontWeight, flexArrow, centered } = this.look();
    return [
      this.styles()['color'] ? '' : `theme-text ion-color-${color ?? ThemeColor.PRIMARY}`,
      size ?? UiSize.DEFAULT,
      fontWeight ?? '',
      flexArrow ? 'spread' : '',
      centered ? 'centred' : '',
    ].join(' ');
  });
}
