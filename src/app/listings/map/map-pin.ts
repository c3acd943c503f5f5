import type { Workspace } from '../../catalogue/workspace.model';
import { getWorkspaceDisplayName, getWorkspacePlan } from '../../catalogue/workspaces-parser';
import type { Coordinates } from '../../core/location/location.model';

/** A workspace on the map. */
export interface MapPin {
  /** Of its workspace in the list, and of its card. */
  index: number;
  coordinates: Coordinates;
  name: string;
  locality: string;
  /** Credits for a day, or for an hour where there are rooms to choose from. */
  price?: number;
}

/** Workspaces without coordinates have a card only. */
export function pinsOf(workspaces: readonly Workspace[]): MapPin[] {
  return workspaces.flatMap((workspace, index) => {
    const coordinates = workspace.loc?.coordinates;
    return coordinates?.length
      ? {
          index,
          coordinates,
          name: getWorkspaceDisplayName(workspace),
          locality: workspace.location,
          price: priceOf(workspace),
        }
      : [];
  });
}

function priceOf({ meetingroominventories, tavlopriceplans }: Workspace): number | undefined {
  const hours = (meetingroominventories ?? []).flatMap(({ pricePerHour }) => pricePerHour ?? []);
  return hours.length ? Math.min(...hours) : getWorkspacePlan(tavlopriceplans)?.price;
}

/** The names on the map: that of a quarter stands in the middle of its workspaces. */
export function localitiesOf(
  pins: readonly MapPin[],
): { name: string; coordinates: Coordinates }[] {
  return [...new Set(pins.map(({ locality }) => locality))].map((name) => {
    const places = pins.filter(({ locality }) => locality === name);
    const middle = (axis: 0 | 1) =>
      places.reduce((sum, { coordinates }) => sum + coordinates[axis], 0) / places.length;
    return { name, coordinates: [middle(0), middle(1)] };
  });
}
