import { signal } from '@angular/core';
import { DeferBlockBehavior, TestBed } from '@angular/core/testing';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';

import { workspaceRecord } from '../../catalogue/workspace.testing';
import { UtilsService } from '../../core/common/utils.service';
import { ErrorTrackingService } from '../../core/errors/error-tracking.service';
import { SelectedLocationService } from '../../core/location/selected-location.service';
import { MapViewComponent } from './map-view.component';

interface PlayedMarker {
  coordinate: { lng: number };
  iconSize: { height: number };
}

interface PlayedMap {
  markers: Map<string, PlayedMarker>;
  moves: { coordinate: { lng: number }; zoom: number }[];
  listeners: Record<string, (event: object) => void>;
  ids: number;
  /** The pictures for the next markers never arrive. */
  isStuck: boolean;
}

/** What the app has done with the phone's map: the markers by their ids, and the moves of the camera. */
const phone = vi.hoisted((): PlayedMap => ({
  markers: new Map(),
  moves: [],
  listeners: {},
  ids: 0,
  isStuck: false,
}));

vi.mock('@capacitor/google-maps', () => {
  const add = (marker: PlayedMarker) => {
    const id = `m${(phone.ids += 1)}`;
    phone.markers.set(id, marker);
    return id;
  };
  const listen = (name: string) => (listener: (event: object) => void) => {
    phone.listeners[name] = listener;
    return Promise.resolve();
  };
  const map = {
    addMarkers: (markers: PlayedMarker[]) => {
      const { isStuck } = phone;
      phone.isStuck = false;
      return isStuck ? new Promise(() => undefined) : Promise.resolve(markers.map(add));
    },
    addMarker: (marker: PlayedMarker) => Promise.resolve(add(marker)),
    removeMarkers: (ids: string[]) => Promise.resolve(ids.map((id) => phone.markers.delete(id))),
    removeMarker: (id: string) => Promise.resolve(phone.markers.delete(id)),
    setCamera: (camera: PlayedMap['moves'][number]) => Promise.resolve(phone.moves.push(camera)),
    setOnCameraIdleListener: listen('idle'),
    setOnCameraMoveStartedListener: listen('moveStarted'),
    setOnMarkerClickListener: listen('markerClick'),
    destroy: () => Promise.resolve(),
  };
  return { GoogleMap: { create: () => Promise.resolve(map) } };
});

/** Workspaces that differ in their longitude. The tests recognise them by it. */
const workspaces = (...longitudes: (number | undefined)[]) =>
  longitudes.map((longitude) =>
    workspaceRecord(longitude ? { loc: { coordinates: [longitude, 13] } } : {}),
  );

describe('the map of workspaces', () => {
  beforeEach(() => {
    phone.markers.clear();
    phone.moves = [];
    // Without this, all elements have the width 0 in the test environment, as on a hidden page.
    vi.spyOn(Element.prototype, 'clientWidth', 'get').mockReturnValue(390);
    TestBed.configureTestingModule({
      deferBlockBehavior: DeferBlockBehavior.Playthrough,
      providers: [
        { provide: UtilsService, useValue: { isRealMobileDevice: () => true } },
        { provide: ErrorTrackingService, useValue: { debugError: vi.fn() } },
        {
          provide: SelectedLocationService,
          useValue: { selected: signal({ coordinates: [70, 13] }) },
        },
      ],
    });
  });

  afterEach(() => {
    vi.useRealTimers();
    vi.restoreAllMocks();
  });

  async function show(...longitudes: (number | undefined)[]) {
    const fixture = TestBed.createComponent(MapViewComponent);
    const set = (input: string, value: unknown) => {
      fixture.componentRef.setInput(input, value);
    };
    set('workspaces', workspaces(...longitudes));
    fixture.autoDetectChanges();
    const told: unknown[] = [];
    fixture.componentInstance.onMarkerClick.subscribe((index) => told.push(index));
    fixture.componentInstance.isCameraMoving.subscribe((isMoving) => told.push(isMoving));
    /** Expects the longitudes of all markers, with that of the selected marker in brackets. */
    const expectMarkers = (text: string) =>
      vi.waitFor(() => {
        const markers = [...phone.markers.values()]
          .sort((a, b) => a.coordinate.lng - b.coordinate.lng)
          .map(({ coordinate, iconSize }) =>
            iconSize.height > 30 ? `[${coordinate.lng}]` : `${coordinate.lng}`,
          );
        expect(markers.join(' ')).toBe(text);
      });
    const tap = (longitude: number) => {
      const [markerId] =
        [...phone.markers].find(([, { coordinate }]) => coordinate.lng === longitude) ?? [];
      phone.listeners['markerClick']?.({ markerId });
    };
    await vi.waitFor(() => {
      expect(phone.markers.size).toBeGreaterThan(0);
    });
    return { set, told, tap, expectMarkers };
  }

  it('shows its pins even if the pictures of the pins on the map before never arrived', async () => {
    vi.useFakeTimers();
    phone.isStuck = true;
    const before = show(71);
    await vi.waitFor(() => {
      expect(phone.isStuck).toBe(false);
    });
    const next = show(72);
    await vi.advanceTimersByTimeAsync(10_000);
    const { expectMarkers } = await next;
    await expectMarkers('[72]');
    await before;
  });

  it('selects a pin when the member taps it or swipes to its card', async () => {
    const { set, told, tap, expectMarkers } = await show(71, 72, 73);
    await expectMarkers('[71] 72 73');
    tap(73);
    await expectMarkers('71 72 [73]');
    set('selectMarkerIndex', { cardIndex: 1 });
    await expectMarkers('71 [72] 73');
    expect(told).toEqual([2]);
    expect(phone.moves.map(({ coordinate }) => coordinate.lng)).toEqual([71, 73, 72]);
  });

  it('keeps its pins when the list of workspaces becomes empty, and removes them when new workspaces start to load', async () => {
    const { set, expectMarkers } = await show(71, 72);
    set('selectMarkerIndex', { cardIndex: 1 });
    set('workspaces', []);
    await expectMarkers('71 [72]');
    set('mapViewLoading', true);
    await expectMarkers('');
    set('workspaces', workspaces(75, undefined, 76));
    set('mapViewLoading', false);
    await expectMarkers('[75] 76');
    set('selectMarkerIndex', { cardIndex: 2 });
    await expectMarkers('75 [76]');
  });

  it('zooms in when the member taps a pin, unless the map is already zoomed in enough', async () => {
    const { tap } = await show(71, 72, 73);
    const zoomAfterTap = async (zoom: number, longitude: number) => {
      phone.listeners['idle']?.({ zoom, latitude: 13, longitude: 70 });
      tap(longitude);
      await vi.waitFor(() => {
        expect(phone.moves.at(-1)?.coordinate.lng).toBe(longitude);
      });
      return phone.moves.at(-1)?.zoom;
    };
    expect(await zoomAfterTap(9, 72)).toBe(12);
    expect(await zoomAfterTap(15, 73)).toBe(15);
  });

  it('reports when the member moves the map, but not when the app moves it', async () => {
    const { told, tap } = await show(71, 72);
    const move = () => {
      phone.listeners['moveStarted']?.({});
      phone.listeners['idle']?.({ zoom: 12, latitude: 13, longitude: 70 });
    };
    await vi.waitFor(() => {
      expect(phone.moves).toHaveLength(1);
    });
    move();
    expect(told).toEqual([]);
    move();
    expect(told).toEqual([true, false]);
    tap(72);
    phone.listeners['moveStarted']?.({});
    await vi.waitFor(() => {
      expect(phone.moves).toHaveLength(2);
    });
    move();
    expect(told).toEqual([true, false, 1]);
  });
});
