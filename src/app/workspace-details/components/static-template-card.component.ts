import { ChangeDetectionStrategy, Component, input } from '@angular/core';

import type { PolicySection } from '../../catalogue/workspace-replies.model';

export const StaticTemplateCardType = { DEFAULT: 'DEFAULT' } as const;
export type StaticTemplateCardType =
  (typeof StaticTemplateCardType)[keyof typeof StaticTemplateCardType];

export interface StaticTemplateCardConfig {
  staticData: PolicySection;
  cardType: StaticTemplateCardType;
}

/** Shows one section of a text from the server. */
@Component({
  selector: 'app-static-template-card',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @if (config().cardType === types.DEFAULT) {
      @let section = config().staticData;
      <h2>{{ section.header.title }}</h2>
      @for (text of section.header.texts; track $index) {
        <p>{{ text }}</p>
      }
      @if (section.dataList?.length) {
        <ol>
          @for (entry of section.dataList; track $index) {
            <li>
              @for (text of entry.texts; track $index) {
                <span>{{ text }} </span>
              }
            </li>
          }
        </ol>
      }
    }
  `,
  styles: `
    :host {
      display: block;
      padding: var(--app-space-4);
      font: var(--app-type-body);
    }
    :host:empty {
      display: none;
    }
    h2 {
      margin: 0;
      font: var(--app-type-name);
      color: var(--ion-color-secondary);
    }
    p {
      margin: var(--app-space-2) 0 0;
      color: var(--app-ink-2);
    }
    ol {
      margin: var(--app-space-3) 0 0;
      padding-left: 20px;
    }
    li + li {
      margin-top: var(--app-space-2);
    }
    li::marker {
      font-weight: 600;
      color: var(--app-ink-2);
    }
  `,
  host: { class: 'raised' },
})
export class StaticTemplateCardComponent {
  readonly config = input.required<StaticTemplateCardConfig>();

  protected readonly types = StaticTemplateCardType;
}
