import { askEarly } from '../../core/api/early-calls';
import { headStart } from '../../core/common/head-start';
import { SelectedLocationStorage, StorageKeys } from '../../core/constants/storage-keys';
import { openStore } from '../../core/device/open-store';
import { type Place, readPlaceAtStart } from '../../core/device/place-at-start';
import type { VersionedStorageItem } from '../../core/device/storage.service';
import { parseStored } from '../../core/device/stored-value';
import type { SelectedLocation } from '../../core/location/location.model';
import { sessionCheckUrl } from '../../core/session/session-check-url';
import { feedRequest, feedUrl } from '../../home/feed-request';

/** Milliseconds. The app waits until these calls are sent, so a slow position must not hold them up. */
const LONGEST_WAIT = 150;

/**
 * A script of its own, which runs while the phone still reads the app. The session check and Home's first
 * page travel meanwhile. Nothing hangs on them: the app asks the same questions itself, and finds the
 * answers when they fit. A phone that cannot read its store is start-up's to explain.
 */
headStart.isGiven = askFirstQuestions().catch(() => undefined);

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
      // Otherwise Home waits for the place already, and asks for the feed itself.
      if (headStart.place) {
        askFeed(known);
      }
    });
  }
}
