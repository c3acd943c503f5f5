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

/** The phone's position, read once a run; a refusal is remembered too, so that nobody is asked again and again. */
@Injectable({ providedIn: 'root' })
export class AppGeoLocationService {
  private readonly injector = inject(Injector);
  private geoLocationPosition?: Position;
  private errorState?: LocationErrorType;

  /** Refuses with a text for the member, who started the request themselves or did not. */
  async getCurrentPosition(isUserAction = false): Promise<Position> {
    if (this.geoLocationPosition) {
      return this.geoLocationPosition;
    }
    return isUserAction ? this.readForMember() : this.readInBackground();
  }

  private readInBackground(): Promise<Position> {
    if (this.errorState) {
      return refuse(LocationErrorMessages[this.errorState]);
    }
    return this.read();
  }

  private async readForMember(): Promise<Position> {
    const permission = await readPermissionStatus().catch((failure: unknown) =>
      this.recordFailure(failure),
    );
    if (this.errorState === PermissionErrorType.LOCATION_DISABLED) {
      // The phone tells of permissions only while its location is switched on.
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
      // The phone has just asked; an alert of ours on top would be one too many.
      const wasAsked =
        permission === LocationPermissionState.PROMPT ||
        permission === LocationPermissionState.PROMPT_WITH_RATIONALE;
      if (!wasAsked) {
        await this.explainFailure();
      }
      throw refusal;
    }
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
      // The member may come back with the permission.
      this.errorState = undefined;
    });
  }
}

function refuse(message: string): Promise<never> {
  return Promise.reject(new Error(message));
}
