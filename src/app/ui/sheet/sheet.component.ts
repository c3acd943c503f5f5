import { ChangeDetectionStrategy, Component, input, output, viewChild } from '@angular/core';
import { IonModal } from '@ionic/angular/ion-modal';

import { ModalHeaderComponent } from '../modal-header/modal-header.component';
import type { ModalClosing } from './modal-closing';
import { OpensAtOnceDirective } from './opens-at-once.directive';

/**
 * A bottom sheet as high as its content. Long content scrolls, but an element marked `sheetFooter` stays visible. The
 * sheet opens as soon as a template creates it. On `closed`, the screen must remove it from the template.
 */
@Component({
  selector: 'app-sheet',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IonModal, ModalHeaderComponent, OpensAtOnceDirective],
  template: `
    <ion-modal
      appOpensAtOnce
      [isOpen]="true"
      [initialBreakpoint]="1"
      [breakpoints]="[0, 1]"
      [handle]="true"
      handleBehavior="none"
      [attr.aria-label]="heading() || null"
      (didDismiss)="closed.emit($event.detail)"
    >
      <ng-template>
        @if (heading()) {
          <app-modal-header>
            <h2>{{ heading() }}</h2>
            <ng-content select="[sheetHeading]" />
          </app-modal-header>
        }
        <!-- With the class "ion-content-scroll-host", Ionic can tell scrolling from dragging the sheet down. -->
        <div class="body ion-content-scroll-host">
          <ng-content />
        </div>
        <div class="footer"><ng-content select="[sheetFooter]" /></div>
      </ng-template>
    </ion-modal>
  `,
  styles: `
    ion-modal {
      /* Leaves room for the camera when the phone is held sideways. */
      --max-width: calc(100% - env(safe-area-inset-right, 0px) - env(safe-area-inset-left, 0px));
      --height: auto;
      --max-height: 90%;
    }
    /* Not set with --border-radius, because on iOS that variable must be a single value. */
    ion-modal::part(content) {
      border-radius: var(--app-corner-sheet);
    }
    ion-modal::part(handle) {
      background: var(--app-line);
    }
    app-modal-header {
      flex: none;
      margin-top: var(--app-space-4);
    }
    h2 {
      margin: 0;
      font: inherit;
    }
    .body {
      min-height: 0;
      overflow: hidden auto;
      overscroll-behavior: contain;
      padding: var(--app-space-2) var(--app-space-4)
        calc(var(--app-space-4) + var(--ion-safe-area-bottom, 0px));
    }
    .body:first-child {
      padding-top: var(--app-space-6);
    }
    .body:has(+ .footer > *) {
      padding-bottom: var(--app-space-4);
    }
    .footer {
      flex: none;
      padding: 0 var(--app-space-4) calc(var(--app-space-4) + var(--ion-safe-area-bottom, 0px));
    }
    .footer:empty {
      display: none;
    }
  `,
})
export class SheetComponent {
  /** With a heading, the sheet also has a close button. */
  readonly heading = input('');
  readonly closed = output<ModalClosing>();

  private readonly modal = viewChild.required(OpensAtOnceDirective);

  close(data?: unknown, role?: string): Promise<void> {
    return this.modal().close(data, role);
  }
}
