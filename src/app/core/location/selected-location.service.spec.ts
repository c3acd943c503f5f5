import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { provideIonicAngular } from '@ionic/angular/provide';
import { firstValueFrom } from 'rxjs';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';

import { ProductType } from '../constants/product-type';
import { StorageService } from '../device/storage.service';
import { ErrorTrackingService } from '../errors/error-tracking.service';
import { ErrorService } from '../errors/error.service';
import { UserService } from '../session/user.service';
import type { SelectedLocation } from './location.model';
import { ProductService } from './product.service';
import { SelectedLocationService } from './selected-location.service';

const pune = { _id: 'p', slug: 'pune', name: 'Pune' };
const delhi = { _id: 'd', slug: 'delhi', name: 'Delhi' };
const baner: SelectedLocation = {
  _id: 'b',
  slug: 'baner',
  name: 'Baner',
  city: pune,
  coordinates: [73.8, 18.5],
};
const cityList = {
  success: true,
  data: {
    cities: [
      { ...pune, location: [73.9, 18.5], products: ['INDIVIDUAL'], spaceType: ['CAFE'] },
      { ...delhi, location: [77.2, 28.6], products: ['MEETING_ROOM'], spaceType: [] },
    ],
  },
};

describe('SelectedLocationService', () => {
  let service: SelectedLocationService;
  let server: HttpTestingController;
  const pages = { navigateForward: vi.fn() };
  const errorTracking = { debugError: vi.fn() };

  const answer = (path: string, body: object) => {
    server.expectOne((request) => request.url.endsWith(path)).flush(body);
  };
  const asked = (path: string) => server.match((request) => request.url.endsWith(path)).length;
  const selected = () => firstValueFrom(service.getSelectedLocation());
  const stored = () => firstValueFrom(service.getLocationFromStorage());

  beforeEach(() => {
    localStorage.clear();
    pages.navigateForward.mockClear();
    errorTracking.debugError.mockClear();
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        provideIonicAngular(),
        { provide: NavController, useValue: pages },
        { provide: ErrorTrackingService, useValue: errorTracking },
      ],
    });
    vi.spyOn(TestBed.inject(ErrorService), 'handleError').mockImplementation(() => {
      throw new Error('toast');
    });
    service = TestBed.inject(SelectedLocationService);
    server = TestBed.inject(HttpTestingController);
  });

  afterEach(() => {
    vi.restoreAllMocks();
  });

  it('stores the selected locality and the products that its city offers', async () => {
    const isStored = service.setSelectedLocationInStorageAndMemory(baner);
    answer('/active-city-list', cityList);
    expect(await isStored).toBe(true);
    const expected = { ...baner, products: ['INDIVIDUAL'], spaceType: ['CAFE'] };
    expect(await selected()).toEqual(expected);
    expect(await stored()).toEqual(expected);
    expect(asked('/product/app/v2/pune')).toBe(1);
  });

  it('takes the coordinates of a city from `location` if the server sends no `coordinates`', async () => {
    void service.setSelectedLocationInStorageAndMemory({ ...delhi, location: [77, 28] });
    answer('/active-city-list', cityList);
    expect(await selected()).toMatchObject({ slug: 'delhi', coordinates: [77, 28] });
  });

  it('selects the second place if the member quickly chooses two places', async () => {
    const isStored = service.setSelectedLocationInStorageAndMemory(baner);
    void service.setSelectedLocationInStorageAndMemory({ ...delhi, coordinates: [77, 28] });
    const calls = server.match((request) => request.url.endsWith('/active-city-list'));
    for (const call of calls.reverse()) {
      if (!call.cancelled) {
        call.flush(cityList);
      }
    }
    expect((await selected())?.slug).toBe('delhi');
    expect(await isStored).toBe(false);
  });

  it('does not select a place if the list of cities fails to load', async () => {
    const isStored = service.setSelectedLocationInStorageAndMemory(baner);
    server
      .expectOne((request) => request.url.endsWith('/active-city-list'))
      .error(new ProgressEvent('error'));
    expect(await isStored).toBe(false);
    expect(await selected()).toBeNull();
    expect(await stored()).toBeNull();
  });

  it('restores the selected place when the app starts again', async () => {
    const location = [77.2, 28.6];
    await TestBed.inject(StorageService).setVersionedItem('selectedLocation', 'V1', {
      ...delhi,
      location,
    });
    const start = await firstValueFrom(service.getSelectedLocationWithInitializationFallback());
    expect(start).toEqual({ ...delhi, location, coordinates: location });
    expect(await selected()).toEqual(start);
    expect(errorTracking.debugError).not.toHaveBeenCalled();
  });

  it('deletes a stored place that an old version of the app has saved', async () => {
    await TestBed.inject(StorageService).setVersionedItem('selectedLocation', 'V0', delhi);
    expect(
      await firstValueFrom(service.getSelectedLocationWithInitializationFallback()),
    ).toBeNull();
    expect(await TestBed.inject(StorageService).getItemAsPromise('selectedLocation')).toBeNull();
  });

  it.each([
    ['saves the new city on the server for a member', false, 1],
    ['does not save the new city on the server for a guest', true, 0],
  ])('when a link changes the city, %s', async (_who, isAnonymous, updates) => {
    TestBed.inject(UserService).setIsAnonymous(isAnonymous);
    const switched = service.setSelectedCity({ url: '/tabs/feed', queryParams: {}, city: 'delhi' });
    answer('/active-city-list', cityList);
    expect(await switched).toBe(true);
    expect(await selected()).toMatchObject({
      slug: 'delhi',
      coordinates: [77.2, 28.6],
      products: ['MEETING_ROOM'],
    });
    expect((await stored())?.slug).toBe('delhi');
    expect(asked('/users/update-preferred-city')).toBe(updates);
  });

  it('setSelectedCity fails with a message if the city is unknown, but without a message if the connection is lost', async () => {
    const link = { url: '/tabs/feed', queryParams: {}, city: 'atlantis' };
    const failed = service.setSelectedCity(link);
    server
      .expectOne((request) => request.url.endsWith('/active-city-list'))
      .error(new ProgressEvent('error'));
    await expect(failed).rejects.toBe('');

    const unknown = service.setSelectedCity(link);
    answer('/active-city-list', cityList);
    await expect(unknown).rejects.toBe('Sorry, we are currently unavailable in this city.');
    expect(await selected()).toBeNull();
  });

  it('nearMeLocationUpdate opens the list of desks near the given coordinates', () => {
    service.nearMeLocationUpdate({ ...delhi, coordinates: [77.2, 28.6] }, ProductType.INDIVIDUAL);
    expect(pages.navigateForward).toHaveBeenCalledWith('/tabs/tavlo', {
      queryParams: { citySlug: 'delhi', regionSlug: 'delhi', lat: '28.6', long: '77.2' },
    });
  });
});

describe('ProductService', () => {
  it('ignores a late reply about the previous city', async () => {
    TestBed.configureTestingModule({
      providers: [provideHttpClient(), provideHttpClientTesting(), provideIonicAngular()],
    });
    const products = TestBed.inject(ProductService);
    const server = TestBed.inject(HttpTestingController);
    products.updateSupportedProducts('pune').subscribe();
    products.updateSupportedProducts('delhi').subscribe();
    const reply = (key: string) => ({ success: true, data: { products: [{ key }] } });
    server.expectOne((request) => request.url.endsWith('/delhi')).flush(reply('MEETING_ROOM'));
    server.expectOne((request) => request.url.endsWith('/pune')).flush(reply('INDIVIDUAL'));
    expect(await firstValueFrom(products.getSupportedProducts())).toEqual([
      { key: 'MEETING_ROOM' },
    ]);
  });

  it('after a failed call, emits the old products only if the city has not changed', async () => {
    TestBed.configureTestingModule({
      providers: [provideHttpClient(), provideHttpClientTesting(), provideIonicAngular()],
    });
    const products = TestBed.inject(ProductService);
    const server = TestBed.inject(HttpTestingController);
    const update = (city: string, reply: object | null) => {
      products.updateSupportedProducts(city).subscribe({ error: () => undefined });
      const call = server.expectOne((request) => request.url.endsWith(`/${city}`));
      if (reply) call.flush(reply);
      else call.error(new ProgressEvent('error'));
      return firstValueFrom(products.getSupportedProducts());
    };
    const desks = [{ key: 'INDIVIDUAL' }];
    expect(await update('pune', { success: true, data: { products: desks } })).toEqual(desks);
    expect(await update('pune', null)).toEqual(desks);
    expect(await update('delhi', null)).toEqual([]);
  });

  it('loads the list of cities only once, unless the server refuses the first call', () => {
    TestBed.configureTestingModule({
      providers: [provideHttpClient(), provideHttpClientTesting(), provideIonicAngular()],
    });
    const products = TestBed.inject(ProductService);
    const server = TestBed.inject(HttpTestingController);
    const seen: number[] = [];
    for (const reply of [{ success: false }, cityList]) {
      products.getCitiesSupportedByProduct(ProductType.INDIVIDUAL).subscribe((cities) => {
        seen.push(cities.length);
      });
      server.expectOne((request) => request.url.endsWith('/active-city-list')).flush(reply);
    }
    products.getCitiesSupportedByProduct(ProductType.INDIVIDUAL).subscribe((cities) => {
      seen.push(cities.length);
    });
    server.verify();
    expect(seen).toEqual([0, 2, 2]);
  });
});
