import { pickDesk } from './booking-steps';
import { expect, type Page, test } from './journey';
import { startAsMember } from './steps';

const SPACE = 'green-ink-airport-road-hebbal';

async function openMembers(page: Page): Promise<void> {
  await pickDesk(page);
  await page.getByRole('button', { name: /Members/ }).click();
  await expect(page.getByText('You can add multiple members in this booking')).toBeVisible();
}

test('A member brings a guest who was never here before', async ({ page, sandbox, look }) => {
  const member = await sandbox.seed({ name: 'Asha Rao', credits: 100 });
  await startAsMember(page, member);
  await openMembers(page);
  await page.getByRole('button', { name: 'New Guest' }).click();
  await page.getByLabel('Enter Guest Name').fill('Tara Nair');
  await page.getByLabel('Enter Guest Email').fill('tara@example.com');
  await page.getByLabel('Enter Guest Mobile No.').fill('9845030002');
  await page.getByRole('button', { name: 'Save Guest' }).click();
  await expect(page.getByRole('checkbox', { name: /Tara Nair/ })).toBeChecked();
  await expect(page.getByText('2 member(s)')).toBeVisible();
  await look('own guests');
  await page.getByRole('button', { name: 'Confirm' }).dblclick();
  await expect(page.getByText('Members | 2')).toBeVisible();
  await look('both are in the booking');
});

test('A team member books for a colleague, beside a booking of their own', async ({
  page,
  sandbox,
  look,
}) => {
  const member = await sandbox.seed({
    name: 'Dev Khanna',
    activeAccounts: ['INDIVIDUAL', 'CORPORATE'],
    defaultAccount: 'CORPORATE',
    bookings: [{ at: SPACE, inDays: 3 }],
  });
  await startAsMember(page, member);
  await openMembers(page);
  await page.getByRole('button', { name: 'OK', exact: true }).click();
  await look('colleagues');
  const colleague = page.locator('app-colleague-row').nth(2);
  const name = await colleague.getByRole('checkbox').innerText();
  await colleague.getByRole('checkbox').click();
  await page.getByRole('tab', { name: 'External Guests' }).click();
  await expect(page.getByText('You have not added any guests.')).toBeVisible();
  await look('no guests yet');
  await page.getByRole('tab', { name: 'Colleagues' }).click();
  await page.getByPlaceholder('Search by name or email id').fill(name.split('\n')[0] ?? '');
  await expect(page.getByText('Showing 1 result(s)')).toBeVisible();
  await expect(colleague).toHaveCount(0);
  await expect(page.locator('app-colleague-row').getByRole('checkbox')).toBeChecked();
  await look('found');

  await page.getByRole('button', { name: 'View' }).click();
  await page.getByRole('checkbox', { name: /Dev Khanna/ }).click();
  await look('who is in');
  await page.getByRole('button', { name: 'Confirm' }).last().click();
  await expect(page.getByText('Booking for someone else ?')).toBeVisible();
  await page.getByRole('button', { name: 'Yes, exclude me' }).click();
  await expect(page.getByText('You’re not included in this booking')).toBeVisible();
});
