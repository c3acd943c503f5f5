import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';

import { CommonIconsUrls } from '../../core/constants/common-icons';
import { FontWeight, ThemeColor, UiSize } from '../../core/constants/ui';
import { IconComponent } from '../../ui/icon/icon.component';
import {
  LinkWithIconComponent,
  type LinkWithIconConfig,
} from '../../ui/link-with-icon/link-with-icon.component';
import { StructuredContentParserComponent } from '../../ui/structured-content/structured-content-parser.component';
import { StructuredContentTemplateDirective } from '../../ui/structured-content/structured-content-template.directive';
import type { StructuredContentNode } from '../../ui/structured-content/structured-content.model';

/** Shows a short form of the cancellation policy, and a link to the full one. */
@Component({
  selector: 'app-cancellation-policy-preview-parser',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    IconComponent,
    LinkWithIconComponent,
    NgTemplateOutlet,
    StructuredContentParserComponent,
    StructuredContentTemplateDirective,
  ],
  templateUrl: './cancellation-policy-preview-parser.component.html',
  styles: `
    :host {
      display: block;
      font: var(--app-type-small);
      color: var(--app-ink);
    }
    h3 {
      margin: 0 0 8px;
      font: var(--app-type-name);
    }
    ul,
    ol {
      margin: 0;
      padding: 0;
    }
    ul {
      list-style: none;
    }
    ol {
      padding-left: 16px;
    }
    li {
      margin-bottom: 8px;
    }
    /* Icon and gap are 16px wide together, so that the text is in line with numbered lists and "Read More". */
    ul li {
      display: flex;
      gap: 2px;
    }
    ul app-icon {
      flex: none;
      width: 14px;
      height: 1rem;
    }
    app-link-with-icon {
      margin-left: 16px;
    }
  `,
})
export class CancellationPolicyPreviewParserComponent {
  readonly content = input<readonly StructuredContentNode[] | null>();
  readonly cancellationPolicyDetailsClick = output();

  protected readonly blockIcon = CommonIconsUrls.BLOCK_ICON;
  protected readonly readMore: LinkWithIconConfig = {
    data: { text: 'Read More' },
    config: {
      showEllipsis: true,
      hideIcon: true,
      fontWeight: FontWeight.BOLDER,
      size: UiSize.DEFAULT,
      color: ThemeColor.PRIMARY,
    },
  };
}
