import { InjectionToken, type Type } from '@angular/core';
import type { Observable } from 'rxjs';

import type { WorkspaceAddress, WorkspaceImage } from '../../catalogue/workspace.model';
import type { ApiResponse } from '../../core/api/api-response.model';
import type { ProductType } from '../../core/constants/product-type';
import type { PromotionSlotsByPage } from '../../ui/promotion/promotion-page';
import type { StructuredContentNode } from '../../ui/structured-content/structured-content.model';

/** What the page of a new booking shows, whatever was booked. */
export interface BookedView {
  picture?: WorkspaceImage;
  workspaceId: string;
  workspaceName: string;
  address: WorkspaceAddress;
  policy?: StructuredContentNode[];
  /** As the server's question after a booking names it. */
  batchId: string;
  reservationId?: string;
}

/** A new booking, as the page that tells of it sees it; each product has its own. */
export interface BookedSource<Booking = unknown> {
  readonly product: ProductType;
  /** The route parameter that names the booking. */
  readonly idParam: 'batchId' | 'reservationId';
  /** Draws the booking from the input `booking`. */
  readonly details: Type<unknown>;
  readonly shareLabel?: string;
  readonly promotionPage: keyof typeof PromotionSlotsByPage;
  /** Followed by the workspace's id. */
  readonly policyPath: string;
  /** Leaves it to the page to say why a call has failed. */
  getBooking(id: string): Observable<ApiResponse<Booking>>;
  viewOf(booking: Booking, id: string): BookedView;
  /** Whether the member has read why there is no booking after all. */
  explain(refusal: Pick<ApiResponse, 'errors' | 'data'>): boolean;
}

export const BOOKED_SOURCE = new InjectionToken<BookedSource>('booked source');
