import type { Type } from '@angular/core';
import { expect, it } from 'vitest';

import { meetingRoomRecord } from '../../../sandbox/catalogue/room-records';
import { SPACES } from '../../../sandbox/catalogue/spaces';
import { workspaceRecord } from '../../../sandbox/catalogue/workspace-records';
import { publishedReviews } from '../../../sandbox/reviews/reviews';
import { brokenBy } from '../../testing/gaps';
import { textOf } from '../../testing/text-of';
import { MeetingRoomWorkspaceCardSmallComponent } from './components/meeting-room-workspace-card-small.component';
import { ReviewsListComponent } from './components/reviews-list.component';
import { TavloWorkspaceCardSmallComponent } from './components/tavlo-workspace-card-small.component';

const space = SPACES[0]!;
const inCard = (workspace: object) => ({ config: { workspace } });

it.each<[string, Type<unknown>, object, (odd: object) => object]>([
  ['small desk card', TavloWorkspaceCardSmallComponent, workspaceRecord(space), inCard],
  [
    'small room card',
    MeetingRoomWorkspaceCardSmallComponent,
    meetingRoomRecord(space, space.rooms),
    inCard,
  ],
  [
    'review',
    ReviewsListComponent,
    publishedReviews(space).reviews[0]!,
    (review) => ({ reviews: [review], reviewAggregationLevel: 'WORKSPACE_BRAND' }),
  ],
])('a %s shows no error if any single field is missing', (_what, component, record, inputs) => {
  expect(brokenBy(record, (odd) => textOf(component, inputs(odd)))).toEqual([]);
});
