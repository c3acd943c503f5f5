import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import {
  catchError,
  EMPTY,
  finalize,
  map,
  type MonoTypeOperatorFunction,
  type Observable,
  of,
  tap,
} from 'rxjs';

import type { ApiResponse } from '../core/api/api-response.model';
import { apiUrl } from '../core/api/api-url';
import { asMember } from '../core/api/as-member';
import { InterceptorHttpParams } from '../core/api/interceptor-http-params';
import { isSameText, OnceOnly } from '../core/api/once-only';
import { refusalIn } from '../core/api/reply';
import { ErrorService } from '../core/errors/error.service';
import { LoginOriginType } from '../core/session/session.model';
import { UserService } from '../core/session/user.service';
import { CommunityErrorMessages } from './community-error-messages';
import type {
  CommentsPage,
  CommunityComment,
  CommunityFeedPage,
  CommunityFeedQuery,
  CommunityPost,
  CommunityUser,
  LikeUpdate,
} from './community.model';
import type { PostCategory } from './post-category';
import { type NewPost, postForm } from './post-form';

const PAGE_LIMIT = 10;
/** How many posts to load to find a new one. The board is sorted by popularity, so the new post may come last. */
const SEARCH_LIMIT = 100;
/** After a lost answer, a comment from the last 24 hours may be the new one, because the phone's clock may be wrong. */
const COMMENT_AGE = 24 * 60 * 60_000;
/** Only five minutes, because members repeat posts: an older one with the same text is not the new one. */
const POST_AGE = 5 * 60_000;

type Written = Partial<Pick<CommunityPost, 'user' | 'content' | 'date'>>;

const writtenIn = ({ user, comment }: CommunityComment): Written => ({ user, ...comment });

const forMembers = (loginOriginType: LoginOriginType) => ({
  params: new InterceptorHttpParams({ interceptorMetadata: { loginOriginType } }),
});

/** Reads and writes the posts, comments and likes of the community board. */
@Injectable({ providedIn: 'root' })
export class CommunityService {
  private readonly http = inject(HttpClient);
  private readonly errors = inject(ErrorService);
  private readonly users = inject(UserService);
  /** The date of the member's latest known post or comment, in milliseconds. */
  private lastWritten = 0;
  private readonly onceOnly = new OnceOnly(() => this.newSince(COMMENT_AGE));
  private readonly postOnceOnly = new OnceOnly(() => this.newSince(POST_AGE));
  /** Posts whose like is being changed. Another tap, even on another page, would undo the change. */
  private readonly likesUnderWay = new Set<string>();

  getCommunityFeed(
    pageNo: number,
    tags: readonly PostCategory[],
    pageLimit = PAGE_LIMIT,
  ): Observable<ApiResponse<CommunityFeedPage>> {
    const query: CommunityFeedQuery = {
      filters: { sort: { key: 'popularityScore', direction: -1 }, tags },
    };
    return this.http
      .post<ApiResponse<CommunityFeedPage>>(
        apiUrl`/ovraboard/app/v2/feed?pageNo=${pageNo}&pageLimit=${pageLimit}`,
        query,
        asMember,
      )
      .pipe(this.noting(({ data }) => data?.feed));
  }

  isLiking(postId: string): boolean {
    return this.likesUnderWay.has(postId);
  }

  /** Likes the post, or takes the like back if `isLiked`. */
  onLikePost(postId: string, isLiked: boolean): Observable<ApiResponse<LikeUpdate>> {
    this.likesUnderWay.add(postId);
    const toggle = this.http.put<ApiResponse<LikeUpdate>>(
      apiUrl`/ovraboard/app/v2/toggle-like/${postId}`,
      {},
      forMembers(LoginOriginType.ToggleLikeLogin),
    );
    return this.onceOnly
      .send(`like ${postId}`, toggle, () =>
        this.getPostDetails(postId).pipe(
          map(({ data }) => {
            const user = this.users.getUserValue() ?? undefined;
            return data && (data.likes?.isLiked ?? false) !== isLiked
              ? { success: true, data: { ...data.likes, user } }
              : undefined;
          }),
        ),
      )
      .pipe(
        catchError((failure: { status?: number; error?: Partial<ApiResponse> | null }) => {
          const { status = 0, error } = failure;
          const isExplained = [0, 401, 403].includes(status) || error?.reason;
          return this.showMembersFailure(isExplained ? failure : CommunityErrorMessages.liking);
        }),
        finalize(() => {
          this.likesUnderWay.delete(postId);
        }),
      );
  }

  getPostDetails(postId: string): Observable<ApiResponse<CommunityPost>> {
    return this.http.get<ApiResponse<CommunityPost>>(apiUrl`/ovraboard/app/v2/post/${postId}`);
  }

  getComments(postId: string, pageNo: number): Observable<ApiResponse<CommentsPage>> {
    return this.http
      .get<ApiResponse<CommentsPage>>(
        apiUrl`/ovraboard/app/v2/post/${postId}/comments/?pageNo=${pageNo}&pageLimit=${PAGE_LIMIT}`,
      )
      .pipe(this.noting(({ data }) => data?.comments?.map(writtenIn)));
  }

  postComment(
    postId: string,
    content: string,
  ): Observable<ApiResponse<{ comment?: CommunityComment }>> {
    const post = this.http.post<ApiResponse<{ comment?: CommunityComment }>>(
      apiUrl`/ovraboard/app/v2/post/${postId}/comment`,
      { data: content },
      forMembers(LoginOriginType.PostCommentLogin),
    );
    return this.onceOnly
      .send(`comment ${postId} ${content}`, post, (since) =>
        this.getComments(postId, 1).pipe(
          map(({ data }) => {
            const comment = data?.comments?.find((one) =>
              this.isNew(writtenIn(one), content, since),
            );
            return comment && { success: true, data: { comment } };
          }),
        ),
      )
      .pipe(
        this.noting(({ data }) => data?.comment && [writtenIn(data.comment)]),
        catchError((failure: unknown) => {
          const refusal = refusalIn(failure);
          return refusal
            ? of({ ...refusal, reason: this.errors.getErrorMessage(failure) })
            : this.showMembersFailure(failure);
        }),
      );
  }

  createPost(post: NewPost): Observable<ApiResponse<{ post?: CommunityPost }>> {
    const { content, category, file } = post;
    const send = this.http.post<ApiResponse<{ post?: CommunityPost }>>(
      apiUrl`/ovraboard/app/v2/post/`,
      postForm(post),
    );
    return this.postOnceOnly
      .send(`post ${content}`, send, (since) =>
        this.getCommunityFeed(1, category ? [category] : [], SEARCH_LIMIT).pipe(
          map(({ data }) => {
            // Also compare whether there is a picture, because an earlier post may have the same text.
            const found = data?.feed?.find(
              (one) =>
                this.isNew(one, content, since) &&
                Boolean(one.attachments?.images?.length) === Boolean(file),
            );
            return found && { success: true, data: { post: found } };
          }),
        ),
      )
      .pipe(
        this.noting(({ data }) => data?.post && [data.post]),
        catchError(this.errors.handleError),
      );
  }

  private noting<Reply>(
    wordsOf: (reply: Reply) => readonly Written[] | undefined,
  ): MonoTypeOperatorFunction<Reply> {
    return tap((reply) => {
      const own = (wordsOf(reply) ?? []).filter(({ user }) => this.isOwn(user));
      const times = own.map(({ date = '' }) => new Date(date).getTime());
      this.lastWritten = Math.max(this.lastWritten, ...times.filter(Boolean));
    });
  }

  private newSince(age: number): number {
    return Math.max(this.lastWritten, Date.now() - age);
  }

  private isNew({ user, content, date = '' }: Written, wanted: string, since: number): boolean {
    return isSameText(wanted, content) && this.isOwn(user) && new Date(date).getTime() > since;
  }

  private isOwn(author: CommunityUser | undefined): boolean {
    return author?._id === this.users.getUserValue()?._id;
  }

  /** Shows why a call failed. Not for status 403, because the sign-in has usually opened then. */
  private readonly showMembersFailure = (failure: unknown) =>
    (failure as { status?: number }).status === 403 ? EMPTY : this.errors.handleError(failure);
}
