import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  input,
  output,
  type TemplateRef,
} from '@angular/core';

import { FontWeight, ThemeColor, UiSize } from '../../core/constants/ui';
import { IconComponent } from '../icon/icon.component';
import {
  LinkWithIconComponent,
  type LinkWithIconConfig,
} from '../link-with-icon/link-with-icon.component';

export interface InfoCardConfig {
  /** The colour of the heading. */
  type?: ThemeColor;
  icon?: { src: string; color?: ThemeColor };
  heading: string;
  title?: string;
  description?: string;
  texts?: readonly string[];
  link: { show: boolean; data: LinkWithIconConfig };
  /** Extra content from the screen, shown at the bottom of the card. */
  template?: { show: boolean; bottom: TemplateRef<unknown> };
}

const LINK_LOOK: LinkWithIconConfig['config'] = {
  showEllipsis: true,
  fontWeight: FontWeight.BOLD,
  size: UiSize.LARGE,
  color: ThemeColor.PRIMARY,
};

/** A card with a heading, texts and a link. */
@Component({
  selector: 'app-info-card',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, LinkWithIconComponent, NgTemplateOutlet],
  template: `
    @let card = config();
    <h3 [class]="card.type ? 'theme-text ion-color-' + card.type : ''">
      @if (card.icon; as icon) {
        <app-icon [src]="icon.src" [color]="icon.color" aria-hidden="true" />
      }
      {{ card.heading }}
    </h3>
    @if (card.title) {
      <p class="title">{{ card.title }}</p>
    }
    @if (card.description) {
      <p>{{ card.description }}</p>
    }
    @for (text of card.texts; track $index) {
      <p class="text">{{ text }}</p>
    }
    @if (card.link.show) {
      <app-link-with-icon [config]="link()" (linkClick)="linkClickCallback.emit()" />
    }
    @if (card.template?.show) {
      <ng-container [ngTemplateOutlet]="card.template?.bottom ?? null" />
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: var(--app-space-2);
      padding: var(--app-space-4);
    }
    h3 {
      display: flex;
      align-items: center;
      gap: var(--app-space-2);
      margin: 0;
      font: 600 1.125rem/1.35 var(--app-font);
    }
    app-icon {
      flex: none;
      font-size: 1.5rem;
    }
    p {
      margin: 0;
      color: var(--app-ink-2);
      overflow-wrap: anywhere;
    }
    .title {
      font-weight: 600;
    }
    .text {
      font-size: 1rem;
      color: inherit;
    }
    app-link-with-icon {
      margin-top: var(--app-space-1);
    }
  `,
  host: { class: 'raised' },
})
export class InfoCardComponent {
  readonly config = input.required<InfoCardConfig>();
  readonly linkClickCallback = output();

  protected readonly link = computed<LinkWithIconConfig>(() => ({
    config: LINK_LOOK,
    ...this.config().link.data,
  }));
}
