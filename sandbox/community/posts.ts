import type {
  CommunityComment,
  CommunityPost,
  CommunityUser,
} from '../../src/app/community/community.model';
import type { PostCategory } from '../../src/app/community/post-category';
import type { Member } from '../members/member.model';
import { memory } from '../http/memory';
import { scene } from '../pictures/pictures';
import { addDays, dateText, today } from '../time/days';

export interface Post {
  _id: string;
  tags: PostCategory[];
  user: CommunityUser;
  content: string;
  date: string;
  likedBy: CommunityUser[];
  comments: CommunityComment[];
  images: { url: string }[];
}

// prettier-ignore
const AUTHORS: CommunityUser[] = [
  { _id: 'leela', name: 'Leela Iyer', designation: 'Illustrator' },
  { _id: 'arjun', name: 'Arjun Das', designation: 'Founder', company: 'Tiffin Labs' },
  { _id: 'farah', name: 'Farah Khan', designation: 'Editor', company: 'Paper Boat Press' },
  { _id: 'vikram', name: 'Vikram Shetty', company: 'Shetty & Sons' },
  { _id: 'nisha', name: 'Nisha Pillai', designation: 'Product manager' },
];

// prettier-ignore
const WRITTEN: [tag: PostCategory, content: string, picture?: true][] = [
  ['GENERAL', 'The terrace at Lamplight Works is open again. Best light between four and five! #worklight', true],
  ['OPPORTUNITY', 'We are looking for a frontend developer who likes maps.\nWrite to jobs@tiffinlabs.test #hiring'],
  ['HELP', 'Where can I print an A3 poster near Indiranagar today?'],
  ['PROMOTION', 'Our first zine is out. Twenty copies for members, come and say hello. https://paperboat.example', true],
  ['ABOUT ME', 'Hello everyone! I draw children’s books and drink too much filter coffee.'],
  ['GENERAL', 'Which workspace has the quietest phone booths? Asking for a very loud friend.'],
  ['OPPORTUNITY', 'Two free desks in our corner at The Long Table, Tuesdays and Thursdays. #community'],
  ['HELP', 'Can anybody recommend an accountant who answers e-mails?'],
  ['GENERAL', 'Rain, a window seat and no meetings. That is the post.', true],
];

const COUNT = 26;

export const posts = memory(() => Array.from({ length: COUNT }, (_, i) => toPost(i)));

export function postById(id: string): Post | undefined {
  return posts.current.find(({ _id }) => _id === id);
}

export function authorOf({ user }: Member): CommunityUser {
  const { _id, name, image } = user;
  return { _id, name, ...(image && { image }) };
}

export function postRecord(post: Post, member: Member | undefined): CommunityPost {
  const { _id, tags, user, content, date, likedBy, comments, images } = post;
  return {
    _id,
    tags,
    user,
    content,
    date,
    likes: {
      isLiked: likedBy.some((liker) => liker._id === member?.user._id),
      count: likedBy.length,
      users: likedBy,
    },
    comments: { count: comments.length, ...(comments[0] && { latest: comments[0] }) },
    ...(images.length && { attachments: { images } }),
  };
}

function toPost(i: number): Post {
  const [tag, content, picture] = WRITTEN[i % WRITTEN.length]!;
  const user = AUTHORS[i % AUTHORS.length]!;
  const others = AUTHORS.filter((author) => author !== user);
  const date = dateText(addDays(today(), -1 - i), 1000);
  return {
    _id: `post-${i + 1}`,
    tags: [tag],
    user,
    content,
    date,
    likedBy: others.slice(0, (i * 3) % 5),
    comments: others.slice(0, (i * 2) % 4).map((writer) => ({
      user: writer,
      comment: { content: 'Count me in!', date },
    })),
    images: picture ? [{ url: scene('terrace', `post-${i}`) }] : [],
  };
}
