/*
 * Maps the addresses of the help area to pages that are loaded when they are first needed. Two
 * page loaders are shared by two routes each, and the routes' `data` tells the page which case it
 * serves. Order matters where a fixed word and a parameter compete, as in `tickets/list` and
 * `tickets/:ticketId`: the first match wins, so the fixed word must come first.
 */
import type { Routes } from '@angular/router';

import { IssueCategoryId } from '../core/support/support-issue.model';

/**
 * Opens an existing ticket and one just created; the second route adds `isNew: true`.
 */
const ticketDetails = () => import('./tickets/ticket-details.page');
/**
 * These addresses contain BOOKING or PAYMENT as fixed text, not as a parameter, so `data.category`
 * carries the value to the page.
 */
const subjectSelection = () => import('./issues/subject-selection.page');

/** The pages of the help area: questions, answers, tickets and FAQs. */
const routes: Routes = [
  { path: '', loadComponent: () => import('./help-support.page') },
  {
    path: 'issues',
    children: [
      {
        path: 'categories/:categoryId/subcategories',
        // The router passes over this route when segments are left, so longer addresses still
        // reach the routes below.
        loadComponent: () => import('./issues/issue-subcategories.page'),
      },
      {
        path: 'categories/BOOKING/subcategories/:subcategoryId/reservations/list',
        loadComponent: subjectSelection,
        data: { category: IssueCategoryId.BOOKING },
      },
      {
        path: 'categories/PAYMENT/subcategories/:subcategoryId/payments/list',
        loadComponent: subjectSelection,
        data: { category: IssueCategoryId.PAYMENT },
      },
      {
        path: 'categories/:categoryId/subcategories/:subcategoryId/list',
        // Has one segment fewer than the two selection addresses above, so it cannot take their
        // place.
        loadComponent: () => import('./issues/issue-selection.page'),
      },
      { path: ':issueId/qna', loadComponent: () => import('./issues/query-answer.page') },
    ],
  },
  {
    path: 'tickets',
    children: [
      { path: 'list', loadComponent: () => import('./tickets/tickets-list.page') },
      { path: ':ticketId', loadComponent: ticketDetails },
      {
        path: 'create/issues/:issueId',
        // `:ticketId` above does not catch this address, because two segments would remain.
        loadComponent: () => import('./tickets/create-ticket.page'),
      },
      { path: ':ticketId/success', loadComponent: ticketDetails, data: { isNew: true } },
    ],
  },
  { path: 'faqs', loadComponent: () => import('./faqs/faqs-list.page') },
  { path: 'faqs/:id', loadComponent: () => import('./faqs/faq-details.page') },
];
export default routes;
