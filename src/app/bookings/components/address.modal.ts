import {
  ChangeDetectionStrategy,
  Component,
  inject,
  input,
  type OnInit,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import type { WorkspaceAddress } from '../../catalogue/workspace.model';
import { WorkspaceService } from '../../catalogue/workspace.service';
import { dataOf, Refusal } from '../../core/api/reply';
import { GlobalService } from '../../core/common/global.service';
import { ErrorTrackingService } from '../../core/errors/error-tracking.service';
import type { ModalClosing } from '../../ui/sheet/modal-closing';
import { FullScreenModalComponent } from '../../ui/sheet/full-screen-modal.component';
import { AddressComponent } from '../../catalogue/components/address.component';

/** Shows how to reach a booked workspace. */
@Component({
  selector: 'app-address-modal',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [AddressComponent, FullScreenModalComponent, IonContent],
  template: `
    <app-full-screen-modal [heading]="pageHeading()" (closed)="modalDidDismiss.emit($event)">
      <ion-content>
        <div class="stack">
          @if (isLoading()) {
            <div class="skeleton">
              <i style="width: 40%"></i>
              <i style="width: 90%"></i>
              <i style="height: 160px"></i>
              <i style="width: 50%"></i>
              <i style="width: 70%"></i>
            </div>
          } @else {
            <app-address [addressData]="addressData()" />
          }
        </div>
      </ion-content>
    </app-full-screen-modal>
  `,
})
export class AddressModalComponent implements OnInit {
  readonly workspaceSlug = input.required<string>();
  readonly modalDidDismiss = output<ModalClosing>();

  private readonly workspaces = inject(WorkspaceService);
  private readonly global = inject(GlobalService);
  private readonly errorTracking = inject(ErrorTrackingService);
  private readonly modal = viewChild.required(FullScreenModalComponent);

  protected readonly isLoading = signal(false);
  protected readonly pageHeading = signal('How to reach?');
  protected readonly addressData = signal<WorkspaceAddress | undefined>(undefined);

  ngOnInit(): void {
    const slug = this.workspaceSlug();
    if (!slug) {
      return;
    }
    this.isLoading.set(true);
    dataOf(this.workspaces.getHowToReachByWorkspaceSlug(slug)).subscribe({
      next: ({ address, name }) => {
        this.isLoading.set(false);
        this.addressData.set(address);
        this.pageHeading.set(`How to reach ${name}?`);
      },
      error: (failure: unknown) => {
        if (failure instanceof Refusal && failure.message) {
          void this.global.presentToast(failure.message);
        }
        this.closeDialog();
      },
    });
  }

  private closeDialog(): void {
    this.modal()
      .close()
      .catch(() => {
        this.errorTracking.debugError('Error occurred while closing the modal', {
          addressData: this.addressData(),
        });
      });
  }
}
