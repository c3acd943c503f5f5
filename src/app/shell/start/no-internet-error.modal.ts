import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  type Injector,
  input,
} from '@angular/core';

import { ButtonComponent } from '../../ui/button/button.component';
import type { ButtonConfig } from '../../ui/button/button-config.model';
import { modalController } from '../../core/overlays/modal-controller';
import { UtilsService } from '../../core/common/utils.service';
import { connectionErrorTextFor } from '../../core/constants/connection-error-texts';

/** Shown when the app cannot start. */
@Component({
  selector: 'app-no-internet-error-modal',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ButtonComponent],
  template: `
    <div class="stack">
      <img [src]="text().image.src" alt="" width="200" height="200" />
      <h1>{{ text().heading }}</h1>
      <p>{{ text().description }}</p>
      <app-button [field]="retryButton" (btnClick)="retry()" />
    </div>
  `,
  styleUrl: './no-internet-error.modal.css',
})
export class NoInternetErrorModalComponent {
  /** Any failure: an object with a `status`, an `Error`, or undefined. */
  readonly err = input<unknown>();

  private readonly utils = inject(UtilsService);
  protected readonly text = computed(() =>
    connectionErrorTextFor((this.err() as { status?: number } | null | undefined)?.status),
  );
  protected readonly retryButton: ButtonConfig = {
    label: 'Retry',
    color: 'primary',
    fill: 'solid',
    size: 'large',
    expand: 'full',
  };

  protected retry(): void {
    void this.utils.closeModalDialog();
  }
}

/** Shows the error with the button "Retry", and waits until the modal is closed. */
export async function showConnectionError(injector: Injector, err: unknown): Promise<void> {
  const modal = await modalController(injector).create({
    component: NoInternetErrorModalComponent,
    componentProps: { err },
    animated: true,
    backdropDismiss: false,
  });
  const closed = modal.onDidDismiss();
  await modal.present();
  await closed;
}
