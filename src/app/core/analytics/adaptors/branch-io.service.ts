import { registerPlugin } from '@capacitor/core';
import type { BranchDeepLinksPlugin } from 'capacitor-branch-deep-links';

import { logError, logInfo } from '../../errors/console';
import type { User } from '../../session/session.model';
import type { Adaptor, TrackedEvent } from '../dispatcher.model';

const BranchDeepLinks = registerPlugin<BranchDeepLinksPlugin>('BranchDeepLinks');

/** Branch finds out which advertisement or shared link brought a member to the app. */
export class BranchIoService implements Adaptor {
  async init(): Promise<void> {
    await BranchDeepLinks.addListener('init', ({ referringParams }) => {
      logInfo(referringParams);
      if (referringParams['+clicked_branch_link'] || referringParams['+is_first_session']) {
        logInfo(referringParams);
      }
    });
    await BranchDeepLinks.addListener('initError', (error) => {
      logError('error in branch init', error);
    });
  }

  trackEvent({ name, properties }: TrackedEvent): Promise<void> {
    return BranchDeepLinks.sendBranchEvent({ eventName: name, metaData: properties ?? {} });
  }

  identifyUser({ phone }: User): Promise<void> {
    return answered(
      BranchDeepLinks.setIdentity({ newIdentity: String(phone) }).then(
        (reply) => reply.referringParams,
      ),
    );
  }

  reset(): Promise<void> {
    return answered(BranchDeepLinks.logout());
  }
}

async function answered(call: Promise<unknown>): Promise<void> {
  try {
    logInfo('Response: ', JSON.stringify(await call));
  } catch (failure) {
    logError('Error: ', JSON.stringify(failure));
  }
}
