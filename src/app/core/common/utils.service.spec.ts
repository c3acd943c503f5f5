import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { beforeEach, describe, expect, it, vi } from 'vitest';

import { UtilsService } from './utils.service';

describe('the way on after a payment', () => {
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
    ['encoded once', encodeURIComponent(page), page],
    ['encoded twice, as app links do', encodeURIComponent(encodeURIComponent(page)), page],
    ['to a desk', '%2Ftavlo%2Fbook%2Fconfirm%2Fid', '/tavlo/book/confirm/id'],
    ['to what is booked already', '/tavlo/book/success/batch', '/tabs/feed'],
    ['to a web page, as a foreign link may ask', '/static-page?url=https://a.test', '/tabs/feed'],
    ['out of the app', 'https://a.test/tavlo/book/', '/tabs/feed'],
    ['missing', null, '/tabs/feed'],
    ['broken', '%E0%A4%A', '/tabs/feed'],
  ])('%s', async (_, address, target) => {
    await utils.navigateToRedirectUrlWithFallback(address);
    expect(opened()).toEqual([target]);
  });

  it('falls back when the page does not open', async () => {
    open.mockResolvedValueOnce(false);
    await utils.navigateToRedirectUrlWithFallback(encodeURIComponent(page));
    expect(opened()).toEqual([page, '/tabs/feed']);
  });
});

describe('small helpers', () => {
  let utils: UtilsService;

  beforeEach(() => {
    TestBed.configureTestingModule({ providers: [{ provide: NavController, useValue: {} }] });
    utils = TestBed.inject(UtilsService);
  });

  it.each([
    [[], ''],
    [['Desks'], 'Desks'],
    [['Desks', 'Meeting Rooms', 'Virtual Office'], 'Desks, Meeting Rooms & Virtual Office'],
  ])('%o reads "%s"', (items, text) => {
    expect(utils.joinWithAmpersand(items)).toBe(text);
  });
});
