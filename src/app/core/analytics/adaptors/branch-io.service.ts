import { registerPlugin } from '@capacitor/core';
import type { BranchDeepLinksPlugin } from 'capacitor-branch-deep-links';

import { logError, logInfo } from '../../errors/console';
import type { User } from '../../session/session.model';
import type { Adaptor, TrackedEvent } from '../dispatchers';

const BranchDeepLinks = registerPlugin<BranchDeepLinksPlugin>('BranchDeepLinks');

export class BranchIoService implements Adaptor {
  init(): void {
    void BranchDeepLinks.addListener('init', ({ referringParams }) => {
      logInfo(referringParams);
    });
    void BranchDeepLinks.addListener('initError', (error) => {
      logError('error in branch init', error);
    });
  }

  trackEvent({ name, properties }: TrackedEvent): void {
    void BranchDeepLinks.sendBranchEvent({ eventName: name, metaData: properties });
  }

  identifyUser({ phone }: User): void {
    answer(BranchDeepLinks.setIdentity({ newIdentity: phone }));
  }

  reset(): void {
    answer(BranchDeepLinks.logout());
  }
}

function answer(call: Promise<unknown>): void {
  call.then(
    (reply) => {
      logInfo('Response: ', JSON.stringify(reply));
    },
    (failure: unknown) => {
      logError('Error: ', JSON.stringify(failure));
    },
  );
}
