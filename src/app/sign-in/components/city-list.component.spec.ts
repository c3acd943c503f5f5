import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';

import { AppGeoLocationService } from '../../core/device/app-geo-location.service';
import { CityListComponent } from './city-list.component';

/** A city without a picture. */
const city = (name: string) => ({ _id: name, slug: name.toLowerCase(), name });
const nameless = { _id: '?', slug: '?', icon: { url: '' } };
const position = { coords: { latitude: 18.5, longitude: 73.8 } };
const baner = { _id: 'b', slug: 'baner', name: 'Baner', city: city('Pune') };

describe('the list of cities', () => {
  const getCurrentPosition = vi.fn();

  beforeEach(() => {
    getCurrentPosition.mockReset();
  });

  async function show() {
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        { provide: NavController, useValue: {} },
        { provide: AppGeoLocationService, useValue: { getCurrentPosition } },
      ],
    });
    const fixture = TestBed.createComponent(CityListComponent);
    fixture.autoDetectChanges();
    const server = TestBed.inject(HttpTestingController);
    server
      .expectOne(({ url }) => url.endsWith('/product/app/v2/INDIVIDUAL/active-city-list'))
      .flush({
        success: true,
        data: { cities: [nameless, ...['Pune', 'New Delhi', 'Delhi'].map(city)] },
      });
    await fixture.whenStable();
    const element = fixture.nativeElement as HTMLElement;
    const events: unknown[] = [];
    fixture.componentInstance.autoDetectLocationEvent.subscribe((event) => events.push(event));
    fixture.componentInstance.cityNotSupportedEvent.subscribe((event) => events.push(event));
    return {
      events,
      server,
      names: () => [...element.querySelectorAll('li button')].map((row) => row.textContent.trim()),
      error: () => element.querySelector('[role=alert]')?.textContent,
      search: async (text: string) => {
        const box = element.querySelector('input');
        if (box) box.value = text;
        box?.dispatchEvent(new Event('input'));
        await fixture.whenStable();
      },
      choose: (index: number) => {
        element.querySelectorAll<HTMLElement>('li button')[index]?.click();
      },
      detect: async () => {
        element.querySelector<HTMLElement>('app-button button')?.click();
        await fixture.whenStable();
      },
    };
  }

  it.each([
    ['', ['Pune', 'New Delhi', 'Delhi'], 'all cities', 'the search box is empty'],
    ['dEL', ['Delhi'], 'only "Delhi"', 'the member types "dEL"'],
    ['Pune ', ['Pune'], 'only "Pune"', 'the member types "Pune" and a space'],
    ['elhi', [], 'no city', 'no name begins with the search text'],
  ])('shows $2 if $3', async (text, names) => {
    const list = await show();
    await list.search(text);
    expect(list.names()).toEqual(names);
  });

  it.each([
    [
      'the detected place if the app supports its city',
      { isSupported: true, location: baner },
      { ...baner, isLocation: true },
    ],
    [
      'an error code if the app does not support the city of the detected place',
      { isSupported: false, errorCode: 'CITY_NOT_SUPPORTED', location: baner },
      { city: baner.city, errorCode: 'CITY_NOT_SUPPORTED' },
    ],
  ])('emits %s', async (_what, data, event) => {
    getCurrentPosition.mockResolvedValue(position);
    const list = await show();
    await list.detect();
    const call = list.server.expectOne(({ url }) => url.endsWith('/city/coordinates/locality'));
    expect(call.request.params.toString()).toBe('latitude=18.5&longitude=73.8');
    call.flush({ success: true, data });
    await vi.waitFor(() => {
      expect(list.events).toEqual([event]);
    });
  });

  it('ignores a detected place if the member has already tapped a city', async () => {
    getCurrentPosition.mockResolvedValue(position);
    const list = await show();
    await list.detect();
    const call = list.server.expectOne(({ url }) => url.endsWith('/city/coordinates/locality'));
    list.choose(1);
    call.flush({ success: true, data: { isSupported: true, location: baner } });
    await new Promise((resolve) => setTimeout(resolve));
    expect(list.events).toEqual([]);
  });

  it('shows why the location was not detected, until the member tries again', async () => {
    getCurrentPosition.mockRejectedValueOnce(new Error('Please allow location permission'));
    const list = await show();
    await list.detect();
    expect(list.error()).toBe('Please allow location permission');
    getCurrentPosition.mockReturnValue(new Promise(() => undefined));
    await list.detect();
    await list.detect();
    expect(list.error()).toBeUndefined();
    expect(getCurrentPosition).toHaveBeenCalledTimes(2);
  });
});
