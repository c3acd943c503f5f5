import { ChangeDetectionStrategy, Component, input } from '@angular/core';

import type { GstDetail } from '../../core/profile/user-profile.model';
import { SafeHtmlPipe } from '../../ui/markup/safe-html.pipe';

/** A GST number and its address. */
@Component({
  selector: 'app-gst-list-base-card',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [SafeHtmlPipe],
  template: `
    <dl>
      <dt>GST Number</dt>
      <dd>{{ config().gstNumber }}</dd>
      <dt>GST Address</dt>
      <dd class="address" [innerHTML]="config().address | safeHtml"></dd>
    </dl>
  `,
  styles: `
    dl {
      margin: 0;
    }
    dt {
      font: var(--app-type-small);
      color: var(--app-ink-2);
    }
    dd {
      margin: 2px 0 12px;
      font: var(--app-type-label);
    }
    dd:last-child {
      margin-bottom: 0;
    }
    .address {
      white-space: pre-line;
      overflow-wrap: anywhere;
    }
  `,
})
export class GstListBaseCardComponent {
  readonly config = input.required<GstDetail>();
}
