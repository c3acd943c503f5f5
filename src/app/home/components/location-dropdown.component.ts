import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavController } from '@ionic/angular/nav-controller';

import { AnalyticsService } from '../../core/analytics/analytics.service';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import { ThemeColorCodes } from '../../core/constants/ui';
import { ErrorTrackingService } from '../../core/errors/error-tracking.service';
import { cityOf } from '../../core/location/city-of';
import { SelectedLocationService } from '../../core/location/selected-location.service';
import { UiFeedbackDirective } from '../../ui/feedback/ui-feedback.directive';
import { IconComponent } from '../../ui/icon/icon.component';

/** The chosen place, and the way to another one. */
@Component({
  selector: 'app-location-dropdown',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, UiFeedbackDirective],
  template: `
    <button
      type="button"
      appUiFeedback
      [feedbackColor]="feedbackColor"
      (click)="openLocationSearch()"
    >
      <span class="pin"><app-icon [src]="icons.LOCATION_ICON_DARK" aria-hidden="true" /></span>
      <span class="lines">
        <small>Explore Workspaces in</small>
        @if (name()) {
          <strong>
            <span>{{ name() }}</span>
            <app-icon [src]="icons.CHEVRON_DOWN_DARK" aria-hidden="true" />
          </strong>
        }
      </span>
    </button>
  `,
  styles: `
    button {
      display: flex;
      align-items: center;
      gap: var(--app-space-2);
      max-width: 100%;
      min-height: var(--app-touch);
      padding: 0;
      border: 0;
      background: none;
      text-align: start;
      color: var(--app-ink);
    }
    .pin {
      flex: none;
      display: grid;
      place-items: center;
      width: 40px;
      height: 40px;
      border-radius: var(--app-corner-press);
      background: var(--app-wash-primary);
      font-size: 20px;
      color: var(--ion-color-primary);
    }
    .lines {
      min-width: 0;
    }
    small {
      display: block;
      font: var(--app-type-small);
      color: var(--app-ink-2);
    }
    strong {
      display: flex;
      align-items: center;
      gap: 4px;
      font: var(--app-type-name);
    }
    strong span {
      overflow: hidden;
      text-overflow: ellipsis;
      white-space: nowrap;
    }
    strong app-icon {
      flex: none;
      font-size: 16px;
    }
  `,
})
export class LocationDropdownComponent {
  private readonly pages = inject(NavController);

  protected readonly icons = CommonIconsUrls;
  protected readonly feedbackColor = ThemeColorCodes.GREY;
  protected readonly name = signal('');

  constructor() {
    const analytics = inject(AnalyticsService);
    const errorTracking = inject(ErrorTrackingService);
    inject(SelectedLocationService)
      .getSelectedLocationWithInitializationFallback()
      .pipe(takeUntilDestroyed())
      .subscribe((location) => {
        if (location) {
          this.name.set(location.name);
          analytics.setGenericProperties({ city: cityOf(location).slug });
        } else {
          errorTracking.debugError('Location is not set correctly', {});
        }
      });
  }

  protected openLocationSearch(): void {
    void this.pages.navigateForward('/tavlo/search/location');
  }
}
