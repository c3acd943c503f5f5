import { Injectable } from '@angular/core';
import { Capacitor, registerPlugin } from '@capacitor/core';
import { type Observable, Subject } from 'rxjs';

import { logError } from '../errors/console';

/** Our own plug-in in the Android project. It can read only messages that are meant for this app. */
interface SmsReaderPlugin {
  /** Resolves without a message if a newer call replaces this one. */
  read(): Promise<{ message?: string }>;
}

const SmsReader = registerPlugin<SmsReaderPlugin>('SmsReader');

@Injectable({ providedIn: 'root' })
export class SmsService {
  private readonly messages = new Subject<string>();

  startSMSWatch(): void {
    // Only the Android app has this plug-in.
    if (Capacitor.isPluginAvailable('SmsReader')) {
      SmsReader.read()
        .then(({ message = '' }) => {
          this.setSms(message);
        })
        .catch((reason: unknown) => {
          logError('error in start watching sms :: ', reason);
        });
    }
  }

  setSms(message: string): void {
    this.messages.next(message);
  }

  getSms(): Observable<string> {
    return this.messages.asObservable();
  }
}
