import { askEarly } from '../../core/api/early-calls';
import { SelectedLocationStorage, StorageKeys } from '../../core/constants/storage-keys';
import { openStore } from '../../core/device/open-store';
import { type Place, readPlaceAtStart } from '../../core/device/place-at-start';
import type { VersionedStorageItem } from '../../core/device/storage.service';
import { parseStored } from '../../core/device/stored-value';
import type { SelectedLocation } from '../../core/location/location.model';
import { sessionCheckUrl } from '../../core/session/session-check-url';
import { headStart } from '../../core/speed/head-start';
import { feedRequest, feedUrl } from '../../home/feed-request';

/** Milliseconds to wait for the phone's position. It is short, because the app waits until the calls are sent. */
const LONGEST_WAIT = 150;

/**
 * This script runs while the app is still loading. It can send the session check and the request for Home's first page
 * early. The app later takes over the answers that fit. Errors are ignored here, because the app then sends the calls
 * itself.
 */
headStart.callsSent = askFirstQuestions().catch(() => undefined);

async function askFirstQuestions(): Promise<void> {
  const store = await openStore();
  const read = async <T>(key: string) => parseStored<T>((await store.get(key)) ?? 'null');

  const token = await read<string>(StorageKeys.appAccessToken);
  if (!token) {
    return;
  }
  askEarly({ method: 'GET', url: sessionCheckUrl }, token);

  const { STORAGE_KEY, STORAGE_VERSION } = SelectedLocationStorage;
  const stored = await read<VersionedStorageItem<SelectedLocation>>(STORAGE_KEY);
  if (stored?.version === STORAGE_VERSION) {
    const askFeed = (place: Place) => {
      const body = feedRequest(stored.data, place, 1);
      askEarly({ method: 'POST', url: feedUrl, body }, token);
    };
    const place = readPlaceAtStart();
    const soon = new Promise<null>((resolve) => {
      setTimeout(resolve, LONGEST_WAIT, null);
    });
    askFeed(await Promise.race([place, soon]));
    void place.then((known) => {
      // If Home has already taken over `headStart.place`, it sends this request itself.
      if (headStart.place) {
        askFeed(known);
      }
    });
  }
}
