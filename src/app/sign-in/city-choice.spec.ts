import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';

import { AnalyticsService } from '../core/analytics/analytics.service';
import { GlobalService } from '../core/common/global.service';
import type { Coordinates, SelectedLocation } from '../core/location/location.model';
import { UserService } from '../core/session/user.service';
import { CityChoice } from './city-choice';

const pune = { _id: 'p', slug: 'pune', name: 'Pune' };
const centre: Coordinates = [73.85, 18.52];

describe('the choice of a city', () => {
  const presentToast = vi.fn();
  const setGenericProperties = vi.fn();

  function choose(city: SelectedLocation | undefined, isAnonymous: boolean) {
    presentToast.mockClear();
    TestBed.configureTestingModule({
      providers: [
        CityChoice,
        provideHttpClient(),
        provideHttpClientTesting(),
        { provide: GlobalService, useValue: { presentToast } },
        { provide: AnalyticsService, useValue: { setGenericProperties } },
      ],
    });
    TestBed.inject(UserService).setIsAnonymous(isAnonymous);
    const choice = TestBed.inject(CityChoice);
    const applied: SelectedLocation[] = [];
    choice.city.set(city);
    const confirm = () => {
      choice.confirm((location) => applied.push(location));
    };
    confirm();
    return { choice, applied, confirm, server: TestBed.inject(HttpTestingController) };
  }

  it.each([
    ['chooses a city from the list', { ...pune, location: centre }],
    ['confirms the city that was selected before', { ...pune, coordinates: centre }],
  ])('needs no server call when a guest %s', (_which, city) => {
    const { applied, server } = choose(city, true);
    expect(applied).toEqual([{ ...city, coordinates: centre }]);
    server.verify();
  });

  it("saves a member's city only once after a double tap", () => {
    const { applied, choice, confirm, server } = choose(pune, false);
    confirm();
    expect(choice.isLoading()).toBe(true);
    const call = server.expectOne(({ url }) => url.endsWith('/users/update-preferred-city'));
    expect(call.request.body).toEqual({ city: 'pune' });
    call.flush({ success: true, data: { ...pune, coordinates: centre } });
    expect(applied).toEqual([{ ...pune, coordinates: centre }]);
    expect(choice.isLoading()).toBe(false);
  });

  it('shows no error message when the session has ended', () => {
    const { choice, server } = choose(pune, false);
    server.expectOne(() => true).flush({ status: 401 });
    expect(presentToast).not.toHaveBeenCalled();
    expect(choice.isLoading()).toBe(false);
  });

  it('shows a message when the server refuses the chosen city', () => {
    const { applied, choice, server } = choose(pune, false);
    server.expectOne(() => true).flush({ success: false });
    expect(applied).toEqual([]);
    expect(choice.isLoading()).toBe(false);
    expect(presentToast).toHaveBeenLastCalledWith(
      'Something went wrong, please try again later',
      true,
    );

    TestBed.resetTestingModule();
    const nothing = choose(undefined, false);
    nothing.server.verify();
    expect(presentToast).toHaveBeenLastCalledWith('Choose a city first');
    expect(nothing.choice.isLoading()).toBe(false);
  });

  it('sends the detected city to analytics, even if another city was selected before', async () => {
    const { choice, server } = choose(undefined, true);
    choice.city.set({ _id: 'd', slug: 'delhi', name: 'Delhi' });
    const baner = { _id: 'b', slug: 'baner', name: 'Baner', city: pune, coordinates: centre };
    const stored = choice.store(baner);
    server.expectOne(({ url }) => url.endsWith('/active-city-list')).flush({ success: true });
    expect(await stored).toBe('pune');
    expect(setGenericProperties).toHaveBeenCalledWith({ city: 'pune' });
  });
});
