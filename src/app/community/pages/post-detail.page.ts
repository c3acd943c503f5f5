import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  type ElementRef,
  inject,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { map } from 'rxjs';

import { LatestRequest } from '../../core/api/latest-request';
import { PagedList } from '../../core/api/paged-list';
import { dataOf, isRefusal } from '../../core/api/reply';
import { SaveService } from '../../core/api/save.service';
import { countEvents, whenShown } from '../../core/api/when-shown';
import { GlobalService } from '../../core/common/global.service';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import { AvatarShape, UiSize } from '../../core/constants/ui';
import { returnTo } from '../../core/navigation/leave-once';
import { watchLinksToThisPage } from '../../core/navigation/watch-links-to-this-page';
import { UserService } from '../../core/session/user.service';
import { AvatarComponent } from '../../ui/avatar/avatar.component';
import { ownAvatar } from '../../ui/avatar/own-avatar';
import { DraftsService } from '../../core/session/drafts.service';
import { IconComponent } from '../../ui/icon/icon.component';
import { NullStateComponent, type NullStateConfig } from '../../ui/null-state/null-state.component';
import { refusalState } from '../../ui/null-state/refusal-state';
import { PageComponent } from '../../ui/page/page.component';
import { PagedListComponent } from '../../ui/paged-list/paged-list.component';
import { LoadingComponent } from '../../ui/refresh-overlay/loading.component';
import { SpinnerComponent } from '../../ui/spinner/spinner.component';
import { commentKey, type CommunityComment, type CommunityPost } from '../community.model';
import { CommunityService } from '../community.service';
import { CommentComponent } from '../components/comment.component';
import { CommunityFeedCardShimmerComponent } from '../components/community-feed-card-shimmer.component';
import { CommunityFeedCardComponent } from '../components/community-feed-card.component';
import { UpdatePostDataService } from '../update-post-data.service';

/** Shows one post with its likes and comments. */
@Component({
  selector: 'app-post-detail',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    AvatarComponent,
    CommentComponent,
    CommunityFeedCardComponent,
    CommunityFeedCardShimmerComponent,
    IconComponent,
    LoadingComponent,
    NullStateComponent,
    PageComponent,
    PagedListComponent,
    SpinnerComponent,
  ],
  templateUrl: './post-detail.page.html',
  styleUrl: './post-detail.page.css',
})
export default class PostDetailComponent {
  private readonly community = inject(CommunityService);
  private readonly users = inject(UserService);
  private readonly store = inject(UpdatePostDataService);
  private readonly global = inject(GlobalService);
  private readonly saver = inject(SaveService);
  private readonly drafts = inject(DraftsService);
  private readonly pages = inject(NavController);
  private readonly id = String(inject(ActivatedRoute).snapshot.paramMap.get('id'));
  private readonly draft = `comment on ${this.id}`;
  private readonly commentField =
    viewChild.required<ElementRef<HTMLTextAreaElement>>('commentField');

  protected readonly icons = CommonIconsUrls;
  protected readonly feedCardData = signal<CommunityPost | null>(null);
  protected readonly request = new LatestRequest(this.feedCardData);
  protected readonly comments = new PagedList<CommunityComment, [string]>(
    (pageNo, id) =>
      dataOf(this.community.getComments(id, pageNo)).pipe(
        map(({ comments, paginationParams }) => ({
          items: comments ?? [],
          next: paginationParams?.next,
        })),
      ),
    { keyOf: commentKey },
  );
  protected readonly keyOf = commentKey;
  /** Whether the comments were removed because the server refused the post. If so, they load again after the post. */
  private areCommentsCleared = false;
  /** Whether the member tapped "Write a comment" in the feed. The text field then gets the focus. */
  private isToWrite = inject(Router).currentNavigation()?.extras.state?.['isToWrite'] === true;

  protected readonly likesUserDetails = computed(() =>
    (this.feedCardData()?.likes?.users ?? []).map(({ _id, name, image }) => ({
      _id,
      avatar: { name, url: image?.url ?? '', shape: AvatarShape.CIRCLE, size: UiSize.SMALL },
    })),
  );
  protected readonly avatarConfig = ownAvatar({ shape: AvatarShape.SQUARE, size: UiSize.DEFAULT });
  protected readonly commentText = signal(this.drafts.read(this.draft));
  protected readonly postingContent = signal(false);
  /** Shown in place of a post that the server refuses to send. */
  protected readonly refused = computed(() =>
    refusalState(this.request.failure(), 'See all posts'),
  );
  protected readonly noComments: NullStateConfig = {
    heading: 'No Comments Yet',
    description: 'Be the first one to',
    buttonConfig: { label: 'leave a comment', fill: 'clear' },
  };

  constructor() {
    afterNextRender(() => {
      this.write(this.commentField().nativeElement);
    });
    this.store.changes$.pipe(takeUntilDestroyed()).subscribe((change) => {
      this.feedCardData.update((post) => post && change(post));
      // If the post is being loaded now, load it again: the first reply may not contain the change yet.
      if (this.request.isLoading()) {
        this.getPostDetails();
      }
    });
    const openings = countEvents(watchLinksToThisPage());
    whenShown(
      () => this.id,
      () => {
        this.getPostDetails();
        this.loadComments();
      },
      {
        // Load again after a sign-in, because the member may have liked the post before. Also load again when a link or
        // push message leads to this open page.
        changes: () => `${this.users.isAnonymous()} ${openings()}`,
        // A push message about a new comment may have led the member back to this page.
        reloadsOnReturn: () => true,
      },
    );
  }

  ionViewDidEnter(): void {
    if (this.isToWrite) {
      this.isToWrite = false;
      this.startWriting();
    }
  }

  private getPostDetails(): void {
    this.request.send(dataOf(this.community.getPostDetails(this.id)), {
      next: (post) => {
        this.feedCardData.set(post);
        if (this.areCommentsCleared || this.comments.failure()) {
          this.loadComments();
        }
      },
      error: (failure: unknown) => {
        if (isRefusal(failure)) {
          this.feedCardData.set(null);
          this.comments.clear();
          this.areCommentsCleared = true;
        }
      },
    });
  }

  private loadComments(): void {
    this.areCommentsCleared = false;
    this.comments.load(this.id);
  }

  protected openBoard(): void {
    void returnTo(this.pages, '/community/feed');
  }

  /** Saves the typed comment as a draft, and makes the field as high as its text. */
  protected write(field: HTMLTextAreaElement): void {
    this.commentText.set(field.value);
    this.drafts.write(this.draft, field.value);
    field.style.height = 'auto';
    field.style.height = `${field.scrollHeight}px`;
  }

  protected startWriting(): void {
    this.commentField().nativeElement.focus();
  }

  protected async postComment(): Promise<void> {
    const text = this.commentText();
    if (!text || this.postingContent()) {
      return;
    }
    this.postingContent.set(true);
    await this.saver.save(this.community.postComment(this.id, text), {
      saved: ({ data }) => {
        void this.global.presentToast('Comment Successful!', true);
        this.removeSent(text);
        const { comment } = data ?? {};
        // If the reply to an earlier try was lost, the list may already contain this comment.
        const known = this.comments.items().map(commentKey);
        if (comment && !known.includes(commentKey(comment))) {
          this.comments.applySavedChange((comments) => [comment, ...comments]);
          this.store.addComment(this.id, comment);
        } else {
          // Load the post again, because its number of comments may not include this one yet.
          this.getPostDetails();
        }
      },
      // Keep the text, so that the member can try again.
      refused: (reply) => {
        if (reply) {
          void this.global.presentToast(reply.reason ?? '', true);
          // The post may have been deleted.
          this.getPostDetails();
        }
      },
      signedOut: 'Your comment was not sent. Sign in again to send it.',
    });
    this.postingContent.set(false);
  }

  /** Keeps what was dictated while the comment was being sent: an iPhone leaves the keyboard open. */
  private removeSent(text: string): void {
    const field = this.commentField().nativeElement;
    field.value = field.value.replace(text, '').trimStart();
    this.write(field);
  }
}
