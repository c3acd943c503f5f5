import { inject, Injectable } from '@angular/core';
import { type Observable, ReplaySubject, type Subscription } from 'rxjs';

import { SmsService } from './sms.service';

/** Finds the one-time password in an SMS. */
@Injectable({ providedIn: 'root' })
export class OtpService {
  private readonly sms = inject(SmsService);
  private readonly codes = new ReplaySubject<string>(1);
  private listening?: Subscription;

  startWatchingForOtp(): void {
    if (!this.listening || this.listening.closed) {
      this.listening = this.sms.getSms().subscribe((message) => {
        const [code] = /[0-9]{4,}/.exec(message) ?? [];
        if (code) {
          this.setOtp(code);
        }
      });
    }
    this.sms.startSMSWatch();
  }

  /** Late subscribers get the last code, too. */
  getOtp(): Observable<string> {
    return this.codes.asObservable();
  }

  setOtp(code: string): void {
    this.codes.next(code);
  }

  cleanOtp(): void {
    this.codes.next('');
    this.listening?.unsubscribe();
  }
}
