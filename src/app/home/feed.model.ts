import type { PaginationParam } from '../core/api/paged-list';
import type { BackendAnalyticsEvent } from '../core/analytics/tracking.model';
import type {
  ButtonExpand,
  ButtonFill,
  FontWeight,
  IconSlot,
  ThemeColor,
  UiSize,
} from '../core/constants/ui';
import type { ProductType } from '../core/constants/product-type';
import type { Workspace } from '../catalogue/workspace.model';

export const FeedItemComponentType = {
  APP_COMPONENT: 'APP_COMPONENT',
  PROMOTIONAL_COMPONENT: 'PROMOTIONAL_COMPONENT',
  IMAGE: 'IMAGE',
  CTA: 'CTA',
  CAROUSEL: 'CAROUSEL',
  COLLAPSIBLE_COLLECTION: 'COLLECTION_COLLAPSIBLE',
  SCROLL: 'SCROLL',
  LIST: 'LIST',
  HORIZONTAL_PAGINATION: 'HORIZONTAL_PAGINATION',
} as const;
export type FeedItemComponentType =
  (typeof FeedItemComponentType)[keyof typeof FeedItemComponentType];

/** The types of card that an item of the type `APP_COMPONENT` can hold. */
export const AppComponentType = {
  WORKSPACE_CARD: 'WORKSPACE_CARD',
  RESERVATION_CARD: 'RESERVATION_CARD',
  COLLECTION_CARD: 'COLLECTION_CARD',
  WORKSPACE_SUMMARY_CARD: 'WORKSPACE_SUMMARY_CARD',
  MR_WORKSPACE_CARD: 'MR_WORKSPACE_CARD',
  MR_WORKSPACE_SUMMARY_CARD: 'MR_WORKSPACE_SUMMARY_CARD',
  MR_RESERVATION_CARD: 'MR_RESERVATION_CARD',
  MULTI_PRODUCT_WORKSPACE_CARD: 'MULTI_PRODUCT_WORKSPACE_CARD',
  OD_BOOKING_REVIEW_CARD: 'OD_BOOKING_REVIEW_CARD',
} as const;
export type AppComponentType = (typeof AppComponentType)[keyof typeof AppComponentType];

export const CtaType = { LINK: 'LINK', BUTTON: 'BUTTON' } as const;
export type CtaType = (typeof CtaType)[keyof typeof CtaType];

export interface FeedAnalytics {
  onclick?: BackendAnalyticsEvent;
}

export interface FeedLink {
  url?: string;
  /** Whether `url` opens outside the app, for example a website. Otherwise it is a route of the app. */
  isExternalUrl?: boolean;
}

export interface FeedCta {
  type: CtaType;
  data?: { text?: string; icon?: { src?: string }; link?: { data?: FeedLink } };
  config?: {
    color?: ThemeColor;
    fill?: ButtonFill;
    size?: UiSize;
    fontWeight?: FontWeight;
    expand?: ButtonExpand;
    iconSlot?: IconSlot;
    disabled?: boolean;
  };
  style?: Record<string, string>;
  analytics?: FeedAnalytics;
}

/** One piece of the Home feed; `data` and `config` depend on the type. */
export interface FeedItem<Data = unknown, Config = Record<string, unknown>> {
  type: FeedItemComponentType | (string & {});
  heading?: string;
  description?: string;
  icon?: { data?: { src?: string } };
  cta?: FeedCta;
  /** CSS for the element around the item. */
  style?: Record<string, string>;
  data?: Data;
  config?: Config;
  analytics?: FeedAnalytics;
  /** Added by the app to identify the item. A new carousel of bookings gets the key of the old one. */
  key?: string;
  /** Added by the app: the type of the carousel, row or list that holds the item. Outer containers are left out. */
  parentFeedItems?: { type: string }[];
}

export interface AppComponentData<Payload = unknown> {
  type: AppComponentType | (string & {});
  data: Payload;
  analytics?: FeedAnalytics;
}

/** An item that holds one of the app's own cards. */
export type FeedCard<Payload = unknown> = FeedItem<AppComponentData<Payload>>;

export interface WorkspacePayload {
  workspace: Workspace;
  addInfo?: { infoText?: { label?: string } };
}

export interface CollectionPayload {
  collection?: {
    productType?: ProductType;
    icon?: { src?: string };
    title: string;
    description?: string;
    /** Here `link` is the `FeedLink` itself. In a `FeedCta` it is one level deeper. */
    cta?: { data?: { link?: FeedLink } };
  };
}

export interface FeedRequest {
  product: ProductType;
  citySlug: string;
  areaSlug: string;
  latitude: number | null;
  longitude: number | null;
  pageNo: number;
  pageLimit: number;
}

export interface FeedPage {
  feed?: FeedItem[];
  paginationParam?: PaginationParam;
}
