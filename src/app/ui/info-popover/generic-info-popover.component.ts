import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { IonPopover } from '@ionic/angular/ion-popover';

import type { ModalClosing } from '../sheet/modal-closing';
import { OpensAtOnceDirective } from '../sheet/opens-at-once.directive';
import type { InfoPopoverConfig } from './info-popover-config.model';

/** A dark popover that opens as soon as it is created, and points at the tapped element. */
@Component({
  selector: 'app-generic-info-popover',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IonPopover, OpensAtOnceDirective],
  template: `
    <ion-popover
      appOpensAtOnce
      mode="ios"
      [isOpen]="true"
      [event]="config().event"
      (didDismiss)="onPopoverDidDismiss.emit($event.detail)"
    >
      <ng-template>
        <p [innerHTML]="config().popoverConfig.config.content"></p>
      </ng-template>
    </ion-popover>
  `,
  styles: `
    ion-popover {
      --background: var(--ion-color-dark);
      --backdrop-opacity: 0;
      --box-shadow: none;
      --width: max-content;
      --max-width: min(300px, calc(100vw - 32px));
      --min-width: 0;
    }
    ion-popover::part(content) {
      border-radius: 0;
    }
    p {
      margin: 0;
      padding: var(--app-space-2);
      font: 400 0.875rem/1.15 var(--app-font);
      overflow-wrap: anywhere;
      color: var(--ion-color-dark-contrast);
    }
  `,
})
export class GenericInfoPopoverComponent {
  readonly config = input.required<InfoPopoverConfig>();

  readonly onPopoverDidDismiss = output<ModalClosing>();
}
