/*
 * Walks one browser session through a list of addresses, once as a member and once as a guest, and
 * fails if a screen shows nothing beyond its title. An observer in the browser reports page
 * elements as they are attached to the router outlet, and the test collects their names in a map.
 * After the member's walk, that map is compared with the selectors read from the route tables in
 * the source, so a routed page that was never opened fails the test.
 */
import { globSync, readFileSync } from 'node:fs';
import { dirname, join } from 'node:path';

import { expect, test } from './journey';
import { openByPush, startAsGuest, startAsMember } from './steps';

const SPACE = 'green-ink-airport-road-hebbal';
const HELP = '/account/help-support';

/** Lists at least one address for each page. No record has the id "gone": pages must also work without a record. */
const addresses = ([desk, room]: string[]) => [
  '/tabs/tavlo',
  '/tabs/meeting-room',
  '/tabs/bookings',
  '/tabs/feed',
  '/office-solution/lead',
  '/tavlo/feed',
  '/tavlo/book/gone',
  '/tavlo/book/gone/add-members/INDIVIDUAL',
  '/tavlo/book/update/gone/dates',
  '/tavlo/book/update/gone/guests/INDIVIDUAL',
  '/tavlo/book/confirm/gone',
  '/tavlo/book/confirm/gone/coupons',
  '/tavlo/book/confirm/gone/payment-mode',
  '/tavlo/book/success/gone',
  '/tavlo/search/location',
  '/tavlo/search/workspace',
  `/tavlo/workspaces/details/${SPACE}`,
  '/tavlo/workspaces/policy/cancellation/gone',
  '/tavlo/workspaces/list',
  '/tavlo/workspaces/collection?collectionId=premier&citySlug=bengaluru',
  '/meeting-room/workspaces/policy/cancellation/gone/4',
  '/meeting-room/workspaces/list',
  '/meeting-room/workspaces/collection?collectionId=boardrooms&citySlug=bengaluru',
  '/meeting-room/book/gone/4',
  '/meeting-room/book/confirm/gone',
  '/meeting-room/book/confirm/gone/coupons',
  '/meeting-room/book/confirm/gone/payment-mode',
  '/meeting-room/book/success/gone',
  '/meeting-room/search/location',
  '/meeting-room/search/workspace',
  `/meeting-room/bookings/details/${room}`,
  `/meeting-room/bookings/details/${room}/summary`,
  `/meeting-room/${SPACE}`,
  '/bookings/workspaces',
  `/bookings/details/${desk}`,
  `/bookings/details/${desk}/summary`,
  '/bookings',
  '/community/feed',
  '/community/post-detail/gone',
  '/community/create-post',
  '/community/benefits',
  '/community/benefits/gone',
  '/select-city',
  '/account',
  '/account/referral',
  '/account/referral/faqs',
  HELP,
  `${HELP}/issues/categories/BOOKING/subcategories`,
  `${HELP}/issues/categories/BOOKING/subcategories/PAST/reservations/list`,
  `${HELP}/issues/categories/PAYMENT/subcategories/PAST/payments/list`,
  `${HELP}/issues/categories/OTHER/subcategories/NONE/list`,
  `${HELP}/issues/generic/qna`,
  `${HELP}/tickets/list`,
  `${HELP}/tickets/gone`,
  `${HELP}/tickets/gone/success`,
  `${HELP}/tickets/create/issues/generic`,
  `${HELP}/faqs`,
  `${HELP}/faqs/gone`,
  '/account/wallet/corporate',
  '/account/wallet/tavlo',
  '/account/wallet/tavlo/recharge',
  '/account/wallet/tavlo/redeem-gift-voucher',
  '/account/workspaces/shortlisted',
  '/account/switch/INDIVIDUAL',
  '/account/switch/CORPORATE',
  '/account/user-profile/update-phone',
  '/account/user-profile/update-email',
  '/account/user-profile/verify-email',
  '/account/user-profile/edit-profile',
  '/account/user-profile/social-media-handle/linkedin',
  '/account/company/update',
  '/account/gst/list',
  '/account/gst/add',
  '/account/gst/edit/gone',
  '/account/guest/list',
  '/account/preferences',
  '/team-tavlo',
  '/team-tavlo/activate/code',
  '/team-tavlo/refer-company',
  '/team-tavlo/leaderboard',
  '/transactions',
  '/transactions/details/gone',
  '/checkout/gone/summary',
  '/checkout/gone/coupons',
  '/checkout/gone/gst/list',
  '/static-page?url=http://localhost:4310/framed',
  '/auth/login',
];

for (const visitor of ['member', 'guest']) {
  test(`No page is empty when a ${visitor} opens it`, async ({ page, sandbox, look }) => {
    test.slow();
    // The order of the bookings matters: addresses() takes the first id for the desk and the
    // second for the meeting room.
    const member = await sandbox.seed({
      activeAccounts: ['INDIVIDUAL', 'CORPORATE'],
      bookings: [
        { at: SPACE, inDays: 2 },
        { at: SPACE, inDays: 3, slot: [600, 660] },
      ],
    });
    /** The selector of each opened page, with the first parts of its addresses: some pages share a selector. */
    const opened = new Map<string, Set<string>>();
    await page.exposeFunction('tellOpened', (name: string, area: string) => {
      opened.set(name, (opened.get(name) ?? new Set()).add(area));
    });
    // Must be registered before the start step, because init scripts run only in documents loaded
    // later. Playwright sends the function as text, so it cannot use variables of this module.
    await page.addInitScript(tellOfPages);
    await (visitor === 'member' ? startAsMember(page, member) : startAsGuest(page));
    // Closes the sign-in that a guest gets instead of a page for members.
    const skip = page.locator('ion-modal').getByRole('button', { name: 'Skip' });
    for (const address of addresses(member.bookingIds)) {
      const { pathname, searchParams } = new URL(address, 'http://localhost');
      // The wait starts before the push, so that a page which leaves its address at once is still
      // noticed. Only the path is compared, not the query.
      const arrival = page.waitForURL((url) => url.pathname === pathname);
      await openByPush(page, pathname, Object.fromEntries(searchParams));
      // A guest either reaches the address or gets the sign-in. The race also absorbs a later
      // timeout of the losing wait.
      await (visitor === 'member' ? arrival : Promise.race([arrival, skip.waitFor()]));
      await expect.poll(() => page.evaluate(hasContent), address).toBe(true);
      if (process.env['LOOK_AS']) await look(pathname.slice(1).replaceAll('/', ' '));
      // The click may fail, because the sign-in also closes together with a page that closes automatically.
      if (await skip.isVisible()) await skip.click({ timeout: 3000 }).catch(() => undefined);
    }
    if (visitor === 'member') {
      const pages = pagesOfRouteTables();
      const countOf = (name: string) => pages.filter((other) => other === name).length;
      // Page files that share a selector need as many different first address parts. If two files
      // share one and it was opened only below /tavlo, 1 < 2 reports it as missing.
      const missing = pages.filter((name) => (opened.get(name)?.size ?? 0) < countOf(name));
      expect(missing, 'have an address in the list above').toEqual([]);
    }
  });
}

/** Runs in the browser and reports every page that opens, even if it closes again at once. */
function tellOfPages(): void {
  const { tellOpened } = window as unknown as { tellOpened: (name: string, area?: string) => void };
  // Watches the whole document, since no outlet exists yet when this runs. The records keep added
  // nodes even if they have been removed again before the callback.
  new MutationObserver((changes) => {
    for (const { target, addedNodes } of changes) {
      if ((target as Element).localName !== 'ion-router-outlet') continue;
      for (const { localName } of addedNodes as unknown as Iterable<Element>) {
        tellOpened(localName, location.pathname.split('/')[1]);
      }
    }
  }).observe(document, { childList: true, subtree: true });
}

/** Whether the page shows more than its title, and the previous page is hidden. An open modal counts, too. */
function hasContent(): boolean {
  if (document.querySelector('ion-modal:not(.overlay-hidden)')) return true;
  // Takes direct children only, so pages inside a nested outlet are not counted here.
  const pages = document.querySelector('ion-router-outlet')?.querySelectorAll(':scope > .ion-page');
  const shown = [...(pages ?? [])].filter((one) => !one.matches('.ion-page-hidden'));
  const [page] = shown as HTMLElement[];
  // During a transition two pages can be unhidden. The result is then false, and the caller polls
  // again.
  if (!page?.querySelector('h1') || shown.length > 1) return false;
  const contents = [...page.querySelectorAll<HTMLElement>('ion-content')];
  // offsetParent is null inside a hidden subtree, so this picks the last displayed content, or the
  // whole page if there is none.
  const content = contents.findLast((one) => one.offsetParent) ?? page;
  const title = content.querySelector('h1')?.innerText ?? '';
  // With the title "Feed", the text "Feed" leaves nothing and fails, while "Feed No posts" leaves
  // "No posts" and passes.
  const hasText = content.innerText.replace(title, '').trim() !== '';
  // innerText leaves out form fields and frames, so a page made only of these needs its own check.
  return hasText || !!content.querySelector('input, textarea, iframe.shown');
}

function pagesOfRouteTables(): string[] {
  // The glob is relative to the working directory, and import paths are relative to their table:
  // './feed/feed.page' in src/app/tavlo becomes src/app/tavlo/feed/feed.page.ts.
  const files = globSync('src/app/**/*.routes.ts').flatMap((table) =>
    [...readFileSync(table, 'utf8').matchAll(/import\('(.*\.page)'\)/g)].map(([, page = '']) =>
      join(dirname(table), `${page}.ts`),
    ),
  );
  // Duplicates are removed by file, before the selectors are read, so selectors shared by several
  // files stay repeated for countOf. A file without a matching selector yields its path, which no
  // opened element can match, and so is reported as missing.
  return [...new Set(files)].map(
    (file) => /selector: '(.*)'/.exec(readFileSync(file, 'utf8'))?.[1] ?? file,
  );
}
