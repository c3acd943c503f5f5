/*
 * Offers a button that looks up the position of the member and turns the outcome into an event, a
 * modal or an error text. The detection service holds the running and error state, which the
 * template reads to swap the button for a skeleton or to show the message. It is provided on the
 * component, so two links on screen do not share that state. A found place reaches the parent only
 * if it is served and the page is still visible.
 */
import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  inject,
  input,
  output,
  signal,
} from '@angular/core';

import { CommonIconsUrls } from '../../core/constants/common-icons';
import type { ProductType } from '../../core/constants/product-type';
import type { SelectedLocation } from '../../core/location/location.model';
import {
  UnsupportedCityProductModalComponent,
  type UnsupportedCityProductModalConfig,
} from '../../sign-in/components/unsupported-city-product.modal';
import { PlaceDetection } from '../../sign-in/place-detection';
import { UiFeedbackDirective } from '../../ui/feedback/ui-feedback.directive';
import { IconComponent } from '../../ui/icon/icon.component';

export interface NearMeLinkConfig {
  label: string;
  /**
   * Handed to the detection as it is, so undefined means a lookup without a particular product.
   */
  product?: ProductType;
}

/** Finds the place where the member is. If that place is not served, a modal says so. */
@Component({
  selector: 'app-near-me-link',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, UiFeedbackDirective, UnsupportedCityProductModalComponent],
  providers: [PlaceDetection],
  template: `
    @if (detection.isRunning()) {
      <i class="skeleton" role="status" aria-label="Looking up where you are"></i>
    } @else {
      <button type="button" appUiFeedback (click)="detect()">
        <app-icon [src]="icon" aria-hidden="true" />
        {{ config().label }}
      </button>
    }
    @if (detection.error(); as error) {
      <p role="alert">{{ error }}</p>
    }
    @if (unsupported(); as config) {
      <app-unsupported-city-product-modal
        [config]="config"
        (onDismissModal)="unsupported.set(null)"
      />
    }
  `,
  styles: `
    :host {
      display: block;
    }
    button {
      display: flex;
      align-items: center;
      gap: var(--app-space-3);
      width: 100%;
      min-height: var(--app-touch);
      padding: 0;
      border: 0;
      background: none;
      font: var(--app-type-label);
      text-align: start;
      color: var(--ion-color-primary);
    }
    app-icon {
      flex: none;
      font-size: 1.25rem;
    }
    /* As high as the button. */
    i {
      width: 60%;
      margin-block: calc((var(--app-touch) - 14px) / 2);
    }
    p {
      margin: 0;
      font: var(--app-type-small);
      color: var(--app-ink-danger);
    }
  `,
})
export class NearMeLinkComponent {
  readonly config = input.required<NearMeLinkConfig>();
  /** Emits the place that was found, but only if it is served. */
  readonly locationSelectionEvent = output<SelectedLocation>();

  /**
   * Needed to find out whether the surrounding page is hidden.
   */
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  protected readonly detection = inject(PlaceDetection);
  protected readonly icon = CommonIconsUrls.NEAR_ME_PRIMARY;
  /**
   * Null keeps the modal out of the template. Dismissing it sets null again, so the next
   * unsupported result creates a new one.
   */
  protected readonly unsupported = signal<UnsupportedCityProductModalConfig | null>(null);

  protected async detect(): Promise<void> {
    // The button is replaced by the skeleton while this runs, which also prevents a second tap
    // from starting another lookup.
    const place = await this.detection.detect(this.config().product);
    // Ionic keeps a page alive under the one opened on top and marks it with this class, so the
    // component can still be running here. The check has to come after the wait, since the page
    // may be left during the lookup.
    if (this.element.closest('.ion-page-hidden')) {
      // Ignore the place, because the member has opened another page in the meantime.
      return;
    }
    // The unsupported case comes first because such a result must not be emitted. Without a place
    // neither branch runs, and the template shows an error if the detection has set one.
    if (place?.unsupported) {
      this.unsupported.set(place.unsupported);
    } else if (place) {
      this.locationSelectionEvent.emit(place.location);
    }
  }
}
