import { TestBed } from '@angular/core/testing';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';

import { AppGeoLocationService } from './app-geo-location.service';
import { PermissionsService } from './permissions.service';

const phone = { checkPermissions: vi.fn(), getCurrentPosition: vi.fn() };

const position = { coords: { latitude: 28.6, longitude: 77.2 } };
const BY_MEMBER = true;

describe('the place of the phone', () => {
  let service: AppGeoLocationService;
  let alerts: string[];
  let goToSettings: () => void;

  const permission = (state: string) => {
    phone.checkPermissions.mockResolvedValue({ coarseLocation: state });
  };
  const refuse = (message: string) => {
    phone.getCurrentPosition.mockRejectedValue(new Error(message));
  };

  beforeEach(() => {
    vi.stubGlobal('Capacitor', {
      isNativePlatform: () => true,
      nativePromise: (_plugin: string, method: keyof typeof phone) => phone[method]() as unknown,
    });
    alerts = [];
    phone.getCurrentPosition.mockReset().mockResolvedValue(position);
    permission('granted');
    const handlePermissionDenied = (type: string, onOpenSettings: () => void) => {
      alerts.push(type);
      goToSettings = onOpenSettings;
      return Promise.resolve();
    };
    TestBed.configureTestingModule({
      providers: [{ provide: PermissionsService, useValue: { handlePermissionDenied } }],
    });
    service = TestBed.inject(AppGeoLocationService);
  });

  afterEach(() => {
    vi.unstubAllGlobals();
  });

  it('is read once a run', async () => {
    expect(await service.getCurrentPosition()).toBe(position);
    refuse('no fix');
    expect(await service.getCurrentPosition(BY_MEMBER)).toBe(position);
  });

  it('shows no alert right after the question of the phone itself, but with the next try', async () => {
    permission('prompt');
    refuse('Location permission request was denied.');
    await expect(service.getCurrentPosition(BY_MEMBER)).rejects.toThrow(
      'location permission was denied',
    );
    expect(alerts).toEqual([]);

    permission('denied');
    await expect(service.getCurrentPosition(BY_MEMBER)).rejects.toThrow(
      'Please allow location permission',
    );
    expect(alerts).toEqual(['PERMISSION_DENIED']);
    expect(phone.getCurrentPosition).toHaveBeenCalledOnce();
  });

  it('may not be found in time, which is no missing permission', async () => {
    phone.getCurrentPosition.mockRejectedValue({ code: 'OS-PLUG-GLOC-0010' });
    await expect(service.getCurrentPosition()).rejects.toThrow();
    await expect(service.getCurrentPosition(BY_MEMBER)).rejects.toThrow('Unable to fetch location');
    expect(alerts).toEqual([]);
    phone.getCurrentPosition.mockResolvedValue(position);
    expect(await service.getCurrentPosition(BY_MEMBER)).toBe(position);
  });

  it('is asked for again after the way to the settings', async () => {
    refuse('Location permission request was denied.');
    await expect(service.getCurrentPosition(BY_MEMBER)).rejects.toThrow();
    expect(alerts).toEqual(['PERMISSION_DENIED']);
    goToSettings();
    phone.getCurrentPosition.mockResolvedValue(position);
    expect(await service.getCurrentPosition(BY_MEMBER)).toBe(position);
  });

  it('is asked for again once location is switched on', async () => {
    phone.checkPermissions.mockRejectedValue(new Error('Location services are not enabled.'));
    await expect(service.getCurrentPosition(BY_MEMBER)).rejects.toThrow(
      'location services are not enabled',
    );
    permission('granted');
    expect(await service.getCurrentPosition(BY_MEMBER)).toBe(position);
    expect(alerts).toEqual([]);
  });

  it('disturbs nobody from the background', async () => {
    refuse('Location unavailable');
    await expect(service.getCurrentPosition()).rejects.toThrow('location unavailable');
    await expect(service.getCurrentPosition()).rejects.toThrow(
      'Please allow location permission of your phone',
    );
    expect(phone.getCurrentPosition).toHaveBeenCalledOnce();
    expect(alerts).toEqual([]);
  });
});
