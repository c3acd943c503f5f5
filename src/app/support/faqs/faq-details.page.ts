/*
 * Loads the answers of the category named in the route and shows them as an accordion. The heading
 * comes from `FaqsService.titles`, which the list page fills just before it navigates here. A
 * category without an entry there, as after a restart of the app on this address, leads to the
 * feed instead of a request. While the list is empty, the loading component takes its place.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';

import { LatestRequest } from '../../core/api/latest-request';
import { whenShown } from '../../core/api/when-shown';
import { ErrorTrackingService } from '../../core/errors/error-tracking.service';
import { AccordionGroupComponent } from '../../ui/accordion/accordion-group.component';
import { AccordionComponent } from '../../ui/accordion/accordion.component';
import { PageComponent } from '../../ui/page/page.component';
import { LoadingComponent } from '../../ui/refresh-overlay/loading.component';
import { ContactSupportCardComponent } from '../../ui/support-cards/contact-support-card.component';
import { type FaqItem, FaqsService } from './faqs.service';

/** Shows the frequent questions of one category, with their answers. */
@Component({
  selector: 'app-faq-details-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    AccordionComponent,
    AccordionGroupComponent,
    ContactSupportCardComponent,
    LoadingComponent,
    PageComponent,
  ],
  template: `
    <app-page [heading]="heading">
      <div class="body">
        @if (items().length) {
          <app-accordion-group class="card">
            @for (item of items(); track $index) {
              <app-accordion>
                <strong header>{{ item.question }}</strong>
                <div content>
                  @for (block of item.answer; track $index) {
                    @if (block.title) {
                      <b>{{ block.title }}</b>
                    }
                    <p>{{ block.content }}</p>
                  }
                </div>
              </app-accordion>
            }
          </app-accordion-group>
        } @else {
          <app-loading [request]="request"><i></i><i></i><i></i></app-loading>
        }
      </div>
      <app-contact-support-card footer />
    </app-page>
  `,
  styles: `
    .card {
      display: block;
      padding-block: 0;
    }
    app-accordion + app-accordion {
      border-top: 1px solid var(--app-line);
    }
    p:last-child {
      padding-bottom: var(--app-space-4);
    }
    strong {
      font: var(--app-type-name);
    }
    b {
      font: var(--app-type-label);
    }
  `,
  styleUrl: '../support.css',
})
export default class FaqDetailsPageComponent {
  private readonly faqs = inject(FaqsService);
  /**
   * Read once from the snapshot, so this instance keeps its category even if the route parameter
   * changes later.
   */
  private readonly category = inject(ActivatedRoute).snapshot.paramMap.get('id') ?? '';

  /**
   * The callback reads `items` when it is called, not when it is created, so it can stand above
   * that field.
   */
  protected readonly request = new LatestRequest(() => this.items().length);
  /**
   * Can be undefined for a known category too, because the list page also stores categories that
   * came without a title.
   */
  protected readonly heading = this.faqs.titles.get(this.category);
  protected readonly items = signal<readonly FaqItem[]>([]);

  constructor() {
    // Tests `has()` and not the heading: a category without a title is still known and must load.
    if (!this.faqs.titles.has(this.category)) {
      inject(ErrorTrackingService).debugError('Faq detail page activatedRoute data error', {
        category: this.category,
      });
      // `inject()` works here because the constructor is still running. It would throw inside a
      // later callback.
      void inject(NavController).navigateRoot('/tabs/feed');
      return;
    }
    // Reached for known categories only, since the branch above returns first.
    whenShown(
      () => this.category,
      (category) => {
        // The list changes in `next` alone, so answers that are already on the screen stay there
        // while a later load runs or if it fails.
        this.request.send(this.faqs.getFAQDetails(category), {
          next: (items) => {
            this.items.set(items);
          },
        });
      },
      { reloadsOnReturn: () => true },
    );
  }
}
