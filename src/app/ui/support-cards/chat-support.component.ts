import { ChangeDetectionStrategy, Component, input, linkedSignal, output } from '@angular/core';

import { CommonIconsUrls } from '../../core/constants/common-icons';
import { FontWeight, ThemeColor, UiSize } from '../../core/constants/ui';
import { IconComponent } from '../icon/icon.component';
import {
  LinkWithIconComponent,
  type LinkWithIconConfig,
} from '../link-with-icon/link-with-icon.component';

export interface ChatSupportConfig {
  /** A small line above the heading. */
  label?: string;
  heading: string;
  /** Replaces the link's text or its look, each as a whole. */
  link?: Partial<LinkWithIconConfig>;
}

const LINK: LinkWithIconConfig = {
  data: { text: 'Connect with Ovra experts' },
  config: {
    showEllipsis: true,
    fontWeight: FontWeight.BOLDER,
    size: UiSize.DEFAULT,
    color: ThemeColor.PRIMARY,
  },
};

/** Offers a live chat, which its host opens. */
@Component({
  selector: 'app-chat-support',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, LinkWithIconComponent],
  template: `
    <div class="icon"><app-icon [src]="icon" aria-hidden="true" /></div>
    <div class="texts">
      @if (config().label; as label) {
        <p>{{ label }}</p>
      }
      <h3>{{ config().heading }}</h3>
      <app-link-with-icon [config]="link()" (linkClick)="openChat.emit(true)" />
    </div>
  `,
  styles: `
    :host {
      display: flex;
      overflow: hidden;
    }
    .icon {
      display: grid;
      flex: none;
      place-items: center;
      width: 25%;
      background: var(--app-floor);
      font-size: 40px;
      color: var(--ion-color-primary);
    }
    .texts {
      flex: 1;
      min-width: 0;
      padding: var(--app-space-4);
    }
    p {
      margin: 0 0 var(--app-space-1);
      font: var(--app-type-small);
      font-weight: 600;
      color: var(--app-ink-3);
    }
    h3 {
      margin: 0 0 var(--app-space-2);
      font: var(--app-type-name);
      color: var(--ion-color-secondary);
    }
  `,
  host: { class: 'raised' },
})
export class ChatSupportComponent {
  readonly config = input.required<ChatSupportConfig>();
  readonly openChat = output<boolean>();

  protected readonly icon = CommonIconsUrls.HELP_PRIMARY;
  protected readonly link = linkedSignal<ChatSupportConfig, LinkWithIconConfig>({
    source: this.config,
    computation: ({ link }, previous) => ({ ...(previous?.value ?? LINK), ...link }),
  });
}
