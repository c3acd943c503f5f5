import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { map } from 'rxjs';

import { ListEnd, PagedList } from '../../core/api/paged-list';
import { dataOf } from '../../core/api/reply';
import { GlobalService } from '../../core/common/global.service';
import { HelpSupportNavigationService } from '../../core/support/help-support-navigation.service';
import { leaveOnce } from '../../core/navigation/leave-once';
import {
  BookingIssueSubcategoryId,
  IssueCategoryId,
  type IssueNavigationParams,
  type SupportAttachmentRef,
} from '../../core/support/support-issue.model';
import { ProductType } from '../../core/constants/product-type';
import { ButtonComponent } from '../../ui/button/button.component';
import { UiFeedbackDirective } from '../../ui/feedback/ui-feedback.directive';
import { getFooterButtonConfig } from '../../ui/footer/footer-button-config';
import { PageComponent } from '../../ui/page/page.component';
import { PagedListComponent } from '../../ui/paged-list/paged-list.component';
import { ProductTypeSelectionCheckboxComponent } from '../../ui/product-checkboxes/product-type-selection-checkbox.component';
import { RadioCircleComponent } from '../../ui/radio/radio-circle.component';
import { ContactSupportCardComponent } from '../../ui/support-cards/contact-support-card.component';
import { SupportSubjectComponent } from '../components/support-subject.component';
import { IssuesService } from '../issues.service';
import type { SupportBooking, SupportPayment } from '../support.model';
import { bookingSubject, paymentSubject, type SupportSubject } from '../support-subject';

interface Choice {
  id: string;
  subject: SupportSubject;
  ref: SupportAttachmentRef;
}

/** Lets the member choose the booking or payment that the question is about. */
@Component({
  selector: 'app-subject-selection-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    ButtonComponent,
    ContactSupportCardComponent,
    PageComponent,
    PagedListComponent,
    ProductTypeSelectionCheckboxComponent,
    RadioCircleComponent,
    SupportSubjectComponent,
    UiFeedbackDirective,
  ],
  template: `
    <app-page [heading]="heading">
      <div class="body">
        @if (isBooking) {
          <app-product-type-selection-checkbox
            [value]="products()"
            (valueChange)="choose($event)"
          />
        }
        <app-paged-list
          role="radiogroup"
          [attr.aria-label]="heading"
          [list]="list"
          [emptyState]="noSubjects"
        >
          <ng-template #skeleton><i class="skeleton" style="height: 150px"></i></ng-template>
          @for (choice of list.items(); track choice.id) {
            <button
              type="button"
              role="radio"
              class="card"
              appUiFeedback
              [attr.aria-checked]="choice === selected()"
              (click)="selected.set(choice)"
            >
              <app-support-subject [subject]="choice.subject">
                <app-radio-circle [active]="choice === selected()" />
              </app-support-subject>
            </button>
          }
        </app-paged-list>
        @if (isAllListed()) {
          <app-contact-support-card [about]="about()" />
        }
      </div>
      @if (list.items().length || !isAllListed()) {
        <app-button
          footer
          [field]="continueButton()"
          (btnClick)="help.navigateToIssueSelection(about())"
        />
      }
    </app-page>
  `,
  styleUrl: '../support.css',
})
export default class SubjectSelectionPageComponent {
  private readonly issues = inject(IssuesService);
  protected readonly help = inject(HelpSupportNavigationService);
  private readonly route = inject(ActivatedRoute).snapshot;
  private readonly subcategoryId = this.route.paramMap.get('subcategoryId') ?? '';

  private readonly categoryId = this.route.data['category'] as IssueCategoryId;
  protected readonly isBooking = this.categoryId === IssueCategoryId.BOOKING;
  private readonly kind = this.isBooking ? 'booking' : 'payment';
  private readonly isOngoing = this.subcategoryId === BookingIssueSubcategoryId.ONGOING;
  protected readonly heading = `Select ${this.isOngoing ? 'an ongoing' : 'a past'} ${this.kind}`;
  protected readonly noSubjects = {
    imageUrl: 'assets/images/no-result-found.svg',
    heading: `No ${this.kind}s found`,
  };
  protected readonly products = signal<readonly ProductType[]>([
    ProductType.INDIVIDUAL,
    ProductType.MEETING_ROOM,
  ]);
  protected readonly selected = signal<Choice | null>(null);
  protected readonly about = computed<IssueNavigationParams>(() => ({
    categoryId: this.categoryId,
    subcategoryId: this.subcategoryId,
    data: this.selected()?.ref,
  }));
  protected readonly continueButton = computed(() =>
    getFooterButtonConfig({ label: 'Continue', disabled: !this.selected() }),
  );
  protected readonly list = new PagedList<Choice, [readonly ProductType[]]>((pageNo, products) => {
    const page = { pageNo, pageLimit: 5 };
    const { subcategoryId: subcategory } = this;
    return this.isBooking
      ? dataOf(this.issues.getHelpSupportReservationsList({ ...page, products, subcategory })).pipe(
          map(({ bookings, paginationParam }) => ({
            items: bookings?.map(bookingChoice),
            next: !!paginationParam?.next,
          })),
        )
      : dataOf(this.issues.getHelpSupportPaymentsList(page)).pipe(
          map(({ payments, paginationParam }) => ({
            items: payments?.map(paymentChoice),
            next: !!paginationParam?.next,
          })),
        );
  });
  /** Whether the list is complete, or a page of it could not be loaded. The member can then contact support. */
  protected readonly isAllListed = computed(() =>
    [ListEnd.NONE, ListEnd.FAILED].some((end) => end === this.list.end()),
  );

  constructor() {
    const isKnown =
      this.subcategoryId === BookingIssueSubcategoryId.PAST || (this.isBooking && this.isOngoing);
    if (isKnown) {
      this.list.load(this.products());
    } else {
      void inject(GlobalService).presentToast(
        `issueSubcategoryId ${this.subcategoryId} not allowed`,
        true,
      );
      leaveOnce()();
    }
  }

  protected choose(products: readonly ProductType[]): void {
    this.products.set(products);
    this.selected.set(null);
    this.list.load(products);
  }
}

const bookingChoice = (booking: SupportBooking): Choice => ({
  id: booking._id,
  subject: bookingSubject(booking, { people: true, reference: true, status: true }),
  ref: { reservationId: booking._id, reservationType: booking.reservationType },
});

const paymentChoice = (payment: SupportPayment): Choice => ({
  id: payment._id,
  subject: paymentSubject(payment),
  ref: { paymentId: payment._id, paymentVersion: payment.paymentVersion },
});
