import { inject, Injectable } from '@angular/core';
import { EMPTY, first, from, Observable, Subject, Subscription, switchMap } from 'rxjs';

import { environment } from '../../../settings/environment';
import { AppEnvironment } from '../constants/app-environment';
import { FirstScreenService } from '../common/first-screen.service';
import { logError } from '../errors/console';
import { UserService } from './user.service';

/** A home-feed item that holds the member's reservation cards; the home area knows its inside. */
export interface ReservationCarousel {
  type: string;
  data?: unknown;
}

/** What the server pushes when the member's reservations have changed. */
interface ReservationCarouselMessage {
  success: boolean;
  data: ReservationCarousel;
}

/** The channel on which the server pushes new reservation cards to a signed-in member. */
@Injectable({ providedIn: 'root' })
export class SocketService {
  private readonly users = inject(UserService);
  private readonly firstScreen = inject(FirstScreenService);
  private readonly cards = new Subject<ReservationCarousel>();
  /** Reservation cards as the server pushes them. */
  readonly reservationCards = this.cards.asObservable();
  /** The channel stands again after it broke off: cards pushed meanwhile are lost. */
  readonly reconnected = new Subject<void>();
  private channel = Subscription.EMPTY;
  private isBehind = false;

  initializeSocket(): void {
    this.disconnectSocket();
    if (environment.env === AppEnvironment.DEV) {
      return;
    }
    this.channel = this.users
      .getUser()
      .pipe(
        first((user) => user !== null),
        switchMap(({ _id }) => {
          if (!_id) {
            logError('userId not found, not initialising socket');
            return EMPTY;
          }
          return from(this.firstScreen.isShown).pipe(
            switchMap(() => reservationCards(_id, this.reconnected)),
          );
        }),
      )
      .subscribe((card) => {
        if (card) {
          this.cards.next(card);
        } else {
          this.isBehind = true;
        }
      });
  }

  /** Whether the channel has broken off since this was last asked: cards pushed meanwhile are lost. */
  hasBrokenOff(): boolean {
    const { isBehind } = this;
    this.isBehind = false;
    return isBehind;
  }

  disconnectSocket(): void {
    this.channel.unsubscribe();
  }
}

/** Connected for as long as somebody listens; nothing comes when the connection breaks off. */
function reservationCards(
  userId: string,
  reconnected: Subject<void>,
): Observable<ReservationCarousel | null> {
  return from(import('socket.io-client')).pipe(
    switchMap(
      ({ io }) =>
        new Observable<ReservationCarousel | null>((listener) => {
          // The server reads the member from the name of the parameter.
          const socket = io(environment.baseUrl, { query: { [userId]: '' } });
          socket.on('socket:reservationCarousal', (message: ReservationCarouselMessage) => {
            if (message.success) {
              listener.next(message.data);
            }
          });
          socket.on('disconnect', () => {
            listener.next(null);
            socket.once('connect', () => {
              reconnected.next();
            });
          });
          return () => {
            socket.disconnect();
          };
        }),
    ),
  );
}
