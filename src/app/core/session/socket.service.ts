import { inject, Injectable } from '@angular/core';
import {
  EMPTY,
  first,
  firstValueFrom,
  from,
  Observable,
  share,
  Subject,
  Subscription,
  switchMap,
  timer,
} from 'rxjs';

import { environment } from '../../../settings/environment';
import { AuthTokenService } from '../api/auth-token.service';
import { isGoodReply } from '../api/reply';
import { AppEnvironment } from '../constants/app-environment';
import { FirstScreenService } from '../speed/first-screen.service';
import { removeNulls } from '../common/records';
import { logError } from '../errors/console';
import { UserService } from './user.service';

/** An item of the home feed with the member's reservation cards. Only the home area knows the type of `data`. */
export interface ReservationCarousel {
  type: string;
  data?: unknown;
}

/** What the server pushes after a new booking. It pushes nothing after a cancellation. */
interface ReservationCarouselMessage {
  success: boolean;
  data: ReservationCarousel;
}

/** In milliseconds. */
const LONGEST_PAUSE = 60_000;

/** In milliseconds. A phone that wakes up usually opens the channel again within this time. */
const LONGEST_WAKE_UP = 30_000;

/** The channel on which the server pushes new reservation cards to a signed-in member. */
@Injectable({ providedIn: 'root' })
export class SocketService {
  private readonly users = inject(UserService);
  private readonly tokens = inject(AuthTokenService);
  private readonly firstScreen = inject(FirstScreenService);
  private readonly cards = new Subject<ReservationCarousel>();
  readonly reservationCards = this.cards.asObservable();
  private readonly connectedAgain = new Subject<void>();
  /**
   * Emits after the channel works again. Cards that the server pushed while it was broken are lost. After a restart of
   * the server, all open apps connect again at the same moment. Each then waits for a random time, because pages load
   * their data again when this emits. Phones that were offline or asleep come back one by one, so they do not wait.
   */
  readonly reconnected = this.connectedAgain.pipe(
    switchMap(() => {
      const wasAsleep = Date.now() - this.shownAt < LONGEST_WAKE_UP;
      return timer(this.wasOffline || wasAsleep ? 0 : Math.random() * LONGEST_PAUSE);
    }),
    share(),
  );
  private channel = Subscription.EMPTY;
  /** Whether the connection has failed and is not back yet. No cards arrive then. */
  isBroken = false;
  private wasBroken = false;
  /** Whether the phone itself was offline while the channel was broken. */
  private wasOffline = false;
  /** When the app was last shown or hidden. */
  private shownAt = 0;

  constructor() {
    document.addEventListener('visibilitychange', () => {
      this.shownAt = Date.now();
    });
  }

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
          return from(this.firstScreen.shown).pipe(switchMap(() => this.connect(_id)));
        }),
      )
      .subscribe();
  }

  /** If true, the app may have missed reservation cards. */
  wasBrokenSinceLastCheck(): boolean {
    const { wasBroken } = this;
    this.wasBroken = this.isBroken;
    return wasBroken;
  }

  disconnectSocket(): void {
    this.channel.unsubscribe();
    this.isBroken = false;
    this.wasBroken = false;
  }

  /** Opens the channel, and closes it when the subscription ends. */
  private connect(userId: string): Observable<never> {
    return from(import('socket.io-client')).pipe(
      switchMap(
        ({ io }) =>
          new Observable<never>(() => {
            const socket = io(environment.baseUrl, {
              // The server expects the member's id as the name of a parameter.
              query: { [userId]: '' },
              reconnectionDelay: 5000,
              reconnectionDelayMax: LONGEST_PAUSE,
              // Calls that the server never answers would use up the connections that the app needs for other calls.
              requestTimeout: LONGEST_PAUSE,
              // This is called for each new connection, so that the server gets the current token.
              auth: (tell) => {
                void firstValueFrom(this.tokens.getAuthToken()).then((token) => {
                  tell({ token });
                });
              },
            });
            socket.on('socket:reservationCarousal', (message: ReservationCarouselMessage) => {
              removeNulls({ message });
              if (isGoodReply(message)) {
                this.cards.next(message.data);
              }
            });
            const markAsBroken = () => {
              this.wasOffline = !navigator.onLine || (this.isBroken && this.wasOffline);
              this.isBroken = true;
              this.wasBroken = true;
            };
            socket.on('connect_error', markAsBroken);
            socket.on('disconnect', markAsBroken);
            socket.on('connect', () => {
              if (this.isBroken) {
                this.isBroken = false;
                this.connectedAgain.next();
              }
            });
            return () => {
              socket.disconnect();
            };
          }),
      ),
    );
  }
}
