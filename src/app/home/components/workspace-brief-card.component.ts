/*
 * Turns a workspace from the feed into a tile with two tap targets: the button leads to booking,
 * the rest of the tile to the workspace's page. `card` picks `deskCard` or `meetingRoomCard` by
 * the card type, and both return the same `BriefCard` shape, so the template and the tap handlers
 * need not know the variant, apart from the product tag. Both handlers report the tap before they
 * navigate.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';

import type { Workspace } from '../../catalogue/workspace.model';
import {
  getMeetingRoomSeaterLabel,
  getWorkspaceDisplayName,
} from '../../catalogue/workspaces-parser';
import { ThemeColorCodes } from '../../core/constants/ui';
import { CardLinkDirective } from '../../ui/feedback/card-link.directive';
import type { ButtonConfig } from '../../ui/button/button-config.model';
import { ButtonComponent } from '../../ui/button/button.component';
import { UiFeedbackDirective } from '../../ui/feedback/ui-feedback.directive';
import { ResizedImagePreloaderDirective } from '../../ui/pictures/resized-image-preloader.directive';
import { FeedLinks } from '../feed-links';
import { roomsOf } from '../feed-workspace';
import { AppComponentType, type FeedCard, type WorkspacePayload } from '../feed.model';
import { ProductTagComponent } from './product-tag.component';

/**
 * Holds what differs between a desk and a meeting room, with the router paths already built.
 */
interface BriefCard {
  title: string;
  image?: string;
  isMeetingRoom: boolean;
  /** The page of the workspace. `state` lets it show the name and picture before its own data has loaded. */
  page: { path: unknown[]; query?: { capacity: number }; state: { workspace: Workspace } };
  /**
   * Router path of the booking page. For a meeting room with a known capacity, that number is the
   * last part.
   */
  booking: unknown[];
}

function deskCard(workspace: Workspace): BriefCard {
  return {
    title: getWorkspaceDisplayName(workspace),
    image: workspace.spaceImage?.url,
    isMeetingRoom: false,
    page: { path: ['/tavlo/workspaces/details', workspace.slug], state: { workspace } },
    booking: ['/tavlo/book', workspace._id],
  };
}

/** Offers the first meeting room that the server sends, usually one that the member has booked before. */
function meetingRoomCard(workspace: Workspace): BriefCard {
  // `room` is undefined if the workspace has no rooms. The title is then the plain name, and the
  // picture and the capacity are left out.
  const [room] = roomsOf(workspace);
  const name = getWorkspaceDisplayName(workspace);
  // A room for 6 in the workspace w1 named Lamplight gives the title "6 Seater - Lamplight", the
  // query `capacity: 6` and the booking path `/meeting-room/book`, w1, 6.
  return {
    title: room ? `${getMeetingRoomSeaterLabel([room], true)} - ${name}` : name,
    image: room?.images?.[0]?.url,
    isMeetingRoom: true,
    page: {
      path: ['/meeting-room', workspace.slug],
      query: room && { capacity: room.capacity },
      state: { workspace },
    },
    booking: ['/meeting-room/book', workspace._id, ...(room ? [room.capacity] : [])],
  };
}

/** A small tile with which the member can book a workspace again. */
@Component({
  selector: 'app-workspace-brief-card',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    ButtonComponent,
    CardLinkDirective,
    ProductTagComponent,
    ResizedImagePreloaderDirective,
    UiFeedbackDirective,
  ],
  template: `
    @if (card(); as card) {
      <article
        class="raised"
        appUiFeedback
        [feedbackColor]="feedbackColor"
        appCardLink
        (opened)="openWorkspace(card)"
      >
        <div class="picture">
          <!-- An image element keeps its first picture. The loop creates a new element for another picture. -->
          @for (image of card.image ? [card.image] : []; track image) {
            <img [appResizedImage]="image" alt="" />
          }
        </div>
        <app-product-tag [isMeetingRoom]="card.isMeetingRoom" />
        <h3>{{ card.title }}</h3>
        <app-button [field]="button" (btnClick)="bookAgain(card, $event)" />
      </article>
    }
  `,
  styles: `
    :host {
      display: block;
      height: 100%;
    }
    article {
      display: flex;
      flex-direction: column;
      height: 100%;
      overflow: hidden;
    }
    .picture {
      flex: none;
      height: 90px;
      background: var(--app-wash-grey);
    }
    img {
      display: block;
      width: 100%;
      height: 100%;
      object-fit: cover;
    }
    h3 {
      flex: 1;
      margin: var(--app-space-2);
      font: 600 0.75rem/1.35 var(--app-font);
    }
    app-button {
      margin: 0 var(--app-space-2) var(--app-space-2);
    }
  `,
})
export class WorkspaceBriefCardComponent {
  readonly config = input.required<FeedCard<WorkspacePayload>>();

  private readonly links = inject(FeedLinks);
  private readonly pages = inject(NavController);

  protected readonly feedbackColor = ThemeColorCodes.GREY;
  protected readonly button: ButtonConfig = {
    label: 'Book Again',
    fill: 'outline',
    color: 'primary',
    size: 'small',
    expand: 'block',
    cssStyles: { height: '32px' },
  };
  /**
   * Null while the card has no payload, and the template then draws nothing.
   */
  protected readonly card = computed(() => {
    const { type, data } = this.config().data ?? {};
    if (!data) {
      return null;
    }
    // Any type other than the meeting room summary is drawn as a desk.
    return type === AppComponentType.MR_WORKSPACE_SUMMARY_CARD
      ? meetingRoomCard(data.workspace)
      : deskCard(data.workspace);
  });

  /**
   * Gets the card from the template, where it is known not to be null.
   */
  protected openWorkspace({ page }: BriefCard): void {
    this.links.track(this.config().data?.analytics);
    // The capacity goes into the URL as a query parameter, while the workspace object travels in
    // the navigation state. For a desk, `page.query` is undefined.
    void this.pages.navigateForward(page.path, { queryParams: page.query, state: page.state });
  }

  protected bookAgain({ booking }: BriefCard, event: Event): void {
    // The button lies inside the article, which opens the workspace page when tapped. Without this
    // line, one tap on the button could start both navigations.
    event.stopPropagation();
    // Sends the same analytics data as a tap on the tile, so the two taps do not differ in this
    // report.
    this.links.track(this.config().data?.analytics);
    void this.pages.navigateForward(booking);
  }
}
