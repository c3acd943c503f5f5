import { NO_ERRORS_SCHEMA, signal } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, DefaultUrlSerializer, type Params, Router } from '@angular/router';

import { ProductType } from '../../core/constants/product-type';
import type { SelectedLocation } from '../../core/location/location.model';
import { ProductService } from '../../core/location/product.service';
import { SelectedLocationService } from '../../core/location/selected-location.service';
import MeetingRoomHocComponent from './meeting-room-tab.page';

it('shows the rooms of a newly selected city, also if the member has passed the tab with two quick Backs', async () => {
  const pune: SelectedLocation = { _id: 'p', slug: 'pune', name: 'Pune' };
  const delhi: SelectedLocation = { _id: 'd', slug: 'delhi', name: 'Delhi' };
  const selected = signal<SelectedLocation | null>(pune);
  const supported = signal<{ key: ProductType }[]>([{ key: ProductType.INDIVIDUAL }]);
  const router = {
    url: '/tabs/meeting-room?citySlug=pune',
    parseUrl: (url: string) => new DefaultUrlSerializer().parse(url),
    navigate: (_: unknown, { queryParams }: { queryParams: Params }) => {
      router.url = `/tabs/meeting-room?citySlug=${queryParams['citySlug']}`;
    },
  };
  TestBed.configureTestingModule({
    providers: [
      { provide: Router, useValue: router },
      { provide: ActivatedRoute, useValue: {} },
      { provide: ProductService, useValue: { supported } },
      {
        provide: SelectedLocationService,
        useFactory: () => {
          const changes = toObservable(selected);
          return { selected, getSelectedLocation: () => changes };
        },
      },
    ],
  });
  TestBed.overrideComponent(MeetingRoomHocComponent, {
    set: { imports: [], schemas: [NO_ERRORS_SCHEMA] },
  });
  await TestBed.compileComponents();
  const fixture = TestBed.createComponent(MeetingRoomHocComponent);
  const tab = fixture.componentInstance;
  const showsRooms = async () => {
    await fixture.whenStable();
    return !!(fixture.nativeElement as HTMLElement).querySelector('app-meeting-room-list');
  };
  tab.ionViewWillEnter();
  expect(await showsRooms()).toBe(false);
  tab.ionViewWillLeave();
  selected.set(delhi);
  supported.set([{ key: ProductType.MEETING_ROOM }]);

  // If the member passes the tab with two quick Backs, it leaves without having entered.
  tab.ionViewWillLeave();
  expect(await showsRooms()).toBe(false);

  tab.ionViewWillEnter();
  expect(router.url).toContain('delhi');
  expect(await showsRooms()).toBe(true);
});
