import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavController } from '@ionic/angular/nav-controller';
import { first, switchMap } from 'rxjs';

import { AnalyticsService } from '../../core/analytics/analytics.service';
import { ErrorTrackingService } from '../../core/errors/error-tracking.service';
import { cityOf } from '../../core/location/city-of';
import { SelectedLocationService } from '../../core/location/selected-location.service';
import { AppStateService } from '../../core/session/app-state.service';
import { PlaceButtonComponent } from '../../listings/components/place-button.component';

/** Shows the chosen place. A tap opens the search for another one. */
@Component({
  selector: 'app-location-dropdown',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [PlaceButtonComponent],
  template: `
    <app-place-button
      label="Explore Workspaces in"
      [name]="name()"
      (tapped)="openLocationSearch()"
    />
  `,
})
export class LocationDropdownComponent {
  private readonly pages = inject(NavController);

  protected readonly name = signal('');

  constructor() {
    const analytics = inject(AnalyticsService);
    const errorTracking = inject(ErrorTrackingService);
    const locations = inject(SelectedLocationService);
    inject(AppStateService)
      .getIsAppSessionInitialized()
      .pipe(
        // At start-up, Home may be drawn before the session is ready, but calls must wait for the session.
        first(Boolean),
        switchMap(() => locations.getSelectedLocationWithInitializationFallback()),
        takeUntilDestroyed(),
      )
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
