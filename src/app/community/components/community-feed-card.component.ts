import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  signal,
} from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';

import { dataOf } from '../../core/api/reply';
import { escapeHtml } from '../../core/common/escape-html';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import { DOUBLE_TAP_TIME } from '../../core/constants/double-tap';
import { AvatarShape, ThemeColor, ThemeColorCodes, UiSize } from '../../core/constants/ui';
import { PhotoViewerService } from '../../core/device/photo-viewer.service';
import { timeFromNow } from '../../core/time/date-format';
import { AvatarComponent } from '../../ui/avatar/avatar.component';
import { ownAvatar } from '../../ui/avatar/own-avatar';
import { RectangleChipComponent } from '../../ui/chip/rectangle-chip.component';
import { ExpandableContentComponent } from '../../ui/expandable-content/expandable-content.component';
import { UiFeedbackDirective } from '../../ui/feedback/ui-feedback.directive';
import { IconComponent } from '../../ui/icon/icon.component';
import { ImagePreloaderDirective } from '../../ui/pictures/image-preloader.directive';
import type { CommunityPost } from '../community.model';
import { CommunityService } from '../community.service';
import { UpdatePostDataService } from '../update-post-data.service';
import { CommentComponent } from './comment.component';
import { PersonComponent } from './person.component';

/** Shows one post: as a tile in the feed, or at the top of the post's own page. */
@Component({
  selector: 'app-community-feed-card',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    AvatarComponent,
    CommentComponent,
    ExpandableContentComponent,
    IconComponent,
    ImagePreloaderDirective,
    PersonComponent,
    RectangleChipComponent,
    UiFeedbackDirective,
  ],
  templateUrl: './community-feed-card.component.html',
  styleUrl: './community-feed-card.component.css',
  host: { '[class.tile]': 'isFeedCard()', '(click)': 'openPostDetails($event)' },
})
export class CommunityFeedCardComponent {
  readonly feedCardData = input.required<CommunityPost>();
  readonly isFeedCard = input(false, { transform: booleanAttribute });

  private readonly community = inject(CommunityService);
  private readonly store = inject(UpdatePostDataService);
  private readonly photos = inject(PhotoViewerService);
  private readonly pages = inject(NavController);

  protected readonly icons = CommonIconsUrls;
  protected readonly feedbackColor = ThemeColorCodes.GREY;
  protected readonly categoryConfig = { size: UiSize.DEFAULT, color: ThemeColor.GREY };
  protected readonly avatarConfig = ownAvatar({ shape: AvatarShape.SQUARE, size: UiSize.DEFAULT });
  protected readonly postUserAvatarConfig = computed(() => {
    const { image, name } = this.feedCardData().user ?? {};
    return { url: image?.url ?? '', name, shape: AvatarShape.SQUARE, size: UiSize.LARGE };
  });
  protected readonly category = computed(() => {
    const tag = this.feedCardData().tags?.[0];
    return tag && { text: `<span class="category">${escapeHtml(tag.toLowerCase())}</span>` };
  });
  protected readonly timeFromToday = computed(() => timeFromNow(this.feedCardData().date));
  protected readonly isLiked = computed(() => this.feedCardData().likes?.isLiked === true);
  protected readonly picture = computed(() => this.feedCardData().attachments?.images?.[0]?.url);
  /** The time of the last tap on "Like". Another tap right after it is ignored, because it would undo the first one. */
  private lastLike = -DOUBLE_TAP_TIME;
  /** Counts the taps on "Like" that were not ignored, because each one plays the animation again. */
  protected readonly likeAnimate = signal(0);

  /** In the feed, opens the post, unless the tap was on a link, the picture, "Like" or the author of a comment. */
  protected openPostDetails({ target }: Event): void {
    const isTapped = (parts: string) => (target as Element).closest(parts) !== null;
    if (this.isFeedCard() && !isTapped('a, .author, .like, .picture')) {
      const isToWrite = isTapped('.write');
      void this.pages.navigateForward(['/community/post-detail', this.feedCardData()._id], {
        state: { isToWrite },
      });
    }
  }

  protected onLike({ timeStamp }: Event): void {
    const { _id } = this.feedCardData();
    if (this.community.isLiking(_id) || timeStamp - this.lastLike < DOUBLE_TAP_TIME) {
      return;
    }
    this.lastLike = timeStamp;
    this.likeAnimate.update((taps) => taps + 1);
    dataOf(this.community.onLikePost(_id, this.isLiked())).subscribe({
      next: (update) => {
        this.store.toggleLike(_id, update);
      },
      // The service has already shown a message about a failed call. A refused like shows none.
      error: () => undefined,
    });
  }

  protected onOpenAttachments(url: string): void {
    void this.photos.showPhoto({ images: [{ url, title: '' }] });
  }
}
