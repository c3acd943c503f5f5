import type { RefreshComponentType } from '../../core/constants/ui';

export interface RefreshConfig {
  componentType: RefreshComponentType;
  showDirective: boolean;
  /** 0 or 500: picks the texts. */
  statusCode: number | null;
  /** The id, inside the host, of what the overlay replaces. */
  mainContId: string;
}
