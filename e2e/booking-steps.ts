import { expect, type Page } from './journey';
import { expectHome, openByPush } from './steps';

/** Begins to book a desk at the first workspace on the page, and returns its name. Day 0 is its next bookable day. */
export async function pickDesk(page: Page, day = 0): Promise<string> {
  const card = page.getByRole('link').filter({ hasText: 'Book Desk' }).first();
  const name = await card.getByRole('heading').innerText();
  await card.getByRole('button', { name: 'Book Desk' }).click();
  await chooseDay(page, day);
  return name;
}

export async function chooseDay(page: Page, day: number): Promise<void> {
  await page.getByRole('button', { name: 'Select Date' }).click();
  await page
    .getByRole('button', { name: /\d\d \w{3}, /, disabled: false })
    .nth(day)
    .click();
  await page.getByRole('button', { name: 'Confirm' }).click();
}

export async function payWithCredits(page: Page, beforeTheEnd: () => Promise<void>): Promise<void> {
  await page.getByRole('button', { name: 'Continue' }).click();
  await page.getByRole('button', { name: 'Proceed' }).click();
  await beforeTheEnd();
  await page.getByRole('button', { name: 'Confirm Booking' }).click();
}

/** Confirms the same booking in a second browser tab, as a member could do on another phone. */
export async function confirmElsewhere(page: Page): Promise<void> {
  await expect(page.getByRole('button', { name: 'Confirm Booking' })).toBeVisible();
  const other = await page.context().newPage();
  await other.goto('/');
  await expectHome(other);
  await openByPush(other, new URL(page.url()).pathname);
  await other.getByRole('button', { name: 'Confirm Booking' }).click();
  await expect(other.getByRole('heading', { name: 'Booking Confirmed!' })).toBeVisible();
  await other.close();
}

export async function chooseRupees(page: Page, day = 0): Promise<void> {
  await pickDesk(page, day);
  await page.getByRole('button', { name: 'Continue' }).click();
  await page.getByRole('button', { name: 'Proceed' }).click();
  await page.getByRole('radio', { name: 'Pay with preferred payment method' }).click();
  await page.getByRole('button', { name: 'Pay for this Booking' }).click();
  await expect(page.getByRole('heading', { name: 'Order Summary' })).toBeVisible();
}

export async function payInSheet(page: Page): Promise<void> {
  await page.getByRole('button', { name: 'Proceed to pay' }).click();
  await page.getByRole('button', { name: 'Pay', exact: true }).click();
}

export function balance(page: Page) {
  return page.getByRole('button', { name: /^Balance/ }).last();
}

export async function amountIn(place: ReturnType<Page['getByText']>): Promise<number> {
  await expect(place).toContainText('₹');
  const [, amount = ''] = /₹([\d,.]+)/.exec(await place.innerText()) ?? [];
  return Number(amount.replaceAll(',', ''));
}
