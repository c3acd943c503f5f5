import { Injectable } from '@angular/core';
import { ReplaySubject, Subject } from 'rxjs';

import type { CommunityComment, CommunityPost, LikeUpdate } from './community.model';

/** How long the board may take to open on a slow network, in milliseconds. */
const LONGEST_OPENING = 30_000;

export type PostChange = (post: CommunityPost) => CommunityPost;

/** Tells the open pages of the board when the member has added or changed a post. */
@Injectable({ providedIn: 'root' })
export class UpdatePostDataService {
  private readonly changes = new Subject<PostChange>();
  /** Emits functions that pages apply to all their posts. Each function changes one post and keeps the others. */
  readonly changes$ = this.changes.asObservable();
  /** Keeps the last new post for a while, because the board may open only after the member has written it. */
  private readonly additions = new ReplaySubject<CommunityPost>(1, LONGEST_OPENING);
  /** New posts of the member, to show above all others. */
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
