import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';

import { IMAGE_URL_BASE } from '../../core/device/image-cdn-settings';
import { replaceBrokenPictures } from './replace-broken-pictures';
import { ResizedImagePreloaderDirective } from './resized-image-preloader.directive';

@Component({
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ResizedImagePreloaderDirective],
  template: '<img [appResizedImage]="path()" alt="A hall" />',
})
class CardComponent {
  readonly path = signal<string | undefined>(undefined);
}

describe('a picture from the network', () => {
  const hall = `${IMAGE_URL_BASE}hall.jpg`;
  const smallHall = `${IMAGE_URL_BASE}f_auto,q_auto,w_360/hall.jpg`;

  async function show(path?: string) {
    const fixture = TestBed.createComponent(CardComponent);
    fixture.componentInstance.path.set(path);
    fixture.autoDetectChanges();
    await fixture.whenStable();
    const element = fixture.nativeElement as HTMLElement;
    return { fixture, element, picture: element.querySelector('img')! };
  }

  afterEach(() => {
    vi.restoreAllMocks();
    vi.unstubAllGlobals();
  });

  it('is requested when its box has a width, in a size that fits, and not again when the box grows', async () => {
    const observed = new Map<Element, (width: number) => void>();
    class PlayedObserver {
      constructor(private readonly report: (boxes: object[]) => void) {}
      observe(element: Element): void {
        observed.set(element, (width) => {
          this.report([{ contentRect: { width } }]);
        });
      }
      disconnect(): void {
        observed.clear();
      }
    }
    vi.stubGlobal('ResizeObserver', PlayedObserver);
    const { picture } = await show(hall);
    // On a page in the background, the box has no width.
    observed.get(picture)?.(0);
    expect(picture.getAttribute('src')).toBeNull();
    observed.get(picture)?.(358);
    expect(picture.src).toBe(smallHall);
    observed.get(picture)?.(700);
    expect(picture.src).toBe(smallHall);
  });

  it('is requested in a width that fits its box by a browser without `ResizeObserver`', async () => {
    // The browser of the unit tests has none.
    vi.spyOn(HTMLImageElement.prototype, 'clientWidth', 'get').mockReturnValue(358);
    const { fixture, picture } = await show();
    expect(picture.getAttribute('src')).toBeNull();
    fixture.componentInstance.path.set(hall);
    await fixture.whenStable();
    expect(picture.src).toBe(smallHall);
  });

  it('is replaced by the filler image if it does not load', async () => {
    const { element, picture } = await show(hall);
    replaceBrokenPictures(document);
    document.body.append(element);
    picture.dispatchEvent(new Event('error'));
    expect(picture.getAttribute('src')).toBe('assets/images/filler.svg');
    // If the filler image is missing, too, it must not be requested again and again.
    const asked = vi.spyOn(picture, 'src', 'set');
    picture.dispatchEvent(new Event('error'));
    expect(asked).not.toHaveBeenCalled();
  });
});
