import { StorageKeys } from '../../core/constants/storage-keys';
import type { StorageService } from '../../core/device/storage.service';
import { showGuideOnce } from './guide-once';

describe('a guide that is shown only once', () => {
  const guideText = {
    closedFlag: StorageKeys.visitOtpGuideClosed,
    title: 'New',
    description: 'Look here',
  };
  const styles = Object.assign(document.createElement('link'), { href: 'guide.css' });
  const code = document.createElement('p');
  let tellVisibility: (entries: { isIntersecting: boolean }[]) => void;
  code.getClientRects = () => [{}] as unknown as DOMRectList;

  const guide = () => document.querySelector('.driver-popover');

  function emptyStorage() {
    const kept = new Map<string, unknown>();
    const storage = {
      getItemAsPromise: (key: string) => Promise.resolve(kept.get(key) ?? null),
      setItem: (key: string, value: unknown) => Promise.resolve(kept.set(key, value)),
    } as unknown as StorageService;
    return { kept, storage };
  }

  beforeEach(() => {
    vi.stubGlobal(
      'IntersectionObserver',
      class {
        observe = vi.fn();
        disconnect = vi.fn();
        constructor(tell: typeof tellVisibility) {
          tellVisibility = tell;
        }
      },
    );
    document.head.append(styles);
    document.body.append(code);
  });

  afterEach(() => {
    styles.remove();
    code.remove();
    vi.unstubAllGlobals();
  });

  it.each([
    [
      'a tap on "OK"',
      () => document.querySelector<HTMLElement>('.driver-popover-next-btn')?.click(),
    ],
    ['the Escape key', () => dispatchEvent(new KeyboardEvent('keyup', { key: 'Escape' }))],
    [
      'the Back button of the phone',
      () => {
        // Other code may listen to this event, too. The guide registers last, so `own` is its handler.
        let own: (() => void) | undefined;
        const register = (_: number, handler: () => void) => {
          own = handler;
        };
        document.dispatchEvent(new CustomEvent('ionBackButton', { detail: { register } }));
        own?.();
      },
    ],
    [
      'scrolling until its subject is out of sight',
      () => {
        tellVisibility([{ isIntersecting: true }]);
        tellVisibility([{ isIntersecting: false }]);
      },
    ],
    ['the opening of a sheet', () => document.body.dispatchEvent(new Event('ionModalWillPresent'))],
    ['a change to another page', () => code.dispatchEvent(new Event('ionViewWillLeave'))],
    [
      'a page change that had begun before the guide appeared',
      () => code.dispatchEvent(new Event('ionViewDidLeave')),
    ],
  ])('does not appear again after it was closed by %s', async (_, close) => {
    const { kept, storage } = emptyStorage();

    await showGuideOnce(code, storage, guideText);
    expect(guide()).not.toBeNull();
    styles.dispatchEvent(new Event('ionViewWillLeave'));
    expect(kept.size, 'closed by what leaves beside it').toBe(0);
    close();
    expect([...kept.values()]).toEqual([true]);

    await showGuideOnce(code, storage, guideText);
    expect(guide()).toBeNull();
  });

  it('keeps its subject on the screen when the phone is turned, because the guide would close otherwise', async () => {
    await showGuideOnce(code, emptyStorage().storage, guideText);
    const scroll = vi.fn();
    code.scrollIntoView = scroll;
    dispatchEvent(new Event('resize'));
    expect(scroll).toHaveBeenCalled();
    document.querySelector<HTMLElement>('.driver-popover-next-btn')?.click();
  });
});
