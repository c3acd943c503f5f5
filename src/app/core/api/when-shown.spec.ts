import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import { describe, expect, it, vi } from 'vitest';

import { countEvents, type ReloadOptions, whenShown } from './when-shown';

describe('whenShown', () => {
  const slug = signal<string | undefined>(undefined);
  const booked = new Subject<void>();

  async function open(
    options: Omit<ReloadOptions, 'changes'> = {},
    choice: () => string | undefined = slug,
  ) {
    const load = vi.fn();
    @Component({
      selector: 'app-page',
      changeDetection: ChangeDetectionStrategy.OnPush,
      template: '',
    })
    class PageComponent {
      readonly isShown = whenShown(choice, load, { ...options, changes: countEvents(booked) });
    }
    const fixture = TestBed.createComponent(PageComponent);
    const page = fixture.nativeElement as HTMLElement;
    await fixture.whenStable();
    const tell = async (event: string) => {
      page.dispatchEvent(new CustomEvent(event));
      await fixture.whenStable();
    };
    return {
      load,
      settle: () => fixture.whenStable(),
      enter: () => tell('ionViewWillEnter'),
      leave: () => tell('ionViewWillLeave'),
    };
  }

  it('loads the page each time `getChoice` returns a new value', async () => {
    slug.set(undefined);
    const { load, settle, enter } = await open();
    await enter();
    expect(load).not.toHaveBeenCalled();
    slug.set('a');
    await settle();
    slug.set('b');
    await settle();
    expect(load.mock.calls).toEqual([['a'], ['b']]);
  });

  it('loads the page only once when the member comes back, even if the data has changed several times', async () => {
    slug.set('a');
    const { load, settle, enter, leave } = await open();
    await leave();
    slug.set('b');
    booked.next();
    await settle();
    booked.next();
    await settle();
    expect(load).toHaveBeenCalledTimes(1);
    await enter();
    expect(load.mock.calls).toEqual([['a'], ['b']]);
    await leave();
    await enter();
    expect(load).toHaveBeenCalledTimes(2);
  });

  it('reloads the page with `refresh`, not with `load`, if the value of `getChoice` has not changed', async () => {
    slug.set('a');
    const refresh = vi.fn();
    const reloadsOnReturn = vi.fn(() => true);
    const { load, settle, enter, leave } = await open({ refresh, reloadsOnReturn });
    await enter();
    expect(refresh).not.toHaveBeenCalled();
    await leave();
    await enter();
    expect(refresh).toHaveBeenCalledTimes(1);
    reloadsOnReturn.mockReturnValue(false);
    await leave();
    await enter();
    expect(refresh).toHaveBeenCalledTimes(1);
    booked.next();
    await settle();
    expect(refresh).toHaveBeenCalledTimes(2);
    expect(load).toHaveBeenCalledTimes(1);
  });

  it('loads the page again if `getChoice` returns a new day when the phone wakes up', async () => {
    const today = vi.fn(() => 'Monday');
    const { load, settle } = await open({}, today);
    today.mockReturnValue('Tuesday');
    document.dispatchEvent(new Event('visibilitychange'));
    await settle();
    expect(load.mock.calls).toEqual([['Monday'], ['Tuesday']]);
  });
});
