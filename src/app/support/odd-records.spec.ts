import { HttpClient } from '@angular/common/http';
import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { of } from 'rxjs';

import { brokenBy } from '../../testing/gaps';
import { textOf } from '../../testing/text-of';
import type { User } from '../core/session/session.model';
import { SelectedLocationService } from '../core/location/selected-location.service';
import { UserService } from '../core/session/user.service';
import FaqDetailsPageComponent from './faqs/faq-details.page';
import FaqsListPageComponent from './faqs/faqs-list.page';
import { FaqsService } from './faqs/faqs.service';
import HelpSupportPageComponent from './help-support.page';
import IssueSelectionPageComponent from './issues/issue-selection.page';
import IssueSubcategoriesPageComponent from './issues/issue-subcategories.page';
import QueryAnswerPageComponent from './issues/query-answer.page';
import SubjectSelectionPageComponent from './issues/subject-selection.page';
import OfficeSolutionsLeadComponent from './leads/office-lead.page';
import TicketDetailsPageComponent from './tickets/ticket-details.page';
import TicketsListPageComponent from './tickets/tickets-list.page';

const workspace = { name: 'Green Ink', buildingName: 'Tower', location: 'Hebbal', city: 'Pune' };
const reservationDate = '2026-03-05T09:00:00Z';
const booking = { _id: 'b', workspace, reservationDate, sequenceNum: 7 };
const desk = {
  ...booking,
  reservationType: 'INDIVIDUAL',
  status: 'BOOKED',
  bookedBy: { name: 'Asha' },
  members: [{}],
};
const room = {
  ...booking,
  reservationType: 'MEETING_ROOM',
  bookingStatus: 'BOOKED',
  meetingroominventory: { capacity: 6 },
};
const payment = {
  _id: 'p',
  type: 'SUBSCRIPTION',
  plan: 'Gold',
  credits: 5,
  amount: 900,
  timestamp: reservationDate,
  displayId: 'P1',
};
const titled = { id: 'PAST', title: 'Past', description: 'Over' };
const issue = { _id: 'i', title: 'Door', category: { title: 'Bookings' }, hasQnA: true };
const ticket = {
  externalTicketId: 't',
  ticketNumber: 5,
  status: 'Open',
  issue,
  description: 'It is shut',
  raisedOn: reservationDate,
};
const pages = { paginationParam: { next: true, count: 9 } };

it.each<[string, Type<unknown>, params: object, answers: Record<string, unknown>]>([
  [
    'the help page',
    HelpSupportPageComponent,
    {},
    { categories: { categories: [titled] }, bookings: { bookings: [desk], ...pages } },
  ],
  [
    'the list of subcategories',
    IssueSubcategoriesPageComponent,
    { categoryId: 'BOOKING' },
    { subcategories: { subcategories: [titled] } },
  ],
  [
    'the list of desk bookings',
    SubjectSelectionPageComponent,
    { categoryId: 'BOOKING', subcategoryId: 'PAST' },
    { bookings: { bookings: [desk], ...pages } },
  ],
  [
    'the list of meeting room bookings',
    SubjectSelectionPageComponent,
    { categoryId: 'BOOKING', subcategoryId: 'PAST' },
    { bookings: { bookings: [room], ...pages } },
  ],
  [
    'the list of payments',
    SubjectSelectionPageComponent,
    { categoryId: 'PAYMENT', subcategoryId: 'PAST' },
    { payments: { payments: [payment], ...pages } },
  ],
  [
    'the list of issues',
    IssueSelectionPageComponent,
    { categoryId: 'OTHER', subcategoryId: 'NONE' },
    { issues: { issues: [issue] } },
  ],
  [
    'the answer to an issue',
    QueryAnswerPageComponent,
    { issueId: 'i' },
    { qna: { content: [{ type: 'TEXT', data: { text: 'Push' } }] }, issues: issue },
  ],
  [
    'the list of tickets',
    TicketsListPageComponent,
    {},
    { tickets: { tickets: [ticket], ...pages } },
  ],
  [
    'a ticket about a desk booking',
    TicketDetailsPageComponent,
    { ticketId: 't' },
    { tickets: { ...ticket, attachment: { entity: 'BOOKING', data: desk } } },
  ],
  [
    'a ticket about a payment',
    TicketDetailsPageComponent,
    { ticketId: 't' },
    { tickets: { ...ticket, attachment: { entity: 'PAYMENT', data: payment } } },
  ],
  ['the list of FAQ topics', FaqsListPageComponent, {}, { faqcategories: { desks: titled } }],
  [
    'the questions of an FAQ topic',
    FaqDetailsPageComponent,
    { id: 'desks' },
    { faqdetails: [{ question: 'When?', answer: [{ title: 'Soon', content: 'At nine' }] }] },
  ],
  [
    'the form for office solutions',
    OfficeSolutionsLeadComponent,
    {},
    { lead: { items: [{ productKey: 'DESK', title: 'Desk', description: 'Fixed' }] } },
  ],
])("a missing field in the server's data causes no error in %s", (_, page, params, record) => {
  let answers: Partial<typeof record> = record;
  const answer = (url: string) => {
    const [key, data] = Object.entries(answers).find(([name]) => url.includes(`/${name}`)) ?? [];
    return of(key?.startsWith('faq') ? (data ?? {}) : { success: true, data });
  };
  const paramMap = convertToParamMap(params);
  const [category] = Object.values(params) as string[];
  TestBed.configureTestingModule({
    providers: [
      { provide: HttpClient, useValue: { get: answer, post: answer } },
      { provide: NavController, useValue: {} },
      { provide: SelectedLocationService, useValue: { selected: () => ({ slug: 'pune' }) } },
      {
        provide: ActivatedRoute,
        useValue: {
          paramMap: of(paramMap),
          queryParams: of({}),
          snapshot: { paramMap, data: { category } },
        },
      },
    ],
  });
  const users = TestBed.inject(UserService);
  users.setIsAnonymous(false);
  users.setUser({ _id: 'm', name: 'Asha' } as User);
  TestBed.inject(FaqsService).titles.set('desks', 'Desks');
  const draw = (odd: typeof answers) => {
    answers = odd;
    return textOf(page);
  };
  expect(brokenBy(answers, draw)).toEqual([]);
});
