import { environment } from '../../settings/environment';
import { parseDistance } from '../catalogue/distance';
import type { WorkspaceAddress } from '../catalogue/workspace.model';
import type { Coordinates } from '../core/location/location.model';

export interface ParsedAddress {
  address: string;
  /** A picture of the map. */
  locationLink: string;
  directionLink: string;
  stations: { name: string; icon?: string; distance: string }[];
  landmark?: string;
}

/** The service wants latitude first. */
const point = ([longitude, latitude]: Coordinates) => `${latitude},${longitude}`;

function getLocationLink(coordinates: Coordinates, windowWidth: number): string {
  const size = `${windowWidth}x${Math.floor(windowWidth * 0.4)}`;
  const markers = `color:red|${point(coordinates)}`;
  return `${environment.staticMapsUrl}/maps/api/staticmap?key=${environment.GOOGLE_MAPS_API_KEY}&size=${size}&markers=${markers}`;
}

function generateGoogleMapsDirectionLink(coordinates: Coordinates): string {
  return `https://www.google.com/maps/dir/?api=1&destination=${point(coordinates)}`;
}

/** Null for an address that cannot be shown on a map. */
export function parseAddressData(
  data: WorkspaceAddress | null | undefined,
  windowWidth: number,
): ParsedAddress | null {
  const { address, loc, landmark, connectivityDetails = [] } = data ?? {};
  const coordinates = loc?.coordinates;
  if (!address || coordinates?.length !== 2) {
    return null;
  }
  return {
    address,
    landmark,
    locationLink: getLocationLink(coordinates, windowWidth),
    directionLink: generateGoogleMapsDirectionLink(coordinates),
    stations: connectivityDetails.map(({ station, icon, distance }) => ({
      name: station,
      icon,
      distance: parseDistance(distance)?.replace(' away', '') ?? '',
    })),
  };
}
