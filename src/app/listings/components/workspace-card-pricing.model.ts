import type { MeetingRoomInventory, WorkspacePricePlan } from '../../catalogue/workspace.model';
import type { ProductType } from '../../core/constants/product-type';
import type { UiSize } from '../../core/constants/ui';
import type { ButtonConfig } from '../../ui/button/button-config.model';

export interface WorkspaceCardPricingConfig {
  pricePlan?: WorkspacePricePlan | MeetingRoomInventory;
  /** Meeting rooms cost by the hour, all else by the day. */
  product?: ProductType;
  isFreeTrialAvailable?: boolean;
  priceTitle?: string;
  hidePricingInfo?: boolean;
  showCta?: boolean;
  /** Laid over the usual button. */
  cta?: Partial<ButtonConfig>;
  size?: UiSize;
  spaceType?: string;
}
