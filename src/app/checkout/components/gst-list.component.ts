import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  contentChild,
  inject,
  input,
  TemplateRef,
} from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';

import { CommonIconsUrls } from '../../core/constants/common-icons';
import type { GstDetail } from '../../core/profile/user-profile.model';
import { ButtonComponent } from '../../ui/button/button.component';
import type { ButtonConfig } from '../../ui/button/button-config.model';
import { GstAddPageType } from '../gst-add-page-type';
import type { GstListConfig } from '../gst-list';
import { CompanyDetailActionCardComponent } from './company-detail-action-card.component';

/** Lists the member's GST entries. The `ng-template` inside this element draws each of them. */
@Component({
  selector: 'app-gst-list',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ButtonComponent, CompanyDetailActionCardComponent, NgTemplateOutlet],
  template: `
    @if (config(); as list) {
      <app-company-detail-action-card [config]="list.company" />
      <app-button [field]="addButton" (btnClick)="addGst(list)" />
      <h2>{{ heading() }}</h2>
      @if (list.gsts.default; as gst) {
        <h3>Default Details</h3>
        <ng-container [ngTemplateOutlet]="card()" [ngTemplateOutletContext]="{ $implicit: gst }" />
        <h3>Other Details</h3>
        @for (gst of list.gsts.others; track gst._id) {
          <ng-container
            [ngTemplateOutlet]="card()"
            [ngTemplateOutletContext]="{ $implicit: gst }"
          />
        } @empty {
          <p>
            No other GST details are found. You can add a GST Number &amp; Address by clicking on
            the button above.
          </p>
        }
      } @else {
        <p>
          No GST details are entered here. You can add a GST Number &amp; Address by clicking on the
          button above.
        </p>
      }
    } @else {
      <div class="skeleton">
        <i style="width: 40%; height: 20px"></i>
        <i style="width: 60%; height: 20px"></i>
        <i style="height: 60px"></i>
        <i style="width: 50%; height: 20px"></i>
        @for (card of [1, 2, 3]; track card) {
          <i style="height: 172px"></i>
        }
      </div>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: var(--app-space-3);
      padding: var(--app-space-4);
    }
    h2 {
      margin: 0;
      font: var(--app-type-name);
    }
    h3 {
      margin: var(--app-space-3) 0 0;
      font: 600 0.6875rem/1.4 var(--app-font);
      letter-spacing: 0.6px;
      text-transform: uppercase;
      color: var(--app-ink-2);
    }
    p {
      margin: 0;
      font: var(--app-type-small);
      color: var(--app-ink-2);
    }
  `,
})
export class GstListComponent {
  /** Null while the list loads. */
  readonly config = input.required<GstListConfig | null>();
  readonly heading = input.required<string>();

  private readonly pages = inject(NavController);
  protected readonly card = contentChild.required(TemplateRef<{ $implicit: GstDetail }>);
  protected readonly addButton: ButtonConfig = {
    label: 'Add New GST Details',
    color: 'primary',
    fill: 'outline',
    size: 'large',
    expand: 'block',
    iconPath: CommonIconsUrls.ADD_PRIMARY,
    iconSlot: 'start',
  };

  /** Opens the form for a new GST entry. For a member's first entry, it also asks for the company's legal name. */
  protected addGst({ gsts }: GstListConfig): void {
    void this.pages.navigateForward('/account/gst/add', {
      queryParams: gsts.default ? {} : { pageType: GstAddPageType.SHOW_COMPANY_DETAILS },
    });
  }
}
