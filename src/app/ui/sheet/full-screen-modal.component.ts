import { ChangeDetectionStrategy, Component, input, output, viewChild } from '@angular/core';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonModal } from '@ionic/angular/ion-modal';
import { firstValueFrom, ReplaySubject } from 'rxjs';

import { ModalHeaderComponent } from '../modal-header/modal-header.component';
import { holdBackButton } from './hold-back-button';
import type { ModalClosing } from './modal-closing';

/** A modal over the whole screen, which opens when a screen places it. */
@Component({
  selector: 'app-full-screen-modal',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IonHeader, IonModal, ModalHeaderComponent],
  template: `
    <ion-modal
      [isOpen]="true"
      [backdropDismiss]="!hideHeader()"
      [attr.aria-label]="heading() || null"
      (willPresent)="opened.next()"
      (didDismiss)="closed.emit($event.detail)"
    >
      <ng-template>
        <div class="ion-page">
          @if (!hideHeader()) {
            <ion-header class="ion-no-border">
              <app-modal-header>
                <h2>{{ heading() }}</h2>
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
  /** Without a header only its own buttons close it. */
  readonly hideHeader = input(false);
  readonly closed = output<ModalClosing>();

  protected readonly opened = new ReplaySubject<void>(1);
  private readonly modal = viewChild.required(IonModal);

  constructor() {
    holdBackButton();
  }

  async close(data?: unknown, role?: string): Promise<void> {
    // A modal that is still to open ignores a dismissal, and then stays.
    await firstValueFrom(this.opened);
    await this.modal().dismiss(data, role);
  }
}
