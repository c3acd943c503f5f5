import { inject, Injectable } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { firstValueFrom } from 'rxjs';

import { TakenPaymentsService } from '../taken-payments.service';
import type { BookingFlow } from './booking-flow';

/** Pays a booking from the member's wallet or the team's, and opens the page of what is booked. */
@Injectable({ providedIn: 'root' })
export class WalletPaymentService {
  private readonly takenPayments = inject(TakenPaymentsService);
  private readonly pages = inject(NavController);

  async pay(flow: BookingFlow, id: string, credits?: number): Promise<void> {
    // Or a sheet that failed would soon be taken for what has paid this booking.
    await this.takenPayments.dropOpened(id);
    const successPath = await firstValueFrom(flow.confirmWithWallet(id, credits), {
      defaultValue: null,
    });
    if (successPath) {
      await this.pages.navigateRoot(successPath);
    }
  }
}
