import {
  ChangeDetectionStrategy,
  Component,
  forwardRef,
  viewChild,
  ViewContainerRef,
} from '@angular/core';
import { defineCustomElement } from '@ionic/core/components/ion-router-outlet.js';

import { IonRouterOutlet } from './framework-parts';

defineCustomElement();

/** Stands in for the animation at whose end the framework's outlet tells of a swipe. */
const STILLNESS = {
  progressStep: () => undefined,
  easing: () => undefined,
  progressEnd: () => undefined,
  onFinish: (tellEnd: () => void) => {
    tellEnd();
  },
};

/**
 * Holds the pages. The framework's own one imports the index of its package, and with it forms, modals
 * and popovers into the start.
 */
@Component({
  selector: 'ion-router-outlet',
  template: '<ng-container #pages />',
  providers: [{ provide: IonRouterOutlet, useExisting: forwardRef(() => PageOutletComponent) }],
  // Pages are created inside this view, and nothing would mark it for them.
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PageOutletComponent extends IonRouterOutlet {
  private readonly pages = viewChild.required('pages', { read: ViewContainerRef });

  /** The framework creates the pages here. */
  get outletContent(): ViewContainerRef {
    return this.pages();
  }

  /**
   * A swipe from an iPhone's edge is the way back that other phones have as a button. The framework's own one would
   * lay the page beneath open when it begins, and without an animation leave it at that.
   */
  override set swipeGesture(isOn: boolean) {
    super.swipeGesture = isOn;
    const { swipeHandler } = Object.assign(this.nativeEl, { ani: STILLNESS });
    if (swipeHandler) {
      let page = this.activatedView;
      this.nativeEl.addEventListener(
        'touchstart',
        ({ touches }) => {
          const finger = touches.item(0);
          // The row may lie beneath its arrows.
          const touched = finger ? document.elementsFromPoint(finger.clientX, finger.clientY) : [];
          const isInRow = touched.some(({ scrollLeft }) => scrollLeft > 0);
          const hasTabs = this.activatedView?.element.querySelector('ion-router-outlet');
          // A row of pictures or hours goes back by itself, and the way back ends with the tabs.
          page = isInRow || hasTabs ? null : this.activatedView;
        },
        { capture: true, passive: true },
      );
      swipeHandler.onStart = () => undefined;
      swipeHandler.onEnd = (isMeant) => {
        // It may have closed by itself meanwhile.
        if (isMeant && page && this.activatedView === page) {
          document.dispatchEvent(new Event('backbutton'));
        }
      };
    }
  }
}
