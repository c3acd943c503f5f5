import { Injectable } from '@angular/core';
import { ReplaySubject, Subject } from 'rxjs';

import type { CommunityComment, CommunityPost, LikeUpdate } from './community.model';

/** In milliseconds, on a slow network. */
const LONGEST_OPENING = 30_000;

export type PostChange = (post: CommunityPost) => CommunityPost;

/** Brings what happens to a post on one screen to the others that show it. */
@Injectable({ providedIn: 'root' })
export class UpdatePostDataService {
  private readonly changes = new Subject<PostChange>();
  /** To be applied to each post on the screen; it leaves the others as they are. */
  readonly changes$ = this.changes.asObservable();
  /** Whoever wrote without coming from the board finds it opening. */
  private readonly additions = new ReplaySubject<CommunityPost>(1, LONGEST_OPENING);
  /** To be put before all others. */
  readonly additions$ = this.additions.asObservable();

  addInStart(post: CommunityPost): void {
    this.additions.next(post);
  }

  toggleLike(postId: string, update: LikeUpdate): void {
    this.change(postId, (post) => ({ ...post, likes: withLike(post.likes, update) }));
  }

  addComment(postId: string, latest: CommunityComment): void {
    this.change(postId, (post) => ({
      ...post,
      comments: { count: (post.comments?.count ?? 0) + 1, latest },
    }));
  }

  private change(postId: string, change: PostChange): void {
    this.changes.next((post) => (post._id === postId ? change(post) : post));
  }
}

function withLike(
  likes: CommunityPost['likes'],
  { isLiked, count, user }: LikeUpdate,
): CommunityPost['likes'] {
  const others = (likes?.users ?? []).filter(({ _id }) => _id !== user?._id);
  return {
    isLiked,
    count: count ?? likes?.count,
    users: user && isLiked ? [user, ...others] : others,
  };
}
