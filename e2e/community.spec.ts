import type { SeededMember } from '../sandbox/control-client';
import { expect, type Page, test } from './journey';
import {
  clearAppStorage,
  countCalls,
  expectHome,
  ignoreEarlyTapsLonger,
  openByPush,
  pressPhoneBack,
  signIn,
  startAsGuest,
  startAsMember,
} from './steps';

/** One blue pixel. */
const PICTURE = Buffer.from(
  'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNkYPj/HwADBwIAMCbHYQAAAABJRU5ErkJggg==',
  'base64',
);

/** The part of a JPEG that tells where the photo was taken: 12° 58' N, 77° 35' E. */
const PLACE = Buffer.from(
  '/+EAiEV4aWYAAElJKgAIAAAAAQAliAQAAQAAABoAAAAAAAAABAABAAIAAgAAAE4AAAACAAUAAwAAAFAAAAADAAIAAgAAAEUAAAAEAAUA' +
    'AwAAAGgAAAAAAAAADAAAAAEAAAA6AAAAAQAAAAAAAAABAAAATQAAAAEAAAAjAAAAAQAAAAAAAAABAAAA',
  'base64',
);

async function openBoard(page: Page, member: SeededMember): Promise<void> {
  await startAsMember(page, member);
  await page.getByRole('button', { name: 'Account' }).click();
  await page.getByText('Community Feed').click();
}

test('A new post with a picture gets a like and a comment from another member', async ({
  page,
  sandbox,
  look,
}) => {
  const leela = await sandbox.seed({ name: 'Leela Iyer', credits: 100 });
  const dev = await sandbox.seed({ name: 'Dev Khanna', credits: 100 });
  await openBoard(page, leela);
  await expect(page.getByText('The terrace at Lamplight Works').first()).toBeVisible();
  await look('board');

  await page.getByRole('button', { name: "What's on your mind?" }).click();
  const text = 'Who joins me for <b>tea</b> at five? #tea';
  const field = page.getByRole('textbox', { name: 'Share an idea' });
  await field.fill('A long text is seen whole.\n'.repeat(12));
  expect(await field.evaluate((box) => box.scrollHeight - box.clientHeight)).toBe(0);
  await field.fill(text);
  await pressPhoneBack(page);
  await page.getByRole('button', { name: "What's on your mind?" }).click();
  await expect(field).toHaveValue(text);
  await page.getByRole('button', { name: 'Select category' }).click();
  await page.getByRole('button', { name: 'Promotion' }).last().click();
  await page.getByRole('button', { name: 'Attach image' }).click();
  const chooser = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: 'Load from Library' }).click();
  await (await chooser).setFiles({ name: 'tea.png', mimeType: 'image/png', buffer: PICTURE });
  await expect(page.getByAltText('The chosen picture')).toBeVisible();
  await look('new post');

  // The server refuses the post, and the page keeps all that was written.
  await sandbox.next({ method: 'POST', path: '/ovraboard/app/v2/post', reason: 'Please be kind' });
  await page.getByRole('button', { name: 'Post', exact: true }).click();
  await expect(page.getByText('Please be kind')).toBeVisible();
  const answerIsLost = { afterWork: true, dropConnection: true };
  await sandbox.next({ method: 'POST', path: '/ovraboard/app/v2/post', ...answerIsLost });
  await page.getByRole('button', { name: 'Post', exact: true }).dblclick();
  await expect(page.getByText('Post successful!')).toBeVisible();
  const cards = page.locator('app-community-feed app-community-feed-card');
  const post = cards.filter({ hasText: 'Who joins me' });
  await expect(post).toHaveCount(1);
  // HTML that a member types is shown as plain text.
  await expect(post).toContainText('<b>tea</b>');
  await expect(post.getByRole('button', { name: 'Open the picture' })).toBeVisible();
  await look('posted');
  // Among the posts of its category, the new post stands where its popularity puts it. Among all posts, it comes first.
  await page.getByRole('button', { name: 'Promotion', exact: true }).click();
  await expect(cards.first()).toContainText('Vikram Shetty');
  await expect(post).toHaveCount(1);
  await page.getByRole('button', { name: 'All posts' }).click();
  await expect(cards.first()).toContainText('Who joins me');

  await clearAppStorage(page);
  await page.reload();
  await openBoard(page, dev);
  await page.getByRole('button', { name: 'Promotion', exact: true }).click();
  // The second tap of a double tap may come after the server's answer. It must not take the like back.
  await post.getByRole('button', { name: 'Like, 0' }).evaluate((button: HTMLElement) => {
    button.click();
    setTimeout(() => {
      button.click();
    }, 100);
  });
  await expect(post.getByRole('button', { name: 'Like, 1' })).toHaveAttribute(
    'aria-pressed',
    'true',
  );
  await post.getByText('Write a comment').click();
  const comment = page.getByRole('textbox', { name: 'Write a comment' });
  await expect(comment).toBeFocused();
  await page.keyboard.type('Me!');
  await sandbox.next({ path: '/ovraboard/app/v2/post/*', dropConnection: true });
  await page.getByRole('button', { name: 'Send' }).click();
  await expect(page.getByText('Check your internet connection')).toBeVisible();
  await expect(comment).toHaveValue('Me!');
  await page.getByRole('button', { name: 'Send' }).dblclick();
  await expect(page.getByText('Comment Successful!')).toBeVisible();
  await expect(page.locator('app-post-detail app-comment')).toHaveCount(1);
  await look('commented');

  // The server removes the like and saves the comment, but both answers are lost. Neither may happen twice.
  const head = page.locator('app-post-detail app-community-feed-card');
  await sandbox.next({ path: '/ovraboard/app/v2/toggle-like/*', ...answerIsLost });
  await head.getByRole('button', { name: 'Like, 1' }).click();
  await expect(head.getByRole('button', { name: 'Like, 0' })).toBeVisible();
  await comment.fill('With biscuits!');
  await sandbox.next({ method: 'POST', path: '/ovraboard/app/v2/post/*', ...answerIsLost });
  await page.getByRole('button', { name: 'Send' }).click();
  await expect(comment).toHaveValue('');
  await expect(page.locator('app-post-detail app-comment')).toHaveCount(2);
  await page.getByRole('button', { name: 'Back' }).last().click();
  await expect(post).toContainText('Latest comments');
});

test("A member posts a photo from the phone's library, without the place where it was taken", async ({
  phone,
  sandbox,
  look,
}) => {
  const { page } = phone;
  phone.answer('Camera.getPhoto', async () => {
    const [type, data] = await page.evaluate(() =>
      document.createElement('canvas').toDataURL('image/jpeg').split(','),
    );
    const jpeg = Buffer.from(data!, 'base64');
    // The first two bytes only tell that it is a JPEG.
    const photo = Buffer.concat([jpeg.subarray(0, 2), PLACE, jpeg.subarray(2)]);
    return { format: 'jpeg', dataUrl: `${type},${photo.toString('base64')}` };
  });
  await openBoard(page, await sandbox.seed({ credits: 100 }));
  await page.getByRole('button', { name: "What's on your mind?" }).tap();
  await page.getByRole('textbox', { name: 'Share an idea' }).fill('A café on the roof');
  await page.getByRole('button', { name: 'Attach image' }).tap();
  await page.getByRole('button', { name: 'Load from Library' }).tap();
  await expect(page.getByAltText('The chosen picture')).toBeVisible();
  const uploaded = page.waitForResponse(/uploads/);
  await page.getByRole('button', { name: 'Post', exact: true }).tap();
  const post = page.locator('app-community-feed-card').filter({ hasText: 'A café on the roof' });
  await expect(post.getByRole('button', { name: 'Open the picture' })).toBeVisible();
  await look('posted');
  const file = (await (await uploaded).body()).toString('latin1');
  expect(file).toContain('JFIF');
  expect(file).not.toContain('Exif');
});

test('The typed text of a post is still there after the phone has ended the app behind the camera', async ({
  phone,
  sandbox,
  look,
}) => {
  const { page } = phone;
  const text = page.getByRole('textbox', { name: 'Share an idea' });
  const openPhotos = async () => {
    await page.getByRole('button', { name: 'Attach image' }).tap();
    await page.getByRole('button', { name: 'Use Camera' }).tap();
  };
  const write = page.getByRole('button', { name: "What's on your mind?" });
  await openBoard(page, await sandbox.seed({ credits: 100 }));
  await write.tap();
  await text.fill('A café on the roof');
  const before = [...phone.secrets.keys()];

  phone.answer('Camera.getPhoto', () => Promise.reject(new Error('User cancelled photos app')));
  await openPhotos();
  await expect.poll(() => phone.count('Camera.getPhoto')).toBe(1);
  await expect.poll(() => [...phone.secrets.keys()]).toEqual(before);

  phone.answer('Camera.getPhoto', () => new Promise(() => undefined));
  await openPhotos();
  await expect.poll(() => phone.count('Camera.getPhoto')).toBe(2);
  expect(phone.secrets.size).toBe(before.length + 1);
  await page.reload();
  await expectHome(page);
  expect([...phone.secrets.keys()]).toEqual(before);
  await page.getByRole('button', { name: 'Account' }).click();
  await page.getByText('Community Feed').click();
  await write.tap();
  await expect(text).toHaveValue('A café on the roof');
  await look('restored');
});

test('A member opens a post far down the feed and returns to the same place with Back', async ({
  page,
  sandbox,
}) => {
  await openBoard(page, await sandbox.seed());
  const posts = page.locator('app-community-feed-card');
  await expect(posts.nth(9)).toBeAttached();
  const mostAtOnce = await page.evaluateHandle(() => {
    const most = { count: 0 };
    new MutationObserver((changes) => {
      const added = changes.flatMap(({ addedNodes }) => [...addedNodes]);
      const count = added.filter(({ nodeName }) => nodeName === 'APP-COMMUNITY-FEED-CARD').length;
      most.count = Math.max(most.count, count);
    }).observe(document.querySelector('app-community-feed')!, { childList: true, subtree: true });
    return most;
  });
  await page.mouse.move(200, 500);
  await expect(async () => {
    await page.mouse.wheel(0, 3000);
    await expect(posts).toHaveCount(26, { timeout: 200 });
  }).toPass();
  expect(await mostAtOnce.jsonValue()).toEqual({ count: 1 });

  const post = posts.nth(20);
  // `hover` waits until the post stops moving: cards above it get their real height only when they are drawn.
  await post.getByText('Write a comment').hover();
  const place = await post.boundingBox();
  await post.getByText('Write a comment').click();
  await expect(page.getByRole('textbox', { name: 'Write a comment' })).toBeVisible();
  const reading = page.waitForResponse(/\/ovraboard\/app\/v2\/feed/);
  await page.getByRole('button', { name: 'Back' }).last().click();
  await reading;
  await expect(posts).toHaveCount(26);
  expect(await post.boundingBox()).toEqual(place);
});

test('A guest taps "Like", signs in and sees their earlier likes', async ({ page, sandbox }) => {
  await startAsGuest(page);
  await openByPush(page, '/community/feed');
  const posts = page.locator('app-community-feed-card');
  // This category has so few posts that they fit on one page.
  await page.getByRole('button', { name: 'Help', exact: true }).click();
  await expect(posts.first()).toContainText('A3 poster');
  await posts.locator('app-comment strong').first().click();
  await posts.first().getByRole('button', { name: 'Like' }).click();
  const likes = { isLiked: true, count: 1 };
  const post = { _id: 'post-1', content: 'Farewell!', date: new Date().toISOString(), likes };
  await sandbox.next({ path: '/ovraboard/app/v2/feed', data: { feed: [post] } });
  await signIn(page, await sandbox.seed());
  await expect(page.getByText('Farewell!')).toBeVisible();
  await expect(posts.getByRole('button', { name: 'Like, 1', pressed: true })).toBeVisible();
});

test('A guest writes a comment, signs up and then sends the comment without typing it again', async ({
  page,
}) => {
  await startAsGuest(page);
  await openByPush(page, '/community/feed');
  await page.locator('app-community-feed-card').getByText('Write a comment').first().click();
  const comment = page.getByRole('textbox', { name: 'Write a comment' });
  await comment.fill('Is there tea?');
  await page.getByRole('button', { name: 'Send' }).click();
  await signIn(page, { phone: '9811107532', otp: '7532' });
  await page.getByRole('textbox', { name: 'Enter Name' }).fill('Noor Ali');
  await page.getByRole('textbox', { name: 'Enter Email ID' }).fill('noor@example.com');
  await page.getByRole('button', { name: 'Sign Up', exact: true }).click();
  await expect(comment).toHaveValue('Is there tea?');
  await page.getByRole('button', { name: 'Send' }).click();
  await expect(page.getByText('Comment Successful!')).toBeVisible();
});

test('A member finds their unsent comment again after Back or an expired session', async ({
  page,
  sandbox,
}) => {
  const member = await sandbox.seed();
  await startAsMember(page, member);
  const openPost = () =>
    page.locator('app-community-feed-card').getByText('Write a comment').first().click();
  const comment = page.getByRole('textbox', { name: 'Write a comment' });
  await openByPush(page, '/community/feed');
  await openPost();
  await comment.fill('Is there tea?');
  await pressPhoneBack(page);
  await expect(comment).toHaveCount(0);
  await openPost();
  await expect(comment).toHaveValue('Is there tea?');
  await sandbox.next({ method: 'POST', path: '/ovraboard/app/v2/post/*', status: 401 });
  await page.getByRole('button', { name: 'Send' }).click();
  await expect(page.getByText('Your comment was not sent.')).toBeVisible();
  await signIn(page, member);
  await expectHome(page);
  await openByPush(page, '/community/feed');
  await openPost();
  await expect(comment).toHaveValue('Is there tea?');
  await sandbox.next({ method: 'POST', path: '/ovraboard/app/v2/post/*', delay: 2000 });
  await page.getByRole('button', { name: 'Send' }).tap();
  // The field is locked while the comment is being sent, because new text would be cleared together with it.
  await comment.tap();
  await expect(comment).not.toBeFocused();
  await expect(page.getByText('Comment Successful!')).toBeVisible();
  await expect(comment).toHaveValue('');
});

test('After a tap has opened a post, a second tap on the same spot does not send an unfinished comment', async ({
  page,
  sandbox,
}) => {
  await startAsMember(page, await sandbox.seed());
  const comments = countCalls(page, /\/post\/./, (request) => request.method() === 'POST');
  await openByPush(page, '/community/feed');
  const opening = page.locator('app-community-feed-card').getByText('Write a comment').first();
  const comment = page.getByRole('textbox', { name: 'Write a comment' });
  await opening.click();
  await comment.fill('Is there');
  const send = (await page.getByRole('button', { name: 'Send' }).boundingBox())!;
  const tap = () => page.touchscreen.tap(send.x + send.width / 2, send.y + send.height / 2);
  await pressPhoneBack(page);
  await expect(comment).toHaveCount(0);
  await opening.evaluate((line) => {
    line.scrollIntoView({ block: 'end' });
  });
  await ignoreEarlyTapsLonger(page);
  await tap();
  // Too long for a double tap, but "Send" has only just appeared.
  await page.waitForTimeout(500);
  await tap();
  await page.waitForTimeout(300);
  expect(comments()).toBe(0);
  await expect(comment).toHaveValue('Is there');
});

test('A tapped push message loads the new comments of a post that is already open', async ({
  page,
  sandbox,
}) => {
  await startAsMember(page, await sandbox.seed());
  await sandbox.next({ path: '/ovraboard/app/v2/post/post-4*', status: 500, times: 2 });
  await openByPush(page, '/community/post-detail/post-4');
  await page.getByRole('button', { name: 'Retry' }).click();
  const comments = page.locator('app-post-detail app-comment');
  await expect(comments.first()).toContainText('Count me in!');
  const comment = { content: 'Me too!', date: new Date().toISOString() };
  await sandbox.next({
    path: '/ovraboard/app/v2/post/*/comments',
    data: { comments: [{ comment }] },
  });
  await openByPush(page, '/community/post-detail/post-4');
  await expect(comments.first()).toContainText('Me too!');
  const ownComment = page.getByRole('textbox', { name: 'Write a comment' });
  await ownComment.fill('Still free?');
  const reason = 'Vikram has taken it back';
  const path = '/ovraboard/app/v2/post/post-4*';
  await sandbox.next({ method: 'POST', path, reason });
  await sandbox.next({ method: 'GET', path, status: 404, reason });
  await page.getByRole('button', { name: 'Send' }).click();
  await expect(page.getByRole('heading', { name: reason })).toBeVisible();
  await expect(ownComment).toHaveValue('Still free?');
  // When the member returns to the app, it loads the refused post again.
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
  await expect(comments.first()).toContainText('Count me in!');
  await openByPush(page, '/community/post-detail/gone');
  await expect(page.getByText('This post was deleted')).toBeVisible();
  await page.getByRole('button', { name: 'See all posts' }).click();
  const link = page.locator('app-community-feed').getByText('https://paperboat.example').first();
  const partner = page.waitForEvent('popup');
  await link.click();
  await (await partner).close();
  await expect(page).toHaveURL('/community/feed');
});

test('On a bad connection, a repeated like or comment counts only once', async ({
  page,
  sandbox,
}) => {
  await openBoard(page, await sandbox.seed());
  const card = page.locator('app-community-feed app-community-feed-card').first();
  const head = page.locator('app-post-detail app-community-feed-card');
  const like = head.getByRole('button', { name: 'Like' });
  const likes = countCalls(page, /toggle-like/);
  let letPass = (): void => undefined;
  const isTapped = new Promise<void>((resolve) => {
    letPass = resolve;
  });
  await page.route(/toggle-like/, async (route) => {
    await isTapped;
    await route.continue();
  });
  await card.getByRole('button', { name: 'Like' }).click();
  await card.getByText('Write a comment').click();
  await like.click();
  letPass();
  await expect(like).toHaveAttribute('aria-pressed', 'true');
  expect(likes()).toBe(1);

  const comments = page.locator('app-post-detail app-comment');
  await expect(comments.first()).toBeVisible();
  const count = await comments.count();
  await page.getByRole('textbox', { name: 'Write a comment' }).fill('Is there tea?');
  const path = '/ovraboard/app/v2/post/*';
  await sandbox.next({ method: 'POST', path, afterWork: true, dropConnection: true });
  await sandbox.next({ method: 'GET', path, dropConnection: true });
  await page.getByRole('button', { name: 'Send' }).click();
  await expect(page.getByText('Check your internet connection')).toBeVisible();
  await pressPhoneBack(page);
  await expect(head).toHaveCount(0);
  await card.getByText('Write a comment').click();
  await expect(comments).toHaveCount(count + 1);
  await page.getByRole('button', { name: 'Send' }).click();
  await expect(page.getByText('Comment Successful!')).toBeVisible();
  await expect(comments).toHaveCount(count + 1);
  await expect(head.locator('.actions > span')).toHaveText(`${count + 1}`);
  await sandbox.next({ path: '/ovraboard/app/v2/toggle-like/*', status: 500, body: {} });
  await like.click();
  await expect(page.getByText('Something went wrong. Please try again')).toBeVisible();
});

test(`If the server's answer to a two-line post gets lost, the app finds the saved post and shows "Post successful!"`, async ({
  page,
  sandbox,
}) => {
  await openBoard(page, await sandbox.seed({ credits: 100 }));
  await page.getByRole('button', { name: "What's on your mind?" }).click();
  await page.getByRole('textbox', { name: 'Share an idea' }).fill('Who has seen\nmy umbrella?');
  const answerIsLost = { afterWork: true, dropConnection: true };
  await sandbox.next({ method: 'POST', path: '/ovraboard/app/v2/post', ...answerIsLost });
  await page.getByRole('button', { name: 'Post', exact: true }).click();
  await expect(page.getByText('Post successful!')).toBeVisible();
});

test('A member reads "Post successful!" even if the feed cannot be loaded after posting', async ({
  page,
  sandbox,
}) => {
  await openBoard(page, await sandbox.seed({ credits: 100 }));
  await page.getByRole('button', { name: "What's on your mind?" }).click();
  await page.getByRole('textbox', { name: 'Share an idea' }).fill('Who has found my umbrella?');
  const path = '/ovraboard/app/v2/feed';
  await sandbox.next({ method: 'POST', path, dropConnection: true, delay: 500 });
  const failure = page.waitForEvent('requestfailed', (request) => request.url().includes(path));
  await page.getByRole('button', { name: 'Post', exact: true }).click();
  await failure;
  await page.waitForTimeout(1000);
  await expect(page.getByText('Post successful!')).toBeVisible();
});

test('A post gets the chosen category even if "Post" is tapped while the list of categories is closing', async ({
  page,
  sandbox,
}) => {
  await startAsMember(page, await sandbox.seed({ credits: 100 }));
  await openByPush(page, '/community/create-post');
  await page.getByRole('textbox', { name: 'Share an idea' }).fill('Two coffees for one');
  await page.getByRole('button', { name: 'Select category' }).click();
  await page.getByRole('button', { name: 'Promotion' }).click();
  // Tap "Post" while the sheet is still closing.
  await page.getByRole('button', { name: 'Post', exact: true }).click();
  const post = page.locator('app-community-feed-card').filter({ hasText: 'Two coffees' });
  await expect(post).toContainText(/promotion/i);
});

test('A member can write a community post right after buying a subscription', async ({
  page,
  sandbox,
}) => {
  const asha = await sandbox.seed({ isIndividualWalletActivated: false });
  await startAsMember(page, asha);
  await openByPush(page, '/community/create-post');
  await page.getByRole('button', { name: 'Buy subscription' }).click();
  await expect(page.getByText('Redeem Gift Voucher')).toBeVisible();
  await sandbox.seed({ phone: asha.phone, credits: 500, isIndividualWalletActivated: true });
  await page.getByRole('button', { name: 'Back' }).last().click();
  await page.getByRole('textbox', { name: 'Share an idea' }).fill('New here!');
  await page.getByRole('button', { name: 'Post', exact: true }).click();
  await expect(page.getByText('Post successful!')).toBeVisible();
  await expect(page.locator('app-community-feed-card').first()).toContainText('New here!');
});

test(`A partner's offer shows "Buy Subscription" to a member without credits, and its details to a member with credits`, async ({
  page,
  sandbox,
  look,
}) => {
  const asha = await sandbox.seed({ credits: 0 });
  await startAsMember(page, asha);
  // The menu has this entry only on Android.
  await openByPush(page, '/community/benefits');
  const partner = page.getByText('Paper Boat Press');
  await expect(partner).toBeVisible();
  await look('benefits');
  await partner.click();
  await expect(page.getByRole('button', { name: 'Buy Subscription' })).toBeVisible();
  await look('no subscription');
  await sandbox.seed({ phone: asha.phone, credits: 100 });
  await page.getByRole('button', { name: 'Back' }).last().click();
  await page.getByText('Tiffin Labs').click();
  await expect(page.getByText('First lunch for free')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Done' })).toBeVisible();
  await look('benefit');
});

test('A member whose session ends while a picture is open can close the picture and sign in', async ({
  phone,
  sandbox,
}) => {
  const { page } = phone;
  await openBoard(page, await sandbox.seed());
  await sandbox.next({ path: '/ovraboard/app/v2/toggle-like/*', status: 403, delay: 500 });
  await page.getByRole('button', { name: 'Like' }).first().tap();
  await page.getByRole('button', { name: 'Open the picture' }).first().tap();
  const close = page.locator('.pswp').getByRole('button', { name: 'Close' });
  await expect(close).toBeVisible();
  const signIn = page.locator('app-login-modal');
  await expect(signIn).toHaveCount(1);
  await close.tap();
  await signIn.getByRole('textbox', { name: 'Enter Mobile No.' }).tap();
});

test('Back closes a picture that never loads, and so does a tap on a push message', async ({
  page,
  sandbox,
}) => {
  await openBoard(page, await sandbox.seed());
  const open = page.getByRole('button', { name: 'Open the picture' }).first();
  await expect(open).toBeVisible();
  await page.route(/\/image\/upload\//, () => undefined);
  const picture = page.locator('.pswp');
  await open.click();
  await expect(picture).toBeVisible();
  await pressPhoneBack(page);
  await expect(picture).toHaveCount(0);
  await open.click();
  await expect(picture).toBeVisible();
  await openByPush(page, '/account/help-support');
  await expect(page.getByText('How can we help you?')).toBeVisible();
  await expect(picture).toHaveCount(0);
});

test("A partner's offer cannot use its HTML styles to cover the rest of the page", async ({
  page,
  sandbox,
}) => {
  await startAsMember(page, await sandbox.seed({ credits: 100 }));
  const description = `<p style="position: fixed; inset: 0; z-index: 99; background: white">Sign in again</p>`;
  const benefit = { companyName: 'Kiln & Co.', description };
  await sandbox.next({
    path: '/community/app/v2/benefit/kiln',
    data: { benefit, isAuthorized: true },
  });
  await openByPush(page, '/community/benefits/kiln');
  await expect(page.getByText('Sign in again')).toHaveCount(1);
  await page.getByRole('heading', { name: 'Kiln & Co.' }).last().click({ trial: true });
});
