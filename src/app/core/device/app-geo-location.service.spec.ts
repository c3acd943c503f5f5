import { TestBed } from '@angular/core/testing';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';

import { AppGeoLocationService } from './app-geo-location.service';
import { PermissionsService } from './permissions.service';

const phone = { checkPermissions: vi.fn(), getCurrentPosition: vi.fn() };

const position = { coords: { latitude: 28.6, longitude: 77.2 } };
const BY_MEMBER = true;

describe('AppGeoLocationService', () => {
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

  it('returns the known position without asking the phone again', async () => {
    expect(await service.getCurrentPosition()).toBe(position);
    refuse('no fix');
    expect(await service.getCurrentPosition(BY_MEMBER)).toBe(position);
  });

  it('if the member refuses the permission, shows an alert only when the member wants to use the location again', async () => {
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

  it('asks the phone again at the next try if the phone could not find its position', async () => {
    phone.getCurrentPosition.mockRejectedValue({ code: 'OS-PLUG-GLOC-0010' });
    await expect(service.getCurrentPosition()).rejects.toThrow();
    await expect(service.getCurrentPosition(BY_MEMBER)).rejects.toThrow('Unable to fetch location');
    expect(alerts).toEqual([]);
    phone.getCurrentPosition.mockResolvedValue(position);
    expect(await service.getCurrentPosition(BY_MEMBER)).toBe(position);
  });

  it("asks the phone for its position again after the member has opened the phone's settings", async () => {
    refuse('Location permission request was denied.');
    await expect(service.getCurrentPosition(BY_MEMBER)).rejects.toThrow();
    expect(alerts).toEqual(['PERMISSION_DENIED']);
    goToSettings();
    phone.getCurrentPosition.mockResolvedValue(position);
    expect(await service.getCurrentPosition(BY_MEMBER)).toBe(position);
  });

  it('asks the phone again after the member has switched location on', async () => {
    phone.checkPermissions.mockRejectedValue(new Error('Location services are not enabled.'));
    await expect(service.getCurrentPosition(BY_MEMBER)).rejects.toThrow(
      'location services are not enabled',
    );
    permission('granted');
    expect(await service.getCurrentPosition(BY_MEMBER)).toBe(position);
    expect(alerts).toEqual([]);
  });

  it('does not ask the member in the background to switch location on', async () => {
    phone.checkPermissions.mockRejectedValue(new Error('Location services are not enabled.'));
    await expect(service.getCurrentPosition()).rejects.toThrow('location services are not enabled');
    expect(phone.getCurrentPosition).not.toHaveBeenCalled();
  });

  it('after the phone has refused to give its position, does not ask again in the background', async () => {
    refuse('Location unavailable');
    await expect(service.getCurrentPosition()).rejects.toThrow('location unavailable');
    await expect(service.getCurrentPosition()).rejects.toThrow(
      'Please allow location permission of your phone',
    );
    expect(phone.getCurrentPosition).toHaveBeenCalledOnce();
    expect(alerts).toEqual([]);
  });
});
