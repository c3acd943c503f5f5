/*
 * Loads the question categories and a short preview of ongoing bookings together, and puts both
 * into one `view` signal that the template draws. Until that signal is set, the loading component
 * fills the page. Taps lead onwards through `HelpSupportNavigationService`: a booking goes
 * straight to its questions, while a category goes to its subcategories or its questions,
 * depending on its id. The categories are essential to the page, the bookings are not.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { catchError, forkJoin, of } from 'rxjs';

import { LatestRequest } from '../core/api/latest-request';
import { dataOf } from '../core/api/reply';
import { HelpSupportNavigationService } from '../core/support/help-support-navigation.service';
import { BookingIssueSubcategoryId, IssueCategoryId } from '../core/support/support-issue.model';
import { CommonIconsUrls } from '../core/constants/common-icons';
import { ProductType } from '../core/constants/product-type';
import { FontWeight, ThemeColor } from '../core/constants/ui';
import { UiFeedbackDirective } from '../ui/feedback/ui-feedback.directive';
import { IconComponent } from '../ui/icon/icon.component';
import { LinkWithIconComponent } from '../ui/link-with-icon/link-with-icon.component';
import { PageComponent } from '../ui/page/page.component';
import { FaqRedirectionCardComponent } from '../ui/support-cards/faq-redirection-card.component';
import { HelpSupportItemCardComponent } from '../ui/support-cards/help-support-item-card.component';
import { HelpLoadingComponent } from './components/help-loading.component';
import { SupportSubjectComponent } from './components/support-subject.component';
import { IssuesService } from './issues.service';
import type { IssueCategory, SupportBooking, SupportBookingsPage } from './support.model';
import { bookingSubject } from './support-subject';

/**
 * Serves both as the page size of the request and as the threshold for the "View all ongoing
 * bookings" link. The two uses must stay equal, or the link would appear at the wrong count.
 */
const PREVIEW_LIMIT = 2;

/** The start page of help. It leads to the questions, the member's tickets and the FAQs. */
@Component({
  selector: 'app-help-support-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    FaqRedirectionCardComponent,
    HelpLoadingComponent,
    HelpSupportItemCardComponent,
    IconComponent,
    LinkWithIconComponent,
    PageComponent,
    SupportSubjectComponent,
    UiFeedbackDirective,
  ],
  template: `
    <app-page heading="Help &amp; Support">
      <div class="body">
        @if (view(); as view) {
          @if (view.bookings.length) {
            <h2>Ongoing bookings</h2>
            @for (booking of view.bookings; track booking.record._id) {
              <button type="button" class="card" appUiFeedback (click)="askAbout(booking.record)">
                <app-support-subject [subject]="booking.subject" />
              </button>
            }
            @if (view.hasMore) {
              <app-link-with-icon
                [config]="allBookings"
                (linkClick)="help.navigateToBookingSelection({ subcategoryId: 'ONGOING' })"
              />
            }
          }
          <h2>How can we help you?</h2>
          @for (category of view.categories; track category.id) {
            <app-help-support-item-card
              [heading]="category.title"
              [headingStyle]="{ fontWeight: 'bolder' }"
              [description]="category.description"
              [iconSrc]="category.icon"
              [isCardClickable]="true"
              (cardClick)="openCategory(category)"
            />
          } @empty {
            <app-help-loading [request]="request" />
          }
          <hr />
          <button
            type="button"
            class="card tickets"
            appUiFeedback
            (click)="help.navigateToTicketsList()"
          >
            <app-icon [src]="icons.LIST_ICON" aria-hidden="true" />
            <span>View details of open &amp; closed tickets</span>
            <app-icon [src]="icons.ARROW_FORWARD" aria-hidden="true" />
          </button>
          <app-faq-redirection-card />
        } @else {
          <app-help-loading [request]="request">
            <i style="height: 120px"></i>
            <i style="height: 120px"></i>
            <i></i>
            <i></i>
          </app-help-loading>
        }
      </div>
    </app-page>
  `,
  styles: `
    .tickets {
      align-items: center;
    }
    .tickets app-icon {
      flex: none;
      font-size: 20px;
    }
    .tickets span {
      flex: 1;
    }
  `,
  styleUrl: './support.css',
})
export default class HelpSupportPageComponent {
  private readonly issues = inject(IssuesService);
  /**
   * Protected, not private, because the template calls it directly for the ticket list and the
   * booking selection.
   */
  protected readonly help = inject(HelpSupportNavigationService);
  protected readonly request = new LatestRequest();

  protected readonly icons = CommonIconsUrls;
  protected readonly allBookings = {
    config: { fontWeight: FontWeight.BOLD, color: ThemeColor.PRIMARY, showEllipsis: true },
    data: { text: 'View all ongoing bookings' },
  };
  /**
   * Null until the first successful load, which is what keeps the loading component on the page.
   * `categories` may be missing even after success; the template then shows the help loading
   * component in place of the cards. Each booking keeps its raw record for the tap beside the
   * subject that is displayed.
   */
  protected readonly view = signal<{
    categories?: IssueCategory[];
    bookings: { record: SupportBooking; subject: ReturnType<typeof bookingSubject> }[];
    hasMore: boolean;
  } | null>(null);

  /**
   * Loads once for each page instance, without waiting for the page to be shown.
   */
  constructor() {
    this.load();
  }

  /**
   * Bookings and payments are divided into subcategories, so these two ids take an extra step.
   */
  protected openCategory({ id: categoryId }: IssueCategory): void {
    if (categoryId === IssueCategoryId.BOOKING || categoryId === IssueCategoryId.PAYMENT) {
      // The subcategory is chosen on the next page, so no `subcategoryId` is passed yet.
      this.help.navigateToIssueSubcategories({ categoryId });
    } else if (Object.values<string>(IssueCategoryId).includes(categoryId)) {
      // The other known categories skip that step and use the fixed subcategory 'NONE'. An id that
      // is not among the values of `IssueCategoryId` matches neither branch, so a tap on its card
      // does nothing.
      this.help.navigateToIssueSelection({ categoryId, subcategoryId: 'NONE' });
    }
  }

  /**
   * The booking is already known here, so the member need not select it again. Its `_id` is passed
   * on as `reservationId`, together with the type, because `IssuesService` needs both to read a
   * booking.
   */
  protected askAbout({ _id: reservationId, reservationType }: SupportBooking): void {
    this.help.navigateToIssueSelection({
      categoryId: IssueCategoryId.BOOKING,
      subcategoryId: BookingIssueSubcategoryId.ONGOING,
      data: { reservationId, reservationType },
    });
  }

  private load(): void {
    // The error is caught on this stream alone, before the two are joined. Caught after
    // `forkJoin`, a failure of the bookings would also discard the categories.
    const bookings = dataOf(
      this.issues.getHelpSupportReservationsList({
        products: [ProductType.INDIVIDUAL, ProductType.MEETING_ROOM],
        subcategory: BookingIssueSubcategoryId.ONGOING,
        pageNo: 1,
        pageLimit: PREVIEW_LIMIT,
      }),
      // If the bookings cannot be loaded, show the page without them.
    ).pipe(catchError(() => of<SupportBookingsPage>({})));
    // `forkJoin` emits once, when both calls have completed, so the page appears in one step. If
    // the categories fail, the joined stream fails, `next` does not run and `view` keeps its
    // value.
    this.request.send(forkJoin([dataOf(this.issues.getIssueCategoriesList()), bookings]), {
      // The defaults cover the `{}` that stands for failed bookings: `records` becomes an empty
      // array and the count becomes 0, so the bookings section is left out.
      next: ([{ categories }, { bookings: records = [], paginationParam }]) => {
        // `hasMore` compares the total with the preview size: a count of 2 gives false, since both
        // bookings are on the page, and 3 gives true. The subjects are built here once, not on
        // each run of change detection.
        this.view.set({
          categories,
          bookings: records.map((record) => ({
            record,
            subject: bookingSubject(record, { reference: true, status: true }),
          })),
          hasMore: (paginationParam?.count ?? 0) > PREVIEW_LIMIT,
        });
      },
    });
  }
}
