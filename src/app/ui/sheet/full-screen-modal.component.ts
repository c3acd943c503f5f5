import { ChangeDetectionStrategy, Component, input, output, viewChild } from '@angular/core';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonModal } from '@ionic/angular/ion-modal';

import { ModalHeaderComponent } from '../modal-header/modal-header.component';
import type { ModalClosing } from './modal-closing';
import { OpensAtOnceDirective } from './opens-at-once.directive';

/** A modal over the whole screen. It opens as soon as a template creates it. */
@Component({
  selector: 'app-full-screen-modal',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IonHeader, IonModal, ModalHeaderComponent, OpensAtOnceDirective],
  template: `
    <ion-modal
      appOpensAtOnce
      [isOpen]="true"
      [backdropDismiss]="!hideHeader()"
      [attr.aria-label]="heading() || null"
      (didDismiss)="closed.emit($event.detail)"
    >
      <ng-template>
        <div class="ion-page">
          @if (!hideHeader() && !hasOwnHeader()) {
            <ion-header class="ion-no-border">
              <app-modal-header>
                @if (heading()) {
                  <h2>{{ heading() }}</h2>
                }
                <ng-content select="[modalHeading]" />
              </app-modal-header>
            </ion-header>
          }
          <ng-content />
        </div>
      </ng-template>
    </ion-modal>
  `,
  styles: `
    h2 {
      margin: 0;
      font: inherit;
    }
  `,
})
export class FullScreenModalComponent {
  readonly heading = input('');
  /** Whether to leave out the header. The member can then close the modal only with buttons in the content. */
  readonly hideHeader = input(false);
  /** Whether the content has its own header, with a button that closes the modal. */
  readonly hasOwnHeader = input(false);
  readonly closed = output<ModalClosing>();

  private readonly modal = viewChild.required(OpensAtOnceDirective);

  close(data?: unknown, role?: string): Promise<void> {
    return this.modal().close(data, role);
  }
}
