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
  const widthOf = (width: number) =>
    vi.spyOn(HTMLImageElement.prototype, 'clientWidth', 'get').mockReturnValue(width);
  afterEach(() => vi.restoreAllMocks());

  it('is requested in a width that fits its box', async () => {
    widthOf(358);
    const fixture = TestBed.createComponent(CardComponent);
    fixture.autoDetectChanges();
    const picture = (fixture.nativeElement as HTMLElement).querySelector('img')!;
    await fixture.whenStable();
    expect(picture.hasAttribute('src')).toBe(false);

    fixture.componentInstance.path.set(`${IMAGE_URL_BASE}hall.jpg`);
    await fixture.whenStable();
    expect(picture.src).toBe(`${IMAGE_URL_BASE}f_auto,q_auto,w_360/hall.jpg`);

    replaceBrokenPictures(document);
    document.body.append(fixture.nativeElement as HTMLElement);
    picture.dispatchEvent(new Event('error'));
    expect(picture.getAttribute('src')).toBe('assets/images/filler.svg');
    // If the filler image is missing, too, it must not be requested again and again.
    const asked = vi.spyOn(picture, 'src', 'set');
    picture.dispatchEvent(new Event('error'));
    expect(asked).not.toHaveBeenCalled();
  });
});
