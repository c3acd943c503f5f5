import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { firstValueFrom, type Observable } from 'rxjs';

import { GlobalService } from '../core/common/global.service';
import type { User } from '../core/session/session.model';
import { UserService } from '../core/session/user.service';
import { CommunityService } from './community.service';

const user = { _id: 'asha', name: 'Asha Rao' };
const thanks = (minutesAgo: number) => ({
  content: 'Thanks!',
  date: new Date(Date.now() - minutesAgo * 60_000).toISOString(),
});
const earlier = thanks(2);

beforeEach(() => {
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(),
      provideHttpClientTesting(),
      { provide: GlobalService, useValue: { presentToast: vi.fn() } },
    ],
  });
});

interface Words {
  what: string;
  write: (board: CommunityService) => Observable<unknown>;
  list: string;
  listWith: (...written: object[]) => object;
}

it.each<Words>([
  {
    what: 'comment',
    write: (board) => board.postComment('p', 'Thanks!'),
    list: 'comments',
    listWith: (...written) => ({ comments: written.map((comment) => ({ user, comment })) }),
  },
  {
    what: 'post',
    write: (board) => board.createPost({ content: 'Thanks!', category: null }),
    list: 'feed',
    listWith: (...written) => ({ feed: written.map((post) => ({ user, ...post })) }),
  },
])(
  "if the server's answer to a new $what is lost, the app does not mistake an older $what with the same text for the new one",
  async (words) => {
    TestBed.inject(UserService).setUser(user as User);
    const board = TestBed.inject(CommunityService);
    const server = TestBed.inject(HttpTestingController);
    const answerWith = (...written: object[]) => {
      server
        .expectOne(({ url }) => url.includes(words.list))
        .flush({ success: true, data: words.listWith(...written) });
    };
    const send = () =>
      firstValueFrom(words.write(board)).then(
        () => 'sent',
        () => 'try again',
      );
    board.getCommunityFeed(1, []).subscribe();
    server
      .expectOne(({ url }) => url.includes('feed'))
      .flush({ success: true, data: { feed: [{ user, ...earlier }] } });

    const first = send();
    server.expectOne(() => true).error(new ProgressEvent('error'));
    answerWith(earlier);
    expect(await first).toBe('try again');

    const second = send();
    answerWith(thanks(0), earlier);
    expect(await second).toBe('sent');
  },
);

it("a comment is not sent twice if the server's answer is lost and the phone's clock is an hour ahead", async () => {
  TestBed.inject(UserService).setUser(user as User);
  const server = TestBed.inject(HttpTestingController);
  const sent = firstValueFrom(TestBed.inject(CommunityService).postComment('p', 'Thanks!'));
  server.expectOne(() => true).error(new ProgressEvent('error'));
  server
    .expectOne(({ url }) => url.includes('comments'))
    .flush({ success: true, data: { comments: [{ user, comment: thanks(60) }] } });
  expect(await sent).toMatchObject({ success: true });
});

it('if the connection is lost while a member repeats a post from an hour ago, the app does not take the old post for the new one', async () => {
  TestBed.inject(UserService).setUser(user as User);
  const server = TestBed.inject(HttpTestingController);
  const post = { content: 'Thanks!', category: null };
  const sent = firstValueFrom(TestBed.inject(CommunityService).createPost(post));
  server.expectOne(() => true).error(new ProgressEvent('error'));
  server
    .expectOne(({ url }) => url.includes('feed'))
    .flush({ success: true, data: { feed: [{ user, ...thanks(60) }] } });
  await expect(sent).rejects.toBeTruthy();
});

it('postComment returns the refusal as a reply if the server refuses the comment with status 404', async () => {
  const reply = firstValueFrom(TestBed.inject(CommunityService).postComment('p', 'Thanks!'));
  TestBed.inject(HttpTestingController)
    .expectOne(() => true)
    .flush({ success: false, reason: 'Deleted' }, { status: 404, statusText: 'Not Found' });
  expect(await reply).toMatchObject({ success: false, reason: 'An error occurred: Deleted' });
});
