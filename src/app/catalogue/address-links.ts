import { environment } from '../../settings/environment';
import { parseDistance } from './distance';
import type { WorkspaceAddress } from './workspace.model';
import type { Coordinates } from '../core/location/location.model';

export interface ParsedAddress {
  address: string;
  /** Undefined when the address has no coordinates. */
  map?: { picture: string; directionLink: string };
  stations: { name: string; icon?: string; distance: string }[];
  landmark?: string;
}

/** The map service expects the latitude first. */
const point = ([longitude, latitude]: Coordinates) => `${latitude},${longitude}`;

function getLocationLink(coordinates: Coordinates, windowWidth: number): string {
  const size = `${windowWidth}x${Math.floor(windowWidth * 0.4)}`;
  const markers = `color:red|${point(coordinates)}`;
  return `${environment.staticMapsUrl}/maps/api/staticmap?key=${environment.GOOGLE_MAPS_API_KEY}&size=${size}&markers=${markers}`;
}

function generateGoogleMapsDirectionLink(coordinates: Coordinates): string {
  return `https://www.google.com/maps/dir/?api=1&destination=${point(coordinates)}`;
}

/** Returns null when `data` has no address. */
export function parseAddressData(
  data: WorkspaceAddress | null | undefined,
  windowWidth: number,
): ParsedAddress | null {
  const { address, loc, landmark, connectivityDetails = [] } = data ?? {};
  if (!address) {
    return null;
  }
  const coordinates = loc?.coordinates;
  return {
    address,
    landmark,
    map:
      coordinates?.length === 2
        ? {
            picture: getLocationLink(coordinates, windowWidth),
            directionLink: generateGoogleMapsDirectionLink(coordinates),
          }
        : undefined,
    stations: connectivityDetails.map(({ station, icon, distance }) => ({
      name: station,
      icon,
      distance:
        typeof distance === 'string'
          ? distance
          : (parseDistance(distance)?.replace(' away', '') ?? ''),
    })),
  };
}
