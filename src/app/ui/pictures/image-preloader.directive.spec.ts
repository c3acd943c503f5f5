import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';

import { ImageLoader } from './image-loader';
import { ImagePreloaderDirective } from './image-preloader.directive';

@Component({
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ImagePreloaderDirective],
  template: '<img [appImagePreloader]="path()" usePath="https://a.test/person.svg" alt="Asha" />',
})
class ProfileComponent {
  readonly path = signal<string | undefined>('https://a.test/first.jpg');
}

describe('a photo with its own placeholder', () => {
  function show() {
    let finish!: (isLoaded: boolean) => void;
    const load = new Promise<boolean>((resolve) => (finish = resolve));
    vi.spyOn(TestBed.inject(ImageLoader), 'preload').mockReturnValue(load);
    const fixture = TestBed.createComponent(ProfileComponent);
    fixture.autoDetectChanges();
    const picture = (fixture.nativeElement as HTMLElement).querySelector('img')!;
    const change = async (path?: string) => {
      fixture.componentInstance.path.set(path);
      await fixture.whenStable();
    };
    const end = async (isLoaded: boolean) => {
      finish(isLoaded);
      await load;
    };
    return { end, picture, change };
  }

  it.each([
    [true, 'https://a.test/first.jpg', 'until the photo has loaded'],
    [false, 'https://a.test/person.svg', 'if the photo does not load'],
  ])('shows the placeholder $2', async (isLoaded, shown) => {
    const { end, picture } = show();
    expect(picture.src).toBe('https://a.test/person.svg');
    await end(isLoaded);
    expect(picture.src).toBe(shown);
  });

  it('is not replaced by an older photo that finishes loading late', async () => {
    const { end, picture, change } = show();
    await change('https://a.test/new.jpg');
    await change();
    await end(true);
    expect(picture.src).toBe('https://a.test/new.jpg');
  });
});
