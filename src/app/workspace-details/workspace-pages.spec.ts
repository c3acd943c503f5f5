import { TestBed } from '@angular/core/testing';
import { DefaultUrlSerializer, Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { expect, it, vi } from 'vitest';

import { workspaceRecord } from '../catalogue/workspace.testing';
import { WorkspacePages } from './workspace-pages';

it.each<[string, string | undefined, string]>([
  ['/meeting-room/a?capacity=6', '/meeting-room/b?capacity=6', 'its page opens'],
  [
    '/meeting-room/a?capacity=6&selectedDate=2027-03-05',
    '/meeting-room/b?capacity=6&selectedDate=2027-03-05',
    'its page opens with the selected date',
  ],
  // The second tap of a double tap opens nothing.
  ['/meeting-room/b;visit=2?capacity=6', undefined, 'a quick second tap opens nothing'],
])('when the member taps a workspace, $2', (url, opened) => {
  const navigateForward = vi.fn();
  const parseUrl = (text: string) => new DefaultUrlSerializer().parse(text);
  TestBed.configureTestingModule({
    providers: [
      { provide: NavController, useValue: { navigateForward } },
      { provide: Router, useValue: { url, parseUrl } },
    ],
  });
  TestBed.inject(WorkspacePages).open('/meeting-room/b?capacity=6', workspaceRecord());
  expect(navigateForward.mock.lastCall?.[0]).toBe(opened);
});
