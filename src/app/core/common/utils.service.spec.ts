import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { beforeEach, describe, expect, it, vi } from 'vitest';

import { UtilsService } from './utils.service';

describe('navigateToRedirectUrlWithFallback', () => {
  const open = vi.fn<(url: string) => Promise<boolean>>();
  let utils: UtilsService;

  const opened = () => open.mock.calls.map(([url]) => url);

  beforeEach(() => {
    open.mockReset();
    open.mockResolvedValue(true);
    TestBed.configureTestingModule({
      providers: [{ provide: NavController, useValue: { navigateForward: open } }],
    });
    utils = TestBed.inject(UtilsService);
  });

  const page = '/meeting-room/book/confirm/id?capacity=4';

  it.each([
    ['a booking page if its address is encoded once', encodeURIComponent(page), page],
    [
      'a booking page if its address is encoded twice, as in app links',
      encodeURIComponent(encodeURIComponent(page)),
      page,
    ],
    ['the booking page of a desk', '%2Ftavlo%2Fbook%2Fconfirm%2Fid', '/tavlo/book/confirm/id'],
    ['Home if the booking is already complete', '/tavlo/book/success/batch', '/tabs/feed'],
    [
      'Home if the address would show a website inside the app',
      '/static-page?url=https://a.test',
      '/tabs/feed',
    ],
    ['Home if the address is outside the app', 'https://a.test/tavlo/book/', '/tabs/feed'],
    ['Home if there is no address', null, '/tabs/feed'],
    ['Home if the address cannot be decoded', '%E0%A4%A', '/tabs/feed'],
  ])('opens %s', async (_, address, target) => {
    await utils.navigateToRedirectUrlWithFallback(address);
    expect(opened()).toEqual([target]);
  });

  it('opens Home if the booking page does not open', async () => {
    open.mockResolvedValueOnce(false);
    await utils.navigateToRedirectUrlWithFallback(encodeURIComponent(page));
    expect(opened()).toEqual([page, '/tabs/feed']);
  });
});

describe('joinWithAmpersand', () => {
  let utils: UtilsService;

  beforeEach(() => {
    TestBed.configureTestingModule({ providers: [{ provide: NavController, useValue: {} }] });
    utils = TestBed.inject(UtilsService);
  });

  it.each([
    [[], '', 'an empty list'],
    [['Desks'], 'Desks', 'one name'],
    [
      ['Desks', 'Meeting Rooms', 'Virtual Office'],
      'Desks, Meeting Rooms & Virtual Office',
      'three names',
    ],
  ])('returns "$1" for $2', (items, text) => {
    expect(utils.joinWithAmpersand(items)).toBe(text);
  });
});
