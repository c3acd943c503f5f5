import type { ProductType } from '../../core/constants/product-type';
import type { BookingMemberType } from '../../reservations/booking-member-type';

export interface Corporate {
  _id: string;
  name: string;
}

/** The member as part of a company's team account. */
export interface CorporateUser {
  role?: string;
  corporate?: Corporate;
  /** The limits that the company's administrator has set. */
  group?: {
    productsAllowed?: ProductType[] | null;
    /** 0 is Sunday. */
    daysAllowed?: (number | string)[] | null;
    creditsPerVisit?: number | null;
  } | null;
}

export interface SubscriptionItem {
  image?: { url?: string; alt?: string };
  heading?: string;
  texts?: string[];
}

export interface SubscriptionTemplateSection {
  header?: { title?: string; texts?: string[] };
  dataList?: SubscriptionItem[];
}

export interface CompanyReferralLead {
  name: string;
  phone: string;
  email: string;
  companyName: string;
  teamSize?: string;
}

export interface LeaderboardEntry {
  /** 1 is the best. */
  rank: number;
  type: BookingMemberType;
  name: string;
  user?: { image?: { url?: string } };
  reservationData?: {
    count?: number;
    mostReservedWorkspace?: { name?: string; buildingName?: string };
  };
}

export interface TeamLeaderboard {
  corporate?: Corporate;
  corporateUsers: LeaderboardEntry[];
  /** In days. */
  timeDuration: number;
}
