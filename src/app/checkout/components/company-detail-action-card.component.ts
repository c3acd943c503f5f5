import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';

import { CommonIconsUrls } from '../../core/constants/common-icons';
import { ButtonComponent } from '../../ui/button/button.component';
import type { ButtonConfig } from '../../ui/button/button-config.model';

/** Shows the company's legal name, with a button to change it. */
@Component({
  selector: 'app-company-detail-action-card',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ButtonComponent],
  template: `
    <h2>Company Legal Name</h2>
    <app-button [field]="button" (btnClick)="edit()" />
    <p>{{ config().name || '—' }}</p>
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: 1fr auto;
      align-items: center;
    }
    h2 {
      margin: 0;
      font: var(--app-type-name);
    }
    p {
      margin: 0;
      font: var(--app-type-body);
      overflow-wrap: anywhere;
    }
  `,
})
export class CompanyDetailActionCardComponent {
  readonly config = input.required<{ name: string }>();
  readonly actionTriggered = output();

  private readonly pages = inject(NavController);
  protected readonly button: ButtonConfig = {
    label: 'Edit',
    fill: 'clear',
    size: 'small',
    color: 'primary',
    iconPath: CommonIconsUrls.EDIT_PRIMARY,
    iconSlot: 'start',
    // Aligns the end of "Edit" with the end of the button below the card.
    cssStyles: { paddingInlineEnd: '0' },
  };

  protected edit(): void {
    this.actionTriggered.emit();
    void this.pages.navigateForward('/account/company/update');
  }
}
