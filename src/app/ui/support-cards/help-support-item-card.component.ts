import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';

import { FontWeight, ThemeColor, UiSize } from '../../core/constants/ui';
import { CardLinkDirective } from '../feedback/card-link.directive';
import { UiFeedbackDirective } from '../feedback/ui-feedback.directive';
import { IconComponent } from '../icon/icon.component';
import {
  LinkWithIconComponent,
  type LinkWithIconConfig,
} from '../link-with-icon/link-with-icon.component';

/** A card that offers help. A tap on its link emits both `linkClick` and `cardClick`, so a screen uses only one. */
@Component({
  selector: 'app-help-support-item-card',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    CardLinkDirective,
    IconComponent,
    LinkWithIconComponent,
    NgTemplateOutlet,
    UiFeedbackDirective,
  ],
  templateUrl: './help-support-item-card.component.html',
  styleUrl: './help-support-item-card.component.css',
})
export class HelpSupportItemCardComponent {
  readonly heading = input<string>();
  readonly headingStyle = input<{ fontWeight: FontWeight }>({ fontWeight: FontWeight.BOLD });
  readonly description = input<string>();
  readonly ctaText = input<string>();
  readonly ctaConfig = input<LinkWithIconConfig['config']>({
    showEllipsis: true,
    fontWeight: FontWeight.BOLD,
    size: UiSize.DEFAULT,
    color: ThemeColor.PRIMARY,
  });
  readonly iconSrc = input<string>();
  readonly isCardClickable = input(false);
  readonly linkClick = output();
  readonly cardClick = output();

  protected readonly link = computed(() => {
    const text = this.ctaText();
    return text ? { data: { text }, config: this.ctaConfig() } : null;
  });
}
