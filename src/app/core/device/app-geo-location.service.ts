import { inject, Injectable, Injector } from '@angular/core';

import {
  isPlaceUnknown,
  LocationErrorMessages,
  locationErrorTypeOf,
  type LocationErrorType,
  LocationPluginErrorMessages,
} from './location-error-messages';
import { LocationPermissionState, PermissionErrorType } from './permissions';
import { type Position, readPermissionStatus, readPosition } from './geolocation';

const READING_OPTIONS = {
  enableHighAccuracy: false,
  timeout: 12_000,
  maximumAge: 12 * 60 * 60 * 1000,
};

/** Reads the phone's position and remembers it, or a refusal, so that the member is not asked repeatedly. */
@Injectable({ providedIn: 'root' })
export class AppGeoLocationService {
  private readonly injector = inject(Injector);
  private geoLocationPosition?: Position;
  private errorState?: LocationErrorType;

  /** Rejects with an error message for the member. If `isUserAction` is true, an alert may also explain the problem. */
  async getCurrentPosition(isUserAction = false): Promise<Position> {
    if (this.geoLocationPosition) {
      return this.geoLocationPosition;
    }
    return isUserAction ? this.readForMember() : this.readInBackground();
  }

  private async readInBackground(): Promise<Position> {
    if (this.errorState) {
      return refuse(LocationErrorMessages[this.errorState]);
    }
    // This fails while location is off. Android would otherwise ask the member to switch it on.
    await this.readPermission();
    return this.read();
  }

  private async readForMember(): Promise<Position> {
    const permission = await this.readPermission();
    if (this.errorState === PermissionErrorType.LOCATION_DISABLED) {
      // Location is on again: while it is off, `readPermission` fails on phones.
      this.errorState = undefined;
    }
    const { errorState } = this;
    if (errorState) {
      await this.explainFailure();
      return refuse(LocationErrorMessages[errorState]);
    }
    try {
      return await this.read();
    } catch (refusal) {
      // Do not open our own alert right after the phone itself has asked for the permission.
      const wasAsked =
        permission === LocationPermissionState.PROMPT ||
        permission === LocationPermissionState.PROMPT_WITH_RATIONALE;
      if (!wasAsked) {
        await this.explainFailure();
      }
      throw refusal;
    }
  }

  private readPermission(): Promise<string> {
    return readPermissionStatus().catch((failure: unknown) => this.recordFailure(failure));
  }

  private async read(): Promise<Position> {
    const position = await readPosition(READING_OPTIONS).catch((failure: unknown) =>
      isPlaceUnknown(failure) ? null : this.recordFailure(failure),
    );
    if (!position?.coords) {
      return refuse(LocationErrorMessages.UNABLE_TO_FETCH);
    }
    this.geoLocationPosition = position;
    return position;
  }

  private recordFailure(failure: unknown): Promise<never> {
    this.errorState = locationErrorTypeOf((failure as Partial<Error> | undefined)?.message);
    return refuse(LocationPluginErrorMessages[this.errorState]);
  }

  private async explainFailure(): Promise<void> {
    if (!this.errorState) {
      return;
    }
    const { PermissionsService } = await import('./permissions.service');
    await this.injector.get(PermissionsService).handlePermissionDenied(this.errorState, () => {
      // The member may give the permission in the settings, so the next call asks the phone again.
      this.errorState = undefined;
    });
  }
}

function refuse(message: string): Promise<never> {
  return Promise.reject(new Error(message));
}
