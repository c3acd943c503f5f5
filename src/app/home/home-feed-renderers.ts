import { FeedCarouselComponent } from './components/feed-carousel.component';
import { FeedCtaComponent } from './components/feed-cta.component';
import { FeedPromotionCardComponent } from './components/feed-promotion-card.component';
import { FeedTavloWorkspaceCardComponent } from './components/feed-tavlo-workspace-card.component';
import type { FeedRenderers } from './feed-renderers';

export const loadReservationCard = () =>
  import('./components/feed-reservation-card.component').then(
    ({ FeedReservationCardComponent }) => FeedReservationCardComponent,
  );

const briefCard = () =>
  import('./components/workspace-brief-card.component').then(
    ({ WorkspaceBriefCardComponent }) => WorkspaceBriefCardComponent,
  );

export const homeFeedRenderers: FeedRenderers = {
  items: {
    PROMOTIONAL_COMPONENT: { component: FeedPromotionCardComponent },
    IMAGE: {
      load: () =>
        import('./components/feed-image.component').then(
          ({ FeedImageComponent }) => FeedImageComponent,
        ),
    },
    CTA: { component: FeedCtaComponent },
    CAROUSEL: { component: FeedCarouselComponent },
    COLLECTION_COLLAPSIBLE: {
      load: () =>
        import('./components/collapsible-collection.component').then(
          ({ CollapsibleCollectionComponent }) => CollapsibleCollectionComponent,
        ),
    },
    SCROLL: {
      load: () =>
        import('./components/feed-scroll.component').then(
          ({ FeedScrollComponent }) => FeedScrollComponent,
        ),
    },
    LIST: {
      load: () =>
        import('./components/feed-list.component').then(
          ({ FeedListComponent }) => FeedListComponent,
        ),
    },
    // The app shows only the heading of such an item.
    HORIZONTAL_PAGINATION: null,
  },
  cards: {
    WORKSPACE_CARD: { component: FeedTavloWorkspaceCardComponent },
    COLLECTION_CARD: {
      load: () =>
        import('./components/feed-collection-card.component').then(
          ({ FeedCollectionCardComponent }) => FeedCollectionCardComponent,
        ),
    },
    RESERVATION_CARD: { load: loadReservationCard, height: 21.7 },
    MR_RESERVATION_CARD: { load: loadReservationCard, height: 19.4 },
    OD_BOOKING_REVIEW_CARD: {
      load: () =>
        import('./components/od-booking-review-card.component').then(
          ({ OdBookingReviewCardComponent }) => OdBookingReviewCardComponent,
        ),
    },
    WORKSPACE_SUMMARY_CARD: { load: briefCard },
    MR_WORKSPACE_SUMMARY_CARD: { load: briefCard },
    MULTI_PRODUCT_WORKSPACE_CARD: {
      load: () =>
        import('./components/multi-product-workspace-card.component').then(
          ({ MultiProductWorkspaceCardComponent }) => MultiProductWorkspaceCardComponent,
        ),
    },
    MR_WORKSPACE_CARD: {
      load: () =>
        import('./components/feed-meeting-room-workspace-card.component').then(
          ({ FeedMeetingRoomWorkspaceCardComponent }) => FeedMeetingRoomWorkspaceCardComponent,
        ),
      height: 25.2,
    },
  },
};
