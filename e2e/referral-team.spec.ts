import { expect, test } from './journey';
import { startAsMember } from './steps';

const open = (path: string) => {
  const custom = [{ key: 'navigationData', value: JSON.stringify({ url: path }) }];
  window.dispatchEvent(new CustomEvent('pushTapped', { detail: { custom } }));
};

test('A member follows their invitations', async ({ page, look }) => {
  await startAsMember(page, { phone: '9845010001', otp: '0001' });
  await page.evaluate(open, '/account/referral');
  await expect(page.getByText('YOU GET')).toBeVisible();
  await look('programme');
  await page.getByRole('tab', { name: 'My Referrals' }).click();
  const friends = page.locator('app-referral-invitation-card');
  await expect(friends.first()).toBeVisible();
  await look('invitations');
  await page.getByRole('button', { name: 'Ongoing' }).click();
  await expect(friends).toHaveCount(7);
  await friends.first().getByRole('button').click();
  await expect(friends.first().getByText('First visit')).toBeVisible();
  await look('steps');
  await page.getByRole('tab', { name: 'Referral Program' }).click();
  await page.getByRole('button', { name: 'Referral FAQs' }).click();
  await expect(page.getByText('One day after your friend’s first visit.')).toBeVisible();
  await look('questions');
});

test('A member joins a team, looks around and leaves it again', async ({ page, sandbox, look }) => {
  await startAsMember(page, await sandbox.seed({ name: 'Tara Pinto' }));
  await page.evaluate(open, '/team-tavlo/activate/code');
  await page.getByLabel('Enter activation code').fill('fern2026');
  await page.getByRole('button', { name: 'Activate Team Tavlo Pass' }).click();
  await expect(page.getByText('This activation code is not valid')).toBeVisible();
  await page.getByRole('button', { name: 'Resend code' }).click();
  await look('resend');
  await page
    .getByRole('textbox', { name: 'Enter your company email' })
    .fill('maya.dutta@fernwood.example');
  await page.getByRole('button', { name: 'Resend', exact: true }).click();
  await expect(page.getByText(/Resend in \d+ secs/)).toBeVisible();
  await page.getByLabel('Enter activation code').fill('FERN2026');
  await look('code');
  await page.getByRole('button', { name: 'Activate Team Tavlo Pass' }).click();
  await page.getByRole('button', { name: 'Explore Workspaces' }).click();

  await page.evaluate(open, '/team-tavlo/leaderboard');
  await expect(page.getByText('(Self)')).toBeVisible();
  await look('leaderboard');
  await page.evaluate(open, '/account/wallet/corporate');
  await expect(page.getByText('Company: Fernwood Studios')).toBeVisible();
  await look('team account');
  await page.getByRole('button', { name: 'Leave team account' }).click();
  await page.getByRole('button', { name: 'Yes, Leave' }).click();
  await expect(page.getByText("Left Fernwood Studios's team tavlo")).toBeVisible();

  await page.evaluate(open, '/team-tavlo/refer-company');
  await expect(page.getByLabel('Enter name')).toBeFocused();
  await page.getByLabel('Enter name').fill('Maya Dutta');
  await page.getByLabel('Enter phone number').fill('9845020013');
  await page.getByLabel('Enter email').fill('maya@fernwood.example');
  await page.getByLabel('Enter company name').fill('Fernwood Studios');
  await look('company');
  await page.getByRole('button', { name: 'Submit Details' }).dblclick();
  await expect(page.getByText('Thank You', { exact: true })).toBeVisible();
});
