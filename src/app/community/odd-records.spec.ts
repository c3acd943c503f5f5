import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { of } from 'rxjs';
import { expect, it } from 'vitest';

import { BENEFITS } from '../../../sandbox/community/benefits';
import { postRecord, posts } from '../../../sandbox/community/posts';
import { brokenBy } from '../../testing/gaps';
import { textOf } from '../../testing/text-of';
import { OPEN_SIGN_IN } from '../core/session/open-sign-in';
import { UserService } from '../core/session/user.service';
import type { CommunityBenefit } from './community-benefit.model';
import { CommunityBenefitService } from './community-benefit.service';
import type { CommunityPost } from './community.model';
import { CommunityService } from './community.service';
import { BenefitCardComponent } from './components/benefit-card.component';
import { CommunityFeedCardComponent } from './components/community-feed-card.component';
import BenefitDetailComponent from './pages/benefit-detail.page';
import PostDetailComponent from './pages/post-detail.page';

const post = posts.current
  .map((one) => postRecord(one, undefined))
  .find(
    ({ likes, comments, attachments }) =>
      likes?.count && comments?.count && attachments?.images?.length,
  )!;
const benefit = BENEFITS[0]!;

beforeEach(() => {
  const paramMap = convertToParamMap({ id: 'any', slug: 'any' });
  TestBed.configureTestingModule({
    providers: [
      { provide: NavController, useValue: {} },
      { provide: OPEN_SIGN_IN, useValue: undefined },
      { provide: ActivatedRoute, useValue: { snapshot: { paramMap } } },
    ],
  });
  TestBed.inject(UserService).setIsAnonymous(false);
});

function postPage(odd: CommunityPost): string {
  const community = TestBed.inject(CommunityService);
  const comments = [odd.comments?.latest ?? {}];
  community.getPostDetails = () => of({ success: true, data: odd });
  community.getComments = () => of({ success: true, data: { comments } });
  return textOf(PostDetailComponent);
}

function benefitPage(odd: CommunityBenefit): string {
  const data = { benefit: odd, isAuthorized: true };
  TestBed.inject(CommunityBenefitService).getCommunityBenefitDetailBySlug = () =>
    of({ success: true, data });
  return textOf(BenefitDetailComponent);
}

it("a community post is shown without an error if a field is missing in the server's data", () => {
  expect(postPage(post)).toContain('Count me in!');
  expect(brokenBy(post, postPage)).toEqual([]);
  const card = (feedCardData: CommunityPost) =>
    textOf(CommunityFeedCardComponent, { feedCardData, isFeedCard: true });
  expect(card(post)).toContain('Count me in!');
  expect(brokenBy(post, card)).toEqual([]);
});

it("a community benefit is shown without an error if a field is missing in the server's data", () => {
  expect(benefitPage(benefit)).toContain('Enjoy.');
  expect(brokenBy(benefit, benefitPage)).toEqual([]);
  expect(brokenBy(benefit, (odd) => textOf(BenefitCardComponent, { benefit: odd }))).toEqual([]);
});
