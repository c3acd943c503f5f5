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

/** In milliseconds. The framework's pages rest after 280, which members wait for at every tap. */
const OPENING = 200;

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

  /** Where the framework puts them. */
  get outletContent(): ViewContainerRef {
    return this.pages();
  }

  override ngOnInit(): void {
    super.ngOnInit();
    const outlet = this.nativeEl;
    const commit = outlet.commit.bind(outlet);
    outlet.commit = (entering, leaving, options) => {
      // An iPhone's page comes in from the side, which needs its time.
      const duration = options?.duration ?? (outlet.mode === 'ios' ? undefined : OPENING);
      return commit(entering, leaving, { ...options, duration });
    };
  }
}
