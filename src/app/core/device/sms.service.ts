import { Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { type Observable, Subject } from 'rxjs';

import { logError } from '../errors/console';

/** What the phone's reader puts into the page: it hands over the one message meant for this app. */
interface SmsRetriever {
  startWatching(
    success: (result: { Message?: string } | string) => void,
    failure: (reason: unknown) => void,
  ): void;
}

@Injectable({ providedIn: 'root' })
export class SmsService {
  private readonly messages = new Subject<string>();

  startSMSWatch(): void {
    const reader = (window as { cordova?: { plugins?: { smsRetriever?: SmsRetriever } } }).cordova
      ?.plugins?.smsRetriever;
    // Only Android has a reader; everywhere else the member types the code.
    if (Capacitor.getPlatform() !== 'android' || !reader) {
      return;
    }
    reader.startWatching(
      (result) => {
        this.setSms(typeof result === 'string' ? result : (result.Message ?? ''));
      },
      (reason) => {
        logError('error in start watching sms :: ', reason);
      },
    );
  }

  setSms(message: string): void {
    this.messages.next(message);
  }

  getSms(): Observable<string> {
    return this.messages.asObservable();
  }
}
