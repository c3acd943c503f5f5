import {
  getImageCarouselBaseConfig,
  getImageCarouselNoScrollConfig,
  type ImageCarouselConfig,
} from '../catalogue/image-carousel-config';
import type { MeetingRoomInventory, Workspace, WorkspaceImage } from '../catalogue/workspace.model';
import { isInMovingContainer } from './feed-children';
import type { FeedItem } from './feed.model';

export function photoOptionsFor(item: FeedItem): ImageCarouselConfig {
  return isInMovingContainer(item)
    ? getImageCarouselNoScrollConfig()
    : getImageCarouselBaseConfig();
}

export function roomsOf(workspace: Workspace): readonly MeetingRoomInventory[] {
  return workspace.meetingroominventories ?? [];
}

export function roomImages(workspace: Workspace): WorkspaceImage[] {
  return roomsOf(workspace).flatMap(({ images }) => images ?? []);
}

/** Keeps only the first of several entries with the same key. Entries without a key all stay. */
export function withoutRepeats<T>(entries: readonly T[], keyOf: (entry: T) => unknown): T[] {
  const seen = new Set();
  return entries.filter((entry) => {
    const key = keyOf(entry);
    const isRepeated = key !== undefined && seen.has(key);
    seen.add(key);
    return !isRepeated;
  });
}
