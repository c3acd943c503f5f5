import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavController } from '@ionic/angular/nav-controller';
import { map, type Observable, Subscription, timer } from 'rxjs';

import { AnalyticsService } from '../../core/analytics/analytics.service';
import { type ListPage, PagedList } from '../../core/api/paged-list';
import { dataOf } from '../../core/api/reply';
import { whenShown } from '../../core/api/when-shown';
import { AvatarShape, ButtonExpand, ThemeColorCodes, UiSize } from '../../core/constants/ui';
import { UserService } from '../../core/session/user.service';
import { AvatarComponent } from '../../ui/avatar/avatar.component';
import { ownAvatar } from '../../ui/avatar/own-avatar';
import { UiFeedbackDirective } from '../../ui/feedback/ui-feedback.directive';
import type { NullStateConfig } from '../../ui/null-state/null-state.component';
import { PageComponent } from '../../ui/page/page.component';
import { PagedListComponent } from '../../ui/paged-list/paged-list.component';
import { CommunityErrorMessages } from '../community-error-messages';
import type { CommunityPost } from '../community.model';
import { CommunityService } from '../community.service';
import { CommunityFeedCardShimmerComponent } from '../components/community-feed-card-shimmer.component';
import { CommunityFeedCardComponent } from '../components/community-feed-card.component';
import { POST_CATEGORIES, type PostCategory } from '../post-category';
import { UpdatePostDataService } from '../update-post-data.service';

type Categories = readonly PostCategory[];

/** With more posts than this, loading all pages again would slow down Back. */
const MANY_POSTS = 50;
/** In milliseconds. A feed with many posts loads again only this long after Back. */
const PAUSE_AFTER_BACK = 2000;

/** The members' board. The server sorts the posts by popularity. */
@Component({
  selector: 'app-community-feed',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    AvatarComponent,
    CommunityFeedCardComponent,
    CommunityFeedCardShimmerComponent,
    PageComponent,
    PagedListComponent,
    UiFeedbackDirective,
  ],
  templateUrl: './community-feed.page.html',
  styleUrl: './community-feed.page.css',
})
export default class CommunityFeedComponent {
  private readonly community = inject(CommunityService);
  private readonly pages = inject(NavController);
  private readonly page = viewChild.required(PageComponent);

  /** Empty while all posts are shown. */
  private readonly selectedCategory = signal<Categories>([]);
  protected readonly categories = computed(() => {
    const selected = this.selectedCategory();
    return [
      { id: null, displayText: 'All posts', isSelected: !selected.length },
      ...POST_CATEGORIES.map((category) => ({
        ...category,
        isSelected: selected.includes(category.id),
      })),
    ];
  });
  protected readonly posts = new PagedList<CommunityPost, [Categories]>(
    (pageNo, tags) => this.getPage(pageNo, tags),
    { growsBy: 1, keyOf: ({ _id }) => _id },
  );
  /**
   * The member's new posts. The list begins with those that fit the chosen categories, unless the first page from the
   * server already contains them.
   */
  private newPosts: readonly CommunityPost[] = [];
  private hasNewPost = false;

  protected readonly avatarConfig = ownAvatar({ shape: AvatarShape.SQUARE, size: UiSize.SMALL });
  protected readonly feedbackColor = ThemeColorCodes.GREY;
  protected readonly problem = CommunityErrorMessages.feedFetch;
  protected readonly nullStateData: NullStateConfig = {
    imageUrl: 'assets/images/no-result-found.svg',
    heading: 'No posts',
    description: 'There are no posts for the selected filters.',
    buttonConfig: { label: 'Add a post', expand: ButtonExpand.BLOCK, size: UiSize.LARGE },
  };

  constructor() {
    inject(AnalyticsService).track('COMMUNITY_PAGE_VIEWED');
    const store = inject(UpdatePostDataService);
    store.changes$.pipe(takeUntilDestroyed()).subscribe((change) => {
      this.newPosts = this.newPosts.map(change);
      this.posts.applySavedChange((posts) => posts.map(change));
    });
    store.additions$.pipe(takeUntilDestroyed()).subscribe((post) => {
      this.newPosts = [post, ...this.newPosts];
      this.hasNewPost = true;
      this.posts.applySavedChange((posts) => [post, ...posts]);
    });
    const { isAnonymous } = inject(UserService);
    const untilDestroyed = takeUntilDestroyed<0>();
    let pause = Subscription.EMPTY;
    whenShown(
      // Load again after a sign-in, because the member may have liked some of these posts before.
      () => ({ tags: this.selectedCategory(), isGuest: isAnonymous() }),
      ({ tags }) => {
        pause.unsubscribe();
        this.posts.load(tags);
      },
      {
        reloadsOnReturn: () => true,
        refresh: () => {
          const hasMany = this.posts.items().length > MANY_POSTS;
          pause.unsubscribe();
          pause = timer(hasMany ? PAUSE_AFTER_BACK : 0)
            .pipe(untilDestroyed)
            .subscribe(() => {
              this.posts.refresh();
            });
        },
      },
    );
  }

  ionViewWillEnter(): void {
    if (this.hasNewPost) {
      this.page().scrollToTop();
    }
  }

  ionViewWillLeave(): void {
    this.hasNewPost = false;
  }

  protected onCategoryClick(id: PostCategory | null): void {
    this.selectedCategory.update((selected) => {
      if (!id) {
        return [];
      }
      return selected.includes(id) ? selected.filter((other) => other !== id) : [...selected, id];
    });
  }

  protected openCreatePost(): void {
    void this.pages.navigateForward('/community/create-post');
  }

  private getPage(pageNo: number, categories: Categories): Observable<ListPage<CommunityPost>> {
    const call = this.community.getCommunityFeed(pageNo, categories);
    return dataOf(call).pipe(
      map(({ feed, paginationParams }) => {
        const { next } = paginationParams ?? {};
        const read = feed ?? [];
        if (pageNo > 1) {
          return { items: read, next };
        }
        const shown = this.posts.items();
        const newPosts = this.newPosts.filter(
          (post) => !includes(read, post) && (isIn(post, categories) || includes(shown, post)),
        );
        return { items: [...newPosts, ...read], next };
      }),
    );
  }
}

function includes(posts: readonly CommunityPost[], post: CommunityPost): boolean {
  return posts.some(({ _id }) => _id === post._id);
}

function isIn({ tags = [] }: CommunityPost, categories: Categories): boolean {
  return !categories.length || tags.some((tag) => categories.includes(tag));
}
