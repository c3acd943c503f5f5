import { actionSheetController } from '@ionic/core/components';
import { defineCustomElement } from '@ionic/core/components/ion-action-sheet.js';

import type { GoogleProfile } from './google-profile.model';

/** Accounts for development. The last two have invalid names, which the member must correct in the sign-up form. */
const ACCOUNTS: GoogleProfile[] = [
  {
    displayName: 'Zoé Martin',
    email: 'zoe.martin@example.com',
    userId: '1001',
    accessToken: 'test-1001',
  },
  { displayName: 'Li', email: 'li@example.com', userId: '1002', accessToken: 'test-1002' },
  { displayName: 'रवि', email: 'ravi@example.com', userId: '1003', accessToken: 'test-1003' },
];

/** Shows test accounts in place of the phone's account picker. When closed, throws the same error as that picker. */
export async function pickTestAccount(): Promise<GoogleProfile> {
  defineCustomElement();
  const sheet = await actionSheetController.create({
    header: 'Choose a Google account',
    buttons: [
      ...ACCOUNTS.map((account) => ({
        text: `${account.displayName ?? ''} · ${account.email}`,
        data: account,
      })),
      { text: 'Cancel', role: 'cancel' },
    ],
  });
  // Show the list above the loading overlay, as a phone's picker would be.
  sheet.style.zIndex = '60000';
  const closed = sheet.onDidDismiss<GoogleProfile>();
  await sheet.present();
  const { data } = await closed;
  if (!data) {
    throw Object.assign(new Error('Closed'), { code: 'USER_CANCELLED' });
  }
  return data;
}
