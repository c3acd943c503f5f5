import type { ProductType } from '../core/constants/product-type';
import type { Coordinates } from '../core/location/location.model';
import type { StructuredContentNode } from '../ui/structured-content/structured-content.model';
import type {
  BookabilityReasonCode,
  DateDurationTimeStatus,
  MeetingRoomAvailabilityStatus,
  ReviewAggregationLevel,
  SpaceType,
  WorkspacePlanType,
} from './discovery';

/**
 * A workspace as the server sends it. A reply may lack fields that its screen does not need: a list of desks, for
 * example, can come without `meetingroomworkspace`.
 */
export interface Workspace {
  _id: string;
  slug: string;
  name: string;
  buildingName?: string;
  /** The locality's name. */
  location: string;
  city: string;
  /** Small cards show the region after the locality. */
  region?: string;
  spaceType?: SpaceType;
  /** Only in the list of rooms to book. Other records have it in `tavloworkspace` and `meetingroomworkspace`. */
  spaceCategory?: string;
  status?: string;
  /** Metres from the place in the request. */
  distance?: number;
  directions?: Directions;
  address?: string;
  loc?: { coordinates: Coordinates };
  /** For screens that show only one picture, such as small cards. */
  spaceImage?: WorkspaceImage;
  spaceHighlights?: SpaceHighlight[];
  about?: string;
  spaceDetails?: Record<string, { label: string; description: string }>;
  menuImages?: WorkspaceImage[];
  promoFacilities?: string[];
  workHours?: WorkHours;
  unavailable?: UnavailableDates;
  unavailableTimeSlot?: ModifiedWorkHours;
  /** Why the workspace cannot be booked on the requested date. */
  unavailableReason?: string;
  /** Already formatted by the server, ready to be shown. */
  nextAvailableDate?: string;
  isFavouritedWorkspace?: boolean;
  reviewSummary?: ReviewSummary;
  cta?: { data?: { text?: string } };
  promotionalOffers?: PromotionalOffer[];
  tavloworkspace?: TavloWorkspaceInfo;
  meetingroomworkspace?: MeetingRoomWorkspaceInfo;
  tavlopriceplans?: WorkspacePricePlan[];
  meetingroominventories?: MeetingRoomInventory[];
  productType?: ProductType;
  workspaceBrand?: { name?: string };
  timings?: string;
  /** What members should know before their visit. */
  otherDetails?: { label: string }[];
  otherInfo?: { title: string; description: string }[];
  offersNew?: Record<string, string>;
  modifiedWorkHour?: DayWorkHours;
}

/** Where a workspace is and how to get there. */
export interface WorkspaceAddress {
  address?: string;
  loc?: { coordinates: Coordinates };
  connectivityDetails?: ConnectivityDetail[];
  landmark?: string;
}

export interface Directions {
  /** The nearest station comes first. */
  connectivityDetails?: ConnectivityDetail[];
  landmark?: string;
}

export interface ConnectivityDetail {
  station: string;
  lineName?: string;
  /** The URL of the line's icon. */
  icon?: string;
  /** In metres, or a text such as "1.2 km". */
  distance?: number | string;
}

export interface SpaceHighlight {
  title: string;
  description?: string;
  image?: { url: string };
}

/** The part of a workspace's record that is about its desks. */
export interface TavloWorkspaceInfo {
  spaceType?: SpaceType;
  /** "Premier" marks the best workspaces. */
  spaceCategory?: string;
  spaceImages?: WorkspaceImage[];
  spaceHighlights?: SpaceHighlight[];
  workHours?: WorkHours;
  groupedWorkHours?: GroupedWorkHours[];
  rawWorkHours?: WorkHours;
  /** The usual hours in words. */
  timings?: string;
  allowTrials?: boolean;
  /** Whether the workspace is temporarily closed, so that no desk can be booked. */
  blockReserve?: boolean;
  /** Offers of food and drinks, by name. The name "menu" means that there is a coworking menu. */
  offersNew?: Record<string, string>;
  amenities?: WorkspaceAmenities;
  featuredAmenities?: WorkspaceTag[];
  tags?: WorkspaceTags;
  reservation?: { isFreeTrialAvailable?: boolean };
}

export interface MeetingRoomWorkspaceInfo {
  spaceHighlights?: SpaceHighlight[];
  blockReserve?: boolean;
  workHours?: WorkHours;
  groupedWorkHours?: GroupedWorkHours[];
  about?: string;
  amenities?: WorkspaceAmenities;
  tags?: WorkspaceTags;
  spaceCategory?: string;
}

export interface MeetingRoomInventory {
  _id?: string;
  capacity: number;
  roomName?: string;
  floorNumber?: string;
  pricePerHour?: number;
  rackPricePerHour?: number;
  offerTag?: string;
  images?: WorkspaceImage[];
  equipments?: InventoryEquipment[];
  unavailableEquipments?: InventoryEquipment[];
  usecases?: string[];
  state?: string;
  subState?: string;
  dateDurationTimeStatus?: { status?: DateDurationTimeStatus };
  availability?: {
    status?: MeetingRoomAvailabilityStatus;
    unavailableSlots?: UnavailableSlot[];
  };
  /** The address of the workspace's page for rooms of this size. */
  redirectUrl?: string;
  /** The address of the booking page. */
  bookingRedirectUrl?: string;
}

/** Minutes from midnight. */
export interface UnavailableSlot {
  startTimeInMinutes: number;
  endTimeInMinutes: number;
  status?: string;
}

export interface InventoryEquipment {
  id?: string;
  title: string;
  icon?: { url: string };
}

/** Prices in credits a day. */
export interface WorkspacePricePlan {
  type?: WorkspacePlanType;
  price?: number;
  /** Shown struck through when it is higher than `price`. */
  rackPrice?: number;
  offerTag?: string;
}

/** Minutes from midnight. */
export interface DayWorkHours {
  startTime: number;
  endTime: number;
}

/** Hours by weekday, from "0" for Sunday to "6" for Saturday. The workspace is closed on a day without an entry. */
export type WorkHours = Record<string, DayWorkHours | undefined>;
/** Hours that differ from the usual ones, by date in India ("DD-MM-YYYY"). */
export type ModifiedWorkHours = Record<string, DayWorkHours | undefined>;
/** Why the workspace cannot be booked, for example "Sold Out", by date in India ("DD-MM-YYYY"). */
export type UnavailableDates = Record<string, string | undefined>;

export interface GroupedWorkHours {
  status: string;
  workHour?: DayWorkHours;
  days: string;
}

export interface WorkspaceImage {
  url: string;
  alt?: string;
}

export interface WorkspaceTag {
  label: string;
  icon?: { url: string };
}

export interface WorkspaceTags {
  /** Shown as chips. */
  product?: WorkspaceTag[];
  /** The first one is shown on the photos of a card. */
  social?: WorkspaceTag[];
  offer?: WorkspaceOffer[];
}

export interface WorkspaceOffer {
  content: StructuredContentNode[];
}

export interface PromotionalOffer {
  title: string;
  description: string;
}

export interface Amenity {
  name: string;
  icon?: { url?: string; alt?: string };
  isPaid?: boolean;
  /** Whether only premier workspaces have this amenity. */
  isExclusive?: boolean;
  /** Whether the workspace's page also shows this amenity when it is missing. */
  isEssential?: boolean;
  details?: string[];
  /** HTML. */
  description?: string;
}

export interface WorkspaceAmenities {
  top?: Amenity[];
  included?: Amenity[];
  notIncluded?: Amenity[];
}

export interface ReviewSummary {
  averageRatingValue?: number;
  totalReviewCount?: number;
  reviewAggregationLevel?: ReviewAggregationLevel;
  breakdown?: { ratingValue: number; count: number }[];
}

export interface WorkspaceBookability {
  bookable: boolean;
  reason?: { code?: BookabilityReasonCode | (string & {}); message?: string };
}
