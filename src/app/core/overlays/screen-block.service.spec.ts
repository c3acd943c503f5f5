import { TestBed } from '@angular/core/testing';
import { Platform } from '@ionic/angular/platform';

import { pressBack } from '../../../testing/press-back';
import { ScreenBlockService } from './screen-block.service';

describe('ScreenBlockService', () => {
  const used: string[] = [];
  let endWork: () => void;

  function place(tag: string, name: string): HTMLElement {
    const element = document.body.appendChild(document.createElement(tag));
    // Other tests may have loaded Ionic. With index 0, it does not treat this element as its own overlay.
    Object.assign(element, { overlayIndex: 0 });
    element.addEventListener('click', () => used.push(name));
    return element;
  }

  function hold(): Promise<void> {
    const work = new Promise<void>((_, reject) => {
      endWork = () => {
        reject(new Error('refused'));
      };
    });
    return TestBed.inject(ScreenBlockService).blockDuring(work);
  }

  beforeEach(() => {
    used.length = 0;
    document.body.replaceChildren();
    // Other tests may have loaded Ionic. With 500, this handler runs before Ionic's own handler for overlays.
    TestBed.inject(Platform).backButton.subscribeWithPriority(500, () => {
      used.push('back');
    });
  });

  // Other tests must not find these elements and close them.
  afterEach(() => {
    document.body.replaceChildren();
  });

  it('blocks taps and Back while the app is busy, and allows them again after a failure', async () => {
    const button = place('button', 'page');
    const held = hold();
    button.click();
    pressBack();
    expect(used).toEqual([]);
    endWork();
    await expect(held).rejects.toThrow('refused');
    button.click();
    pressBack();
    expect(used).toEqual(['page', 'back']);
  });

  it('while the app is busy, blocks alerts that were already open, but not alerts that open later', async () => {
    const beneath = place('ion-alert', 'beneath');
    const held = hold();
    const above = Object.assign(place('ion-alert', 'above'), { backdropDismiss: false });
    beneath.click();
    above.click();
    pressBack();
    expect(used, 'one that may not be dismissed keeps Back').toEqual(['above']);
    above.backdropDismiss = true;
    pressBack();
    expect(used).toEqual(['above', 'back']);
    endWork();
    await expect(held).rejects.toThrow();
  });
});
