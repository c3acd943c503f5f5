import { ChangeDetectionStrategy, Component, computed, input, linkedSignal } from '@angular/core';

import { CommonIconsUrls } from '../../core/constants/common-icons';
import { ButtonFill, FontWeight, IconSlot, ThemeColor, UiSize } from '../../core/constants/ui';
import type { ButtonConfig } from '../button/button-config.model';
import { ButtonComponent } from '../button/button.component';
import { IconComponent } from '../icon/icon.component';
import type { LinkWithIconConfig } from '../link-with-icon/link-with-icon.component';

export interface ChatSupportConfig {
  /** A small line above the heading. */
  label?: string;
  heading: string;
  /** Replaces the text of the link (`data`), its look (`config`), or both. */
  link?: Partial<LinkWithIconConfig>;
}

const LINK: LinkWithIconConfig = {
  data: { text: 'Connect with Ovra experts' },
  config: { fontWeight: FontWeight.BOLDER, size: UiSize.DEFAULT, color: ThemeColor.PRIMARY },
};
/** Looks like a link. It is a button, because only a button can show that it is busy while the chat opens. */
const BUTTON: ButtonConfig = {
  fill: ButtonFill.CLEAR,
  iconPath: CommonIconsUrls.ARROW_FORWARD,
  iconSlot: IconSlot.END,
  cssStyles: {
    minHeight: '1.625rem',
    padding: '0',
    border: '0',
    gap: '2px',
    fontSize: '0.875rem',
    textAlign: 'left',
  },
};

/** Offers a live chat. The screen opens it with `openChat`. */
@Component({
  selector: 'app-chat-support',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ButtonComponent, IconComponent],
  template: `
    <div class="icon"><app-icon [src]="icon" aria-hidden="true" /></div>
    <div class="texts">
      @if (config().label; as label) {
        <p>{{ label }}</p>
      }
      <h3>{{ config().heading }}</h3>
      <app-button [field]="button()" [action]="openChat()" />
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
  readonly openChat = input<() => Promise<unknown>>();

  protected readonly icon = CommonIconsUrls.HELP_PRIMARY;
  private readonly link = linkedSignal<ChatSupportConfig, LinkWithIconConfig>({
    source: this.config,
    computation: ({ link }, previous) => ({ ...(previous?.value ?? LINK), ...link }),
  });
  protected readonly button = computed<ButtonConfig>(() => {
    const { data, config } = this.link();
    return { ...BUTTON, ...config, label: data.text };
  });
}
