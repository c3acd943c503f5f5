import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { expect, it } from 'vitest';

import { meetingRoomRecord } from '../../../sandbox/catalogue/room-records';
import { SPACES } from '../../../sandbox/catalogue/spaces';
import { workspaceRecord } from '../../../sandbox/catalogue/workspace-records';
import { brokenBy } from '../../testing/gaps';
import { textOf } from '../../testing/text-of';
import type { Workspace } from '../catalogue/workspace.model';
import { AnalyticsService } from '../core/analytics/analytics.service';
import { MeetingRoomWorkspaceCardComponent } from './components/meeting-room-workspace-card.component';
import { TavloWorkspaceCardComponent } from './components/tavlo-workspace-card.component';
import { MapViewWorkspaceCarouselComponent } from './map/map-view-workspace-carousel.component';

const space = SPACES[0]!;
const desk = workspaceRecord(space);
const room = meetingRoomRecord(space, space.rooms);

const onMap = (product: string) => (workspace: Workspace) => ({
  data: [workspace],
  product,
  slideConfig: {},
  slideToIndex: 0,
});

it.each<[string, Type<unknown>, Workspace, (workspace: Workspace) => object]>([
  ['desk card', TavloWorkspaceCardComponent, desk, (workspace) => ({ workspace })],
  ['room card', MeetingRoomWorkspaceCardComponent, room, (workspace) => ({ workspace })],
  ['desk card under the map', MapViewWorkspaceCarouselComponent, desk, onMap('INDIVIDUAL')],
  ['room card under the map', MapViewWorkspaceCarouselComponent, room, onMap('MEETING_ROOM')],
])(
  'shows a %s without errors when any field of the workspace is missing',
  (_what, card, record, configOf) => {
    Element.prototype.scrollTo = () => undefined;
    TestBed.configureTestingModule({
      providers: [
        { provide: NavController, useValue: {} },
        { provide: AnalyticsService, useValue: {} },
      ],
    });
    const broken = brokenBy(record, (workspace) => textOf(card, { config: configOf(workspace) }));
    expect(broken).toEqual([]);
  },
);
