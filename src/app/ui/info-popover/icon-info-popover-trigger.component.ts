import { ChangeDetectionStrategy, Component, computed, input, signal } from '@angular/core';

import { CommonIconsUrls } from '../../core/constants/common-icons';
import { ButtonFill, ThemeColor, UiSize } from '../../core/constants/ui';
import type { ButtonConfig } from '../button/button-config.model';
import { ButtonComponent } from '../button/button.component';
import { IconComponent } from '../icon/icon.component';
import { bySize } from '../sizes';
import { GenericInfoPopoverComponent } from './generic-info-popover.component';
import type { InfoPopoverConfig } from './info-popover-config.model';

/** A small help icon next to a label. A tap on it explains the label in a popover. */
@Component({
  selector: 'app-icon-info-popover-trigger',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ButtonComponent, GenericInfoPopoverComponent, IconComponent],
  template: `
    <app-button [field]="button" (btnClick)="tapped.set($event)">
      <span #content class="mark">
        <app-icon
          aria-label="More information"
          [src]="config().iconSrc ?? helpIcon"
          [style.font-size.rem]="iconSize()"
          [style]="config().iconStyle"
        />
      </span>
    </app-button>
    @if (opened(); as bubble) {
      <app-generic-info-popover [config]="bubble" (onPopoverDidDismiss)="tapped.set(undefined)" />
    }
  `,
  styles: `
    :host {
      display: inline-block;
      vertical-align: middle;
    }
    app-button {
      display: block;
    }
    .mark {
      display: flex;
    }
  `,
})
export class IconInfoPopoverTriggerComponent {
  readonly config = input.required<InfoPopoverConfig>();

  protected readonly helpIcon = CommonIconsUrls.HELPICON_DARK;
  protected readonly button: ButtonConfig = {
    fill: ButtonFill.CLEAR,
    color: ThemeColor.DARK,
    cssStyles: { padding: '0', minHeight: '0', border: '0' },
  };
  protected readonly iconSize = computed(() =>
    bySize(
      { [UiSize.LARGE]: 1, [UiSize.DEFAULT]: 0.875, [UiSize.SMALL]: 0.75 },
      this.config().size,
    ),
  );
  protected readonly tapped = signal<Event | undefined>(undefined);
  protected readonly opened = computed<InfoPopoverConfig | undefined>(() => {
    const event = this.tapped();
    return event && { ...this.config(), event };
  });
}
