import {
  ChangeDetectionStrategy,
  Component,
  computed,
  input,
  type OnInit,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { IonModal } from '@ionic/angular/ion-modal';
import type { BackButtonEvent } from '@ionic/core';

import { CommonIconsUrls } from '../../core/constants/common-icons';
import { ButtonExpand, ButtonFill, ThemeColor, UiSize } from '../../core/constants/ui';
import { AnimatedImageComponent } from '../animated-image/animated-image.component';
import type { ButtonConfig } from '../button/button-config.model';
import { ButtonRowComponent } from '../button/button-row.component';
import { ButtonComponent } from '../button/button.component';
import { IconComponent } from '../icon/icon.component';
import { cleanHtml } from '../markup/clean-html';
import { SafeHtmlPipe } from '../markup/safe-html.pipe';
import { OpensAtOnceDirective } from '../sheet/opens-at-once.directive';
import type { GenericStatusModalConfig } from './generic-status-modal.model';

const BASE_BUTTON: ButtonConfig = {
  color: ThemeColor.PRIMARY,
  label: 'Done',
  expand: ButtonExpand.FULL,
  fill: ButtonFill.SOLID,
  size: UiSize.LARGE,
  showLoader: false,
};

/** Just below the priority of Ionic (100), so that the back button still closes a modal that can be dismissed. */
const BELOW_OVERLAYS = 99;

/** A centred card with a message or a question, and buttons below it. */
@Component({
  selector: 'app-generic-status-modal',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    AnimatedImageComponent,
    ButtonComponent,
    ButtonRowComponent,
    IconComponent,
    IonModal,
    OpensAtOnceDirective,
    SafeHtmlPipe,
  ],
  templateUrl: './generic-status-modal.component.html',
  styleUrl: './generic-status-modal.component.css',
  host: { '(document:ionBackButton)': 'goOn($event)' },
})
export class GenericStatusModalComponent implements OnInit {
  readonly config = input.required<GenericStatusModalConfig>();
  readonly opened = output();
  /** Emits the chosen button, or undefined if the modal has closed without one. */
  readonly modalDismissEvent = output<ButtonConfig | undefined>();

  private readonly modal = viewChild.required(OpensAtOnceDirective);

  /** The whole text without markup. A screen reader says it when the modal opens. */
  protected readonly message = computed(() => {
    const { heading, description = '', instruction } = this.config();
    const markup = cleanHtml(description).replace(/</g, ' <');
    const { body } = new DOMParser().parseFromString(markup, 'text/html');
    return [heading, body.textContent.trim(), instruction].filter(Boolean).join('. ');
  });

  // Set only once, in `ngOnInit`: a later `config` does not change them.
  protected buttons: ButtonConfig[] = [];
  protected icon = '';
  protected readonly animation = signal<string | null>(null);

  ngOnInit(): void {
    const { buttonConfigs, iconUrl, animatedImagePath } = this.config();
    this.buttons = buttonConfigs.map((button) => ({ ...BASE_BUTTON, ...button }));
    this.icon = iconUrl ?? CommonIconsUrls.SUCCESS_PRIMARY;
    this.animation.set(animatedImagePath ?? null);
  }

  protected choose(button: ButtonConfig): void {
    void this.modal().close(button);
  }

  /**
   * Makes the phone's back button choose the first button. Of two buttons, put the less important one first. With
   * `allowOverlayDismiss`, the back button closes the modal without a choice.
   */
  protected goOn(event: Event): void {
    const [first] = this.buttons;
    if (first) {
      (event as BackButtonEvent).detail.register(BELOW_OVERLAYS, () => {
        this.choose(first);
      });
    }
  }
}
