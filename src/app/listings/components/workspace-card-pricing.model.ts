import type { MeetingRoomInventory, WorkspacePricePlan } from '../../catalogue/workspace.model';
import type { ProductType } from '../../core/constants/product-type';
import type { UiSize } from '../../core/constants/ui';
import type { ButtonConfig } from '../../ui/button/button-config.model';

export interface WorkspaceCardPricingConfig {
  pricePlan?: WorkspacePricePlan | MeetingRoomInventory;
  /** Decides the unit of the price: per hour for meeting rooms, per day for everything else. */
  product?: ProductType;
  isFreeTrialAvailable?: boolean;
  priceTitle?: string;
  hidePricingInfo?: boolean;
  showCta?: boolean;
  /** Replaces settings of the default button. */
  cta?: Partial<ButtonConfig>;
  size?: UiSize;
  spaceType?: string;
}
