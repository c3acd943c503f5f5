import type { PaginationParam } from '../core/api/paged-list';
import type { PostCategory } from './post-category';

/** A member as others see them on the board. */
export interface CommunityUser {
  _id: string;
  name: string;
  designation?: string;
  company?: string;
  image?: { url?: string };
}

export interface CommunityComment {
  /** Undefined when the account no longer exists. */
  user?: CommunityUser;
  comment?: { content: string; date: string };
}

/** Identifies a comment, because the server gives comments no id. */
export const commentKey = ({ user, comment }: CommunityComment) =>
  [user?._id, comment?.date, comment?.content].join();

export interface PostLikes {
  /** Whether the signed-in member likes the post. */
  isLiked?: boolean;
  count?: number;
  users?: CommunityUser[];
}

export interface CommunityPost {
  _id: string;
  /** The first tag is the post's category. */
  tags?: PostCategory[];
  user?: CommunityUser;
  content: string;
  date: string;
  likes?: PostLikes;
  comments?: { count?: number; latest?: CommunityComment };
  attachments?: { images?: { url: string }[] };
}

export interface CommunityFeedQuery {
  filters: {
    sort: { key: 'popularityScore'; direction: -1 };
    /** Empty for all categories. */
    tags: readonly PostCategory[];
  };
}

export interface CommunityFeedPage {
  feed?: CommunityPost[];
  paginationParams?: PaginationParam;
}

export interface CommentsPage {
  comments?: CommunityComment[];
  paginationParams?: PaginationParam;
}

/** The new state of a post's likes, and who has changed it. */
export interface LikeUpdate extends Pick<PostLikes, 'isLiked' | 'count'> {
  user?: CommunityUser;
}
