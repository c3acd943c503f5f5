import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { catchError, EMPTY, type Observable } from 'rxjs';

import type { ApiResponse } from '../core/api/api-response.model';
import { apiUrl } from '../core/api/api-url';
import { InterceptorHttpParams } from '../core/api/interceptor-http-params';
import { ErrorService } from '../core/errors/error.service';
import { LoginOriginType } from '../core/session/session.model';
import type {
  CommentsPage,
  CommunityComment,
  CommunityFeedPage,
  CommunityFeedQuery,
  CommunityPost,
  LikeUpdate,
} from './community.model';

const PAGE_LIMIT = 10;

const forMembers = (loginOriginType: LoginOriginType) => ({
  params: new InterceptorHttpParams({ interceptorMetadata: { loginOriginType } }),
});

/** The members' board, as the server keeps it. */
@Injectable({ providedIn: 'root' })
export class CommunityService {
  private readonly http = inject(HttpClient);
  private readonly errors = inject(ErrorService);

  getCommunityFeed(
    pageNo: number,
    query: CommunityFeedQuery,
  ): Observable<ApiResponse<CommunityFeedPage>> {
    return this.http
      .post<ApiResponse<CommunityFeedPage>>(
        apiUrl`/ovraboard/app/v2/feed?pageNo=${pageNo}&pageLimit=${PAGE_LIMIT}`,
        query,
      )
      .pipe(catchError(this.showFailure));
  }

  onLikePost(postId: string): Observable<ApiResponse<LikeUpdate>> {
    return this.http
      .put<ApiResponse<LikeUpdate>>(
        apiUrl`/ovraboard/app/v2/toggle-like/${postId}`,
        {},
        forMembers(LoginOriginType.ToggleLikeLogin),
      )
      .pipe(catchError(this.showMembersFailure));
  }

  getPostDetails(postId: string): Observable<ApiResponse<CommunityPost>> {
    return this.http
      .get<ApiResponse<CommunityPost>>(apiUrl`/ovraboard/app/v2/post/${postId}`)
      .pipe(catchError(this.showFailure));
  }

  getComments(postId: string, pageNo: number): Observable<ApiResponse<CommentsPage>> {
    return this.http
      .get<ApiResponse<CommentsPage>>(
        apiUrl`/ovraboard/app/v2/post/${postId}/comments/?pageNo=${pageNo}&pageLimit=${PAGE_LIMIT}`,
      )
      .pipe(catchError(this.showFailure));
  }

  postComment(
    postId: string,
    content: string,
  ): Observable<ApiResponse<{ comment: CommunityComment }>> {
    return this.http
      .post<ApiResponse<{ comment: CommunityComment }>>(
        apiUrl`/ovraboard/app/v2/post/${postId}/comment`,
        { data: content },
        forMembers(LoginOriginType.PostCommentLogin),
      )
      .pipe(catchError(this.showMembersFailure));
  }

  createPost(form: FormData): Observable<ApiResponse<{ post: CommunityPost }>> {
    return this.http
      .post<ApiResponse<{ post: CommunityPost }>>(apiUrl`/ovraboard/app/v2/post/`, form)
      .pipe(catchError(this.showFailure));
  }

  private readonly showFailure = (failure: unknown) => this.errors.handleError(failure);

  /** A guest sees the sign-in by now, which says enough. */
  private readonly showMembersFailure = (failure: unknown) =>
    (failure as { status?: number }).status === 403 ? EMPTY : this.errors.handleError(failure);
}
