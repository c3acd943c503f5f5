import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { beforeEach, describe, expect, it, vi } from 'vitest';

import { layOutCarousel } from '../../../testing/lay-out-carousel';
import type { Workspace } from '../../catalogue/workspace.model';
import { workspaceRecord } from '../../catalogue/workspace.testing';
import type { MapViewWorkspaceCarouselConfig } from '../map-view.model';
import { MapViewWorkspaceCarouselComponent } from './map-view-workspace-carousel.component';

const room = (capacity: number) => ({
  capacity,
  redirectUrl: `/meeting-room/lamplight/${capacity}`,
});

describe('the cards under the map', () => {
  const navigateForward = vi.fn();

  beforeEach(() => {
    vi.clearAllMocks();
    // The browser of the unit tests has no `scrollTo`.
    Element.prototype.scrollTo = () => undefined;
    TestBed.configureTestingModule({
      providers: [{ provide: NavController, useValue: { navigateForward } }],
    });
  });

  async function show(fields: Partial<MapViewWorkspaceCarouselConfig>) {
    const config: MapViewWorkspaceCarouselConfig = {
      slideConfig: { slidesPerView: 1.2 },
      data: [workspaceRecord(), workspaceRecord({ _id: 'w2', name: 'Cedar Court' })],
      slideToIndex: 0,
      product: 'INDIVIDUAL',
      ...fields,
    };
    const fixture = TestBed.createComponent(MapViewWorkspaceCarouselComponent);
    fixture.componentRef.setInput('config', config);
    fixture.autoDetectChanges();
    await fixture.whenStable();
    const current: number[] = [];
    fixture.componentInstance.cardClickEvent.subscribe((index) => current.push(index));
    const element = fixture.nativeElement as HTMLElement;
    const { visibleSlide, swipeTo } = layOutCarousel(element);
    return {
      current,
      cards: () => [...element.querySelectorAll('article')],
      tap: async (card: number) => {
        element.querySelectorAll<HTMLElement>('article button')[card]?.click();
        await fixture.whenStable();
      },
      isAskingForSize: () =>
        element.querySelector('app-meeting-room-capacity-selector-modal') !== null,
      visibleCard: () => visibleSlide()?.querySelector('h3')?.textContent,
      swipeTo,
      slideTo: async (slideToIndex: number) => {
        fixture.componentRef.setInput('config', {
          ...config,
          data: [...config.data],
          slideToIndex,
        });
        await fixture.whenStable();
      },
    };
  }

  it.each<[string | undefined, string, string]>([
    ['2099-03-05T00:00:00.000Z', '["2099-03-05T00:00:00.000Z"]', 'with the selected date'],
    [undefined, '[]', 'without a date if no date is selected'],
  ])('a tap on a card opens the booking page $2', async (selectedDate, selectedDates) => {
    const { tap, current } = await show({ selectedDate });
    await tap(1);
    expect(navigateForward).toHaveBeenCalledWith(['/tavlo/book', 'w2'], {
      queryParams: { selectedDates },
    });
    expect(current).toEqual([1]);
  });

  it.each<[string[][], Workspace['meetingroominventories'], string, string]>([
    [
      [['/meeting-room/lamplight/4?selectedDate=2027-03-05']],
      [room(4)],
      'opens the page of the meeting room',
      'only one room',
    ],
    [[], [room(4), room(8)], 'asks for the room size', 'two rooms'],
  ])('a tap on a card $2 if the workspace has $3', async (opened, rooms) => {
    const { tap, isAskingForSize } = await show({
      product: 'MEETING_ROOM',
      data: [workspaceRecord({ meetingroominventories: rooms })],
      selectedDate: '2027-03-05',
    });
    await tap(0);
    expect(navigateForward.mock.calls).toEqual(opened);
    expect(isAskingForSize()).toBe(!opened.length);
  });

  it('report the card to which the member has swiped', async () => {
    const { swipeTo, current } = await show({});
    swipeTo(1);
    await vi.waitFor(() => {
      expect(current).toEqual([1]);
    });
  });

  it('slide to the card of a workspace each time the member taps its pin', async () => {
    const { slideTo, swipeTo, visibleCard } = await show({});
    await slideTo(1);
    expect(visibleCard()).toBe('Cedar Court');
    swipeTo(0);
    expect(visibleCard()).toBe('Lamplight');
    await slideTo(1);
    expect(visibleCard()).toBe('Cedar Court');
  });

  it('are not drawn again when the member taps a pin', async () => {
    const { slideTo, cards } = await show({});
    const [first, second] = cards();
    await slideTo(1);
    expect(cards()).toHaveLength(2);
    expect(cards()[0], 'the first card was drawn again').toBe(first);
    expect(cards()[1], 'the second card was drawn again').toBe(second);
  });
});
