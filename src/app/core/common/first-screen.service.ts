import { DOCUMENT, inject, Injectable } from '@angular/core';

/** A start that ends on the choice of a city or on a slow network shows no card for long. */
const LONGEST_WAIT = 10_000;

/** Code that no screen needs, of analytics and error reporting, loads only after this. */
@Injectable({ providedIn: 'root' })
export class FirstScreenService {
  private readonly document = inject(DOCUMENT);
  private show: () => void = () => undefined;

  readonly isShown = new Promise<void>((resolve) => {
    this.show = resolve;
    setTimeout(resolve, LONGEST_WAIT);
    // Who puts the app away may not come back.
    this.document.addEventListener(
      'visibilitychange',
      () => {
        resolve();
      },
      { once: true },
    );
  });

  /** Home says so with its first card. */
  reportShown(): void {
    this.show();
  }
}
