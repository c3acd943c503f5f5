import { expect, test } from './journey';
import { startAsMember } from './steps';

const SPACE = 'green-ink-airport-road-hebbal';

const open = (path: string) => {
  const custom = [{ key: 'navigationData', value: JSON.stringify({ url: path }) }];
  window.dispatchEvent(new CustomEvent('pushTapped', { detail: { custom } }));
};

test('A question about a booking ends in a ticket', async ({ page, sandbox, look }) => {
  const member = await sandbox.seed({ bookings: [{ at: SPACE, inDays: 2 }] });
  await startAsMember(page, member);
  await page.evaluate(open, '/account/help-support');
  await expect(page.getByText('How can we help you?')).toBeVisible();
  await look('help');
  await page.getByText('FAQs').click();
  await page.locator('app-faqs-list-page app-help-support-item-card').first().click();
  await page.locator('app-faq-details-page app-accordion button').first().click();
  await look('answers');
  await page.getByRole('button', { name: 'Back' }).last().click();
  await expect(page.locator('app-faq-details-page')).toHaveCount(0);
  await page.getByRole('button', { name: 'Back' }).last().click();
  await expect(page.locator('app-faqs-list-page')).toHaveCount(0);

  await page
    .locator('app-help-support-page')
    .getByRole('button', { name: /Green Ink/ })
    .click();
  const issues = page.getByRole('radio');
  await issues.first().click();
  await look('issues');
  await page.getByRole('button', { name: 'Continue' }).click();
  const contact = page.getByRole('button', { name: 'Contact Support' });
  const description = page.getByPlaceholder('This will help us resolve the query faster');
  await expect(contact.or(description)).toBeVisible();
  if (await contact.isVisible()) {
    await look('answer');
    await contact.click();
  }
  await description.fill('The door stays closed.');
  await look('own words');
  await page.getByRole('button', { name: 'Create a ticket' }).dblclick();
  await expect(page.getByText('The door stays closed.')).toBeVisible();
  await look('ticket');
  await page.getByRole('button', { name: 'Back to Home' }).click();
  await page.getByText('View details of open & closed tickets').click();
  await expect(page.getByText(/Ticket ID: #/)).toHaveCount(1);
  await look('tickets');
});

test('A company asks for an office of its own', async ({ page, sandbox, look }) => {
  await startAsMember(page, await sandbox.seed({ name: 'Asha Rao' }));
  await page.evaluate(open, '/office-solution/lead');
  await page.getByRole('checkbox', { name: /Fixed desks/ }).click();
  await look('needs');
  await page.getByRole('button', { name: 'Continue' }).click();
  await expect(page.getByLabel('Name', { exact: true })).toHaveValue('Asha Rao');
  await look('contact');
  await page.getByRole('button', { name: 'Done' }).click();
  await expect(page.getByText('Thanks for your inputs!')).toBeVisible();
});

test('A web page inside the app says when it is there', async ({ page, sandbox, look }) => {
  await startAsMember(page, await sandbox.seed({}));
  await page.evaluate(open, '/static-page?url=javascript:alert(1)');
  await expect(page.getByRole('button', { name: 'Go to Feed' })).toBeVisible();
  await expect(page.locator('iframe')).toHaveCount(0);
  await look('refused');
});
