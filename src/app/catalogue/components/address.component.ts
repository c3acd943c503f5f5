import { ChangeDetectionStrategy, Component, input, linkedSignal, signal } from '@angular/core';

import type { WorkspaceAddress } from '../workspace.model';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import { IconComponent } from '../../ui/icon/icon.component';
import { type ParsedAddress, parseAddressData } from '../address-links';

/** Where a workspace is and how to get there. */
@Component({
  selector: 'app-address',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent],
  template: `
    @if (shown(); as place) {
      <h3>Address</h3>
      <p>
        <app-icon [src]="icons.LOCATION" aria-hidden="true" /> <span>{{ place.address }}</span>
      </p>
      @if (place.map; as map) {
        <div class="map">
          <img
            [src]="map.picture"
            alt="map"
            loading="lazy"
            [class.missing]="missingPicture() === map.picture"
            (error)="missingPicture.set(map.picture)"
          />
          <a [href]="map.directionLink" target="_blank" rel="noopener">
            <app-icon [src]="icons.LOCATION" aria-hidden="true" /> View location on map
          </a>
        </div>
      }
      @if (place.stations.length) {
        <h3>Metro connectivity</h3>
        @for (station of place.stations; track $index) {
          <p>
            @if (station.icon) {
              <img class="line" [src]="station.icon" alt="" />
            }
            {{ station.name }}
            @if (station.distance) {
              <span>({{ station.distance }})</span>
            }
          </p>
        }
      }
      @if (place.landmark) {
        <h3>Landmark</h3>
        <p>{{ place.landmark }}</p>
      }
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: var(--app-space-2);
    }
    h3 {
      margin: var(--app-space-2) 0 0;
      font: var(--app-type-label);
      font-weight: 600;
    }
    h3:first-child {
      margin: 0;
    }
    p {
      display: flex;
      gap: var(--app-space-2);
      margin: 0;
      font: var(--app-type-body);
    }
    p span {
      color: var(--app-ink-2);
    }
    app-icon {
      flex: none;
      margin-top: 2px;
      font-size: 1rem;
    }
    .line {
      width: 16px;
      height: 16px;
    }
    .map {
      position: relative;
      overflow: hidden;
      border-radius: var(--app-corner-read);
      background: var(--app-wash-grey);
    }
    .map img {
      display: block;
      width: 100%;
      aspect-ratio: 5 / 2;
    }
    /* Hides a picture that did not load, but keeps its space. */
    .missing {
      visibility: hidden;
    }
    a {
      position: absolute;
      right: 8px;
      bottom: 12px;
      display: flex;
      align-items: center;
      gap: 4px;
      min-height: 36px;
      padding: 0 12px;
      border-radius: var(--app-corner-press);
      background: var(--app-card);
      box-shadow: var(--app-shadow-over);
      font: 600 0.75rem/1.3 var(--app-font);
      text-decoration: none;
      color: var(--ion-color-primary);
    }
    a::after {
      content: '';
      position: absolute;
      inset: -4px 0;
    }
  `,
})
export class AddressComponent {
  readonly addressData = input<WorkspaceAddress | null>();

  protected readonly icons = CommonIconsUrls;
  protected readonly missingPicture = signal('');
  /** Keeps the last address when the new record has none. */
  protected readonly shown = linkedSignal<
    WorkspaceAddress | null | undefined,
    ParsedAddress | null
  >({
    source: this.addressData,
    computation: (address, previous) =>
      // Use the screen's width: to find out the window's width, the browser would have to lay out the whole page first.
      parseAddressData(address, screen.width) ?? previous?.value ?? null,
  });
}
