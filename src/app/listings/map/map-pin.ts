import type { Workspace } from '../../catalogue/workspace.model';
import { getWorkspaceDisplayName, getWorkspacePlan } from '../../catalogue/workspaces-parser';
import type { Coordinates } from '../../core/location/location.model';

/** A workspace on the map. */
export interface MapPin {
  /** The index of the workspace in the list, and of its card. */
  index: number;
  coordinates: Coordinates;
  name: string;
  locality: string;
  /** In credits: the lowest price per hour if there are meeting rooms, otherwise the price per day. */
  price?: number;
}

/** Leaves out workspaces without coordinates. They have only a card. */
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

/** Returns the names of localities for the map. Each name is in the middle of the workspaces there. */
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
