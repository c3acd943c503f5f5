import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { NavController } from '@ionic/angular/nav-controller';

import { LatestRequest } from '../../core/api/latest-request';
import { whenShown } from '../../core/api/when-shown';
import { GlobalService } from '../../core/common/global.service';
import { isRecord } from '../../core/common/records';
import { signGuestIn } from '../../core/session/sign-guest-in';
import { HeaderComponent } from '../../ui/header/header.component';
import { SecondaryHeaderComponent } from '../../ui/header/secondary-header.component';
import { HelpSupportItemCardComponent } from '../../ui/support-cards/help-support-item-card.component';
import { HelpLoadingComponent } from '../components/help-loading.component';
import { FaqErrorMessages } from '../support-error-messages';
import { FaqsService } from './faqs.service';

/** What members often ask, by subject. */
@Component({
  selector: 'app-faqs-list-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    HeaderComponent,
    HelpLoadingComponent,
    HelpSupportItemCardComponent,
    IonContent,
    IonHeader,
    SecondaryHeaderComponent,
  ],
  template: `
    <ion-header class="ion-no-border"><app-header [config]="header" /></ion-header>
    <ion-content>
      <app-secondary-header [config]="header" />
      <div class="body">
        <h2>What can we help you with?</h2>
        @for (category of categories(); track category.key) {
          <app-help-support-item-card
            [heading]="category.title"
            [headingStyle]="{ fontWeight: 'bolder' }"
            [description]="category.description"
            [isCardClickable]="true"
            (cardClick)="open(category)"
          />
        } @empty {
          <app-help-loading [request]="request"><i></i><i></i><i></i></app-help-loading>
        }
      </div>
    </ion-content>
  `,
  styleUrl: '../support.css',
})
export default class FaqsListPageComponent {
  private readonly faqs = inject(FaqsService);
  private readonly global = inject(GlobalService);
  private readonly pages = inject(NavController);

  protected readonly request = new LatestRequest();
  protected readonly header = { title: 'FAQs' };
  protected readonly categories = signal<
    readonly { key: string; title?: string; description?: string }[]
  >([]);

  constructor() {
    signGuestIn();
    whenShown(
      () => true,
      () => {
        this.request.send(this.faqs.getFAQCategories(), {
          next: (categories) => {
            this.categories.set(
              Object.entries(categories)
                .filter(([, category]) => isRecord(category))
                .map(([key, category]) => ({ key, ...category })),
            );
          },
          error: () => {
            void this.global.presentToast(FaqErrorMessages.fetch);
          },
        });
      },
      { onReturn: () => true },
    );
  }

  protected open({ key, title }: { key: string; title?: string }): void {
    this.faqs.titles.set(key, title);
    void this.pages.navigateForward(['/account/help-support/faqs', key]);
  }
}
