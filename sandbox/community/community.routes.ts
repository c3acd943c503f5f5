import type { PostCategory } from '../../src/app/community/post-category';
import type { PaginationParam } from '../../src/app/core/api/paged-list';
import { ok, Refusal } from '../http/answer';
import { area } from '../http/area';
import { memberOf, visitorOf } from '../http/gate';
import { page } from '../http/paging';
import { keepUpload } from '../pictures/uploads';
import { BENEFITS } from './benefits';
import { authorOf, postById, postRecord, posts, type Post } from './posts';

const BOARD = '/ovraboard/app/v2';

export const community = area();

community.post(`${BOARD}/feed`, async (c) => {
  const member = visitorOf(c);
  const { filters } = await c.req.json<{ filters: { tags: PostCategory[] } }>();
  const found = posts.current
    .filter(({ tags }) => !filters.tags.length || tags.some((tag) => filters.tags.includes(tag)))
    .sort((one, other) => popularity(other) - popularity(one));
  const { items, paginationParam } = page(found, c.req.query());
  return ok(c, {
    feed: items.map((post) => postRecord(post, member)),
    paginationParams: nextOf(paginationParam.next, c.req.query('pageNo')),
  });
});

community.put(`${BOARD}/toggle-like/:id`, (c) => {
  const member = memberOf(c);
  const post = find(c.req.param('id'));
  const user = authorOf(member);
  const others = post.likedBy.filter(({ _id }) => _id !== user._id);
  const isLiked = others.length === post.likedBy.length;
  post.likedBy = isLiked ? [user, ...others] : others;
  return ok(c, { isLiked, count: post.likedBy.length, user });
});

community.get(`${BOARD}/post/:id`, (c) => ok(c, postRecord(find(c.req.param('id')), visitorOf(c))));

community.get(`${BOARD}/post/:id/comments/`, (c) => {
  const { items, paginationParam } = page(find(c.req.param('id')).comments, c.req.query());
  return ok(c, {
    comments: items,
    paginationParams: nextOf(paginationParam.next, c.req.query('pageNo')),
  });
});

community.post(`${BOARD}/post/:id/comment`, async (c) => {
  const user = authorOf(memberOf(c));
  const { data: content } = await c.req.json<{ data: string }>();
  const comment = { user, comment: { content, date: new Date().toISOString() } };
  find(c.req.param('id')).comments.unshift(comment);
  return ok(c, { comment });
});

community.post(`${BOARD}/post/`, async (c) => {
  const member = memberOf(c);
  const { content, tags, file } = await c.req.parseBody();
  const post: Post = {
    _id: `post-${posts.current.length + 1}`,
    tags: typeof tags === 'string' ? (JSON.parse(tags) as PostCategory[]) : [],
    user: authorOf(member),
    content: typeof content === 'string' ? content : '',
    date: new Date().toISOString(),
    likedBy: [],
    comments: [],
    images: file instanceof File ? [{ url: keepUpload(file) }] : [],
  };
  posts.current.unshift(post);
  return ok(c, { post: postRecord(post, member) });
});

community.get('/community/app/v2/benefits', (c) =>
  ok(c, { benefits: page(BENEFITS, c.req.query()).items }),
);

/** Only members who have credits may redeem a benefit. */
community.get('/community/app/v2/benefit/:slug', (c) => {
  const { credits } = memberOf(c);
  const benefit = BENEFITS.find(({ slug }) => slug === c.req.param('slug'));
  if (!benefit) throw new Refusal('This benefit has ended');
  return ok(c, { benefit, isAuthorized: credits > 0 });
});

function popularity({ likedBy, comments }: Post): number {
  return likedBy.length + comments.length;
}

function find(id: string): Post {
  const post = postById(id);
  if (!post) throw new Refusal('This post was deleted', 'POST_NOT_FOUND');
  return post;
}

function nextOf(hasNext: boolean, pageNo = '1'): PaginationParam {
  return hasNext ? { next: Number(pageNo) + 1 } : {};
}
