import { InjectionToken, type Type } from '@angular/core';
import type { Observable } from 'rxjs';

import type { WorkspaceAddress, WorkspaceImage } from '../../catalogue/workspace.model';
import type { ApiResponse } from '../../core/api/api-response.model';
import type { ProductType } from '../../core/constants/product-type';
import type { PromotionSlotsByPage } from '../../ui/promotion/promotion-page';
import type { StructuredContentNode } from '../../ui/structured-content/structured-content.model';

/** What the page "Booking Confirmed!" shows, for desks and meeting rooms alike. */
export interface BookedView {
  picture?: WorkspaceImage;
  workspaceId: string;
  workspaceName: string;
  address: WorkspaceAddress;
  policy?: StructuredContentNode[];
  /** Empty for a meeting room, which has no batch. */
  batchId: string;
  reservationId?: string;
}

/** Gives the page "Booking Confirmed!" its data. Desks and meeting rooms each have their own source. */
export interface BookedSource<Booking = unknown> {
  readonly product: ProductType;
  /** The route parameter that contains the booking's id. */
  readonly idParam: 'batchId' | 'reservationId';
  /** The component that shows the booking. It gets the booking as the input `booking`. */
  readonly details: Type<unknown>;
  readonly shareLabel?: string;
  readonly promotionPage: keyof typeof PromotionSlotsByPage;
  /** The path of the cancellation policy. The page adds the workspace's id. */
  readonly policyPath: string;
  /** Shows no message when the call fails, because the page does that. */
  getBooking(id: string): Observable<ApiResponse<Booking>>;
  viewOf(booking: Booking, id: string): BookedView;
  /** Shows why the booking has failed. Returns false when it has shown nothing. */
  showFailure(refusal: Pick<ApiResponse, 'errors' | 'data'>): boolean;
}

export const BOOKED_SOURCE = new InjectionToken<BookedSource>('booked source');
