import type {
  InventoryEquipment,
  MeetingRoomInventory,
  Workspace,
  WorkspaceImage,
  WorkspaceTag,
} from '../../catalogue/workspace.model';
import {
  getMeetingRoomSeaterLabel,
  getWorkspaceDisplayName,
} from '../../catalogue/workspaces-parser';
import { type WorkspaceView, workspaceViewOf } from '../workspace-view';

/** What the page for the meeting rooms of one size shows. */
export interface MeetingRoomWorkspaceView extends WorkspaceView {
  /** The name of the workspace and of its building. */
  displayName: string;
  seaterLabel: string;
  displayImages: WorkspaceImage[];
  equipments: InventoryEquipment[];
  usecases: string[];
  room: MeetingRoomInventory | undefined;
  productTags: WorkspaceTag[];
  parsedTopAmenities: string;
}

/** Takes photos, price and equipment from the first room, which stands for all rooms of its size. */
export function parseRoomWorkspaceDetailsData(workspace: Workspace): MeetingRoomWorkspaceView {
  const side = workspace.meetingroomworkspace;
  const room = workspace.meetingroominventories?.[0];
  const view = workspaceViewOf(workspace, side);
  return {
    ...view,
    moreAboutWorkspace: { ...view.moreAboutWorkspace, about: side?.about },
    displayName: getWorkspaceDisplayName(workspace),
    seaterLabel: room?.capacity ? getMeetingRoomSeaterLabel([room]) : '',
    displayImages: room?.images ?? [],
    equipments: room?.equipments ?? [],
    usecases: room?.usecases ?? [],
    room,
    productTags: side?.tags?.product ?? [],
    parsedTopAmenities: view.topAmenities.map(({ name }) => name).join(', '),
  };
}
