import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { of } from 'rxjs';
import { expect, it } from 'vitest';

import { TEMPLATES } from '../../../sandbox/templates/templates';
import { brokenBy } from '../../testing/gaps';
import { textOf } from '../../testing/text-of';
import { CommonService } from '../core/common/common.service';
import { GlobalService } from '../core/common/global.service';
import { ReferralService } from '../core/referral/referral.service';
import { ReferralInvitationCardComponent } from './referral/referral-invitation-card.component';
import { ReferralInvitesListDetailComponent } from './referral/referral-invites.component';
import { ReferralProgramDetailComponent } from './referral/referral-program.component';
import ReferralFaqsPageComponent from './referral/referral-faqs.page';
import CorporateWalletComponent from './team/corporate-wallet.page';
import TeamTavloLeaderboardComponent from './team/leaderboard.page';
import { TeamTavloService } from './team/team-tavlo.service';

const answer = (data: unknown) => () => of({ success: true, data }) as never;

const invitation = {
  user: { name: 'Rohan Bose', image: { src: '/rohan.png' } },
  steps: [{ label: 'Signed up', subLabel: 'By link', isActive: true, completedAt: '2026-03-05' }],
  status: { type: 'COMPLETED', data: { label: 'Completed' } },
  referrerUserRewards: { credits: 250 },
};
const program = {
  referralCode: 'ASHA250',
  referralBenefit: { message: '250 credits', maxReferralBenefit: 5000 },
  referredUserBenefit: { message: '₹200 off', maxDiscount: 200 },
};
const colleague = {
  rank: 1,
  type: 'SELF',
  name: 'Maya Dutta',
  user: { image: { url: '/maya.png' } },
  reservationData: { count: 3, mostReservedWorkspace: { name: 'Green Ink', buildingName: 'Mill' } },
};

interface Screen {
  screen: Type<unknown>;
  says: string;
  record: object;
  inputs?: (record: object) => object;
  answerWith?: (record: object) => void;
  label: string;
}

const ask =
  (type: Type<unknown>, ...methods: string[]) =>
  (data: object) => {
    Object.assign(
      TestBed.inject(type) as object,
      Object.fromEntries(methods.map((method) => [method, answer(data)])),
    );
  };

it.each<Screen>([
  {
    screen: ReferralInvitationCardComponent,
    says: 'Rohan',
    record: invitation,
    inputs: (one) => ({ invitation: one }),
    label: 'the card of an invited friend',
  },
  {
    screen: ReferralProgramDetailComponent,
    says: '5000',
    record: program,
    inputs: (one) => ({ program: one }),
    label: 'the referral program',
  },
  {
    screen: ReferralInvitesListDetailComponent,
    says: 'Ongoing',
    record: {
      filters: [{ id: 'a', title: 'Ongoing', isSelected: false }],
      referrals: [invitation],
      referrerUserRewards: { credits: 5 },
      referralCode: 'ASHA250',
    },
    answerWith: ask(ReferralService, 'getReferralsMetaDetail', 'getReferralInvitationsList'),
    label: 'the list of invited friends',
  },
  {
    screen: ReferralFaqsPageComponent,
    says: 'Invite',
    record: { content: TEMPLATES['referral_steps'] },
    answerWith: ask(CommonService, 'getStructuredContent'),
    label: 'the steps of a referral',
  },
  {
    screen: ReferralFaqsPageComponent,
    says: 'When do I get',
    record: { content: TEMPLATES['referral_faqs'] },
    answerWith: ask(CommonService, 'getStructuredContent'),
    label: 'the referral FAQs',
  },
  {
    screen: TeamTavloLeaderboardComponent,
    says: 'Maya',
    record: {
      corporate: { _id: 'c', name: 'Fernwood' },
      corporateUsers: [colleague, colleague],
      timeDuration: 30,
    },
    answerWith: ask(TeamTavloService, 'fetchTeamTavloLeaderBoard'),
    label: 'the leaderboard of a team',
  },
  {
    screen: CorporateWalletComponent,
    says: 'Fernwood',
    record: {
      corporateUser: {
        role: 'SUPER_ADMIN',
        corporate: { _id: 'c', name: 'Fernwood' },
        group: {
          productsAllowed: ['INDIVIDUAL', 'MEETING_ROOM'],
          daysAllowed: [1, 2],
          creditsPerVisit: 300,
        },
      },
      content: TEMPLATES['subscription_whatsincluded'],
    },
    answerWith: ask(
      TeamTavloService,
      'getTeamTavloAccountDetails',
      'getTeamTavloSubscriptionFeatures',
      'getTeamTavloSubscriptionFAQs',
    ),
    label: 'a team plan',
  },
])(
  "a missing field in the server's data causes no error in $label",
  ({ screen, says, record, inputs, answerWith }) => {
    TestBed.configureTestingModule({
      providers: [
        { provide: NavController, useValue: {} },
        { provide: GlobalService, useValue: { presentToast: vi.fn() } },
      ],
    });
    const draw = (odd: object) => {
      answerWith?.(odd);
      return textOf(screen, inputs?.(odd));
    };
    expect(draw(record)).toContain(says);
    expect(brokenBy(record, draw)).toEqual([]);
  },
);
