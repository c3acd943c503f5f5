import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';

import type { PricePlan } from '../../checkout/payment.model';
import { GlobalService } from '../../core/common/global.service';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import { CreditsLabelComponent } from '../../ui/credits-label/credits-label.component';
import { IconComponent } from '../../ui/icon/icon.component';

/** Shows the price plans: fixed amounts of credits to choose from. */
@Component({
  selector: 'app-price-plan-list',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CreditsLabelComponent, IconComponent],
  templateUrl: './price-plan-list.component.html',
  styleUrl: './price-plan-list.component.css',
})
export class PricePlanListComponent {
  readonly plans = input.required<readonly PricePlan[]>();
  /** The chosen amount. The plan with the same amount is marked. */
  readonly addedCredits = input(0);
  readonly cardClick = output<PricePlan>();

  private readonly global = inject(GlobalService);
  protected readonly icons = CommonIconsUrls;
  /** Leaves out plans without credits, because they cannot be sold. */
  protected readonly shownPlans = computed(() => this.plans().filter(({ credits }) => credits));

  protected rupees(amount: number): string {
    return this.global.getCurrency(amount);
  }
}
