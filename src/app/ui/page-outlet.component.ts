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

/**
 * Holds the pages. Ionic's own outlet imports the index of its package, and would load forms, modals and popovers at
 * the start of the app.
 */
@Component({
  selector: 'ion-router-outlet',
  template: '<ng-container #pages />',
  providers: [{ provide: IonRouterOutlet, useExisting: forwardRef(() => PageOutletComponent) }],
  // With `OnPush`, Angular would skip the pages inside this view, because nothing marks the view when they change.
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PageOutletComponent extends IonRouterOutlet {
  private readonly pages = viewChild.required('pages', { read: ViewContainerRef });

  /** Ionic creates the pages here. */
  get outletContent(): ViewContainerRef {
    return this.pages();
  }

  /**
   * If the member goes back while another page is still opening, Ionic may hide the page that is now on top, and Angular
   * would never draw it again. This shows it when the other page has opened.
   */
  protected readonly topPageWatch = this.stackDidChange.subscribe(({ enteringView }) => {
    const top = this.getLastRouteView();
    if (top && top !== enteringView) {
      top.ref.changeDetectorRef.reattach();
      top.element.classList.remove('ion-page-hidden');
      top.element.removeAttribute('aria-hidden');
    }
  });
}
