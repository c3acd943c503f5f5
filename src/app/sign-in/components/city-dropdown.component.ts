import { ChangeDetectionStrategy, Component, inject, output, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';

import { CommonIconsUrls } from '../../core/constants/common-icons';
import { ThemeColorCodes } from '../../core/constants/ui';
import { cityOf } from '../../core/location/city-of';
import { SelectedLocationService } from '../../core/location/selected-location.service';
import { UiFeedbackDirective } from '../../ui/feedback/ui-feedback.directive';
import { IconComponent } from '../../ui/icon/icon.component';
import type { ModalClosing } from '../../ui/sheet/modal-closing';
import { SelectCityModalComponent } from './select-city.modal';

/** Shows the selected city in a header. The list of cities opens on a tap, or when no city is selected. */
@Component({
  selector: 'app-city-dropdown',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, SelectCityModalComponent, UiFeedbackDirective],
  template: `
    <button
      type="button"
      appUiFeedback
      [feedbackColor]="feedbackColor"
      [attr.aria-label]="cityName() ? 'City: ' + cityName() + '. Change it' : 'Select City'"
      (click)="isChoosing.set(true)"
    >
      {{ cityName() }}
      <app-icon [src]="chevron" aria-hidden="true" />
    </button>
    @if (isChoosing()) {
      <app-select-city-modal (modalDidDismiss)="finish($event)" />
    }
  `,
  styles: `
    button {
      display: inline-flex;
      align-items: center;
      gap: var(--app-space-1);
      min-height: var(--app-touch);
      padding: 0;
      border: 0;
      background: none;
      font: var(--app-type-name);
      color: var(--app-ink);
    }
  `,
})
export class CityDropdownComponent {
  readonly chosen = output();

  protected readonly chevron = CommonIconsUrls.CHEVRON_DOWN_DARK;
  protected readonly feedbackColor = ThemeColorCodes.SECONDARY;
  protected readonly cityName = signal('');
  protected readonly isChoosing = signal(false);

  constructor() {
    inject(SelectedLocationService)
      .getSelectedLocation()
      .pipe(takeUntilDestroyed())
      .subscribe((location) => {
        if (location) {
          this.cityName.set(cityOf(location).name);
        } else {
          this.isChoosing.set(true);
        }
      });
  }

  protected finish({ data }: ModalClosing): void {
    this.isChoosing.set(false);
    if (data) {
      this.chosen.emit();
    }
  }
}
