import { inject, Injectable } from '@angular/core';
import type { Params } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';

import { returnTo } from '../navigation/leave-once';
import {
  type BookingIssueSubcategoryId,
  IssueCategoryId,
  type IssueNavigationParams,
  type PaymentIssueSubcategoryId,
} from './support-issue.model';

const HOME = '/account/help-support';
const CATEGORIES = `${HOME}/issues/categories`;

@Injectable({ providedIn: 'root' })
export class HelpSupportNavigationService {
  private readonly pages = inject(NavController);

  openHelpSupport(): void {
    this.open(HOME);
  }

  /** Goes back to the first help page, or opens it in place of the current page. */
  navigateToHelpSupport(): void {
    void returnTo(this.pages, HOME);
  }

  navigateToIssueSubcategories({ categoryId }: Pick<IssueNavigationParams, 'categoryId'>): void {
    this.open(`${CATEGORIES}/${categoryId}/subcategories`);
  }

  navigateToBookingSelection({
    subcategoryId,
  }: {
    subcategoryId: BookingIssueSubcategoryId;
  }): void {
    this.open(
      `${CATEGORIES}/${IssueCategoryId.BOOKING}/subcategories/${subcategoryId}/reservations/list`,
    );
  }

  navigateToPaymentSelection({
    subcategoryId,
  }: {
    subcategoryId: PaymentIssueSubcategoryId;
  }): void {
    this.open(
      `${CATEGORIES}/${IssueCategoryId.PAYMENT}/subcategories/${subcategoryId}/payments/list`,
    );
  }

  navigateToIssueSelection({ categoryId, subcategoryId, data }: IssueNavigationParams): void {
    this.open(`${CATEGORIES}/${categoryId}/subcategories/${subcategoryId}/list`, { ...data });
  }

  navigateToIssueQueryAnswer(issueId: string): void {
    this.open(`${HOME}/issues/${issueId}/qna`);
  }

  /** `data` is sent as JSON text, because a query cannot contain objects. */
  navigateToCreateTicket(issueId: string, attachment?: IssueNavigationParams): void {
    this.open(
      `${HOME}/tickets/create/issues/${issueId}`,
      attachment && { ...attachment, data: JSON.stringify(attachment.data ?? {}) },
    );
  }

  navigateToTicketsList(): void {
    this.open(`${HOME}/tickets/list`);
  }

  navigateToTicketDetails(ticketId: string): void {
    this.open(`${HOME}/tickets/${ticketId}`);
  }

  /** Replaces the form, so that Back does not open it again. Without an id, opens the list of tickets. */
  navigateToTicketCreationSuccess(ticketId: string | undefined): void {
    const page = ticketId ? `${ticketId}/success` : 'list';
    void this.pages.navigateForward(`${HOME}/tickets/${page}`, { replaceUrl: true });
  }

  navigateToFaqsList(): void {
    this.open(`${HOME}/faqs`);
  }

  private open(url: string, queryParams?: Params): void {
    void this.pages.navigateForward(url, { queryParams });
  }
}
