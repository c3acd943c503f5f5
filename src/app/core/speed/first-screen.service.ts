import { DOCUMENT, inject, Injectable } from '@angular/core';

/** Milliseconds. Do not wait longer: the feed is very late on a slow network, or if the member has to choose a city. */
const LONGEST_WAIT = 10_000;

/** Tells when the first screen is shown. Code that this screen does not need, such as analytics, loads after that. */
@Injectable({ providedIn: 'root' })
export class FirstScreenService {
  private readonly document = inject(DOCUMENT);
  private show: () => void = () => undefined;

  readonly shown = new Promise<void>((resolve) => {
    this.show = resolve;
    setTimeout(resolve, LONGEST_WAIT);
    // Do not wait longer when the member leaves the app, because they may not come back.
    this.document.addEventListener(
      'visibilitychange',
      () => {
        resolve();
      },
      { once: true },
    );
  });

  /** Home calls this shortly after its feed has loaded or failed. */
  reportShown(): void {
    this.show();
  }
}
