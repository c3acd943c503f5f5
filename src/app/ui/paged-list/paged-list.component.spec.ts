import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';

import { type ListPage, PagedList } from '../../core/api/paged-list';
import { PagedListComponent } from './paged-list.component';

/** Replaces `IntersectionObserver`, so that the tests can say when the end of the list is visible. */
class PlayedObserver {
  static observing: PlayedObserver[] = [];
  constructor(readonly tell: (entries: { isIntersecting: boolean }[]) => void) {}
  observe(): void {
    PlayedObserver.observing.push(this);
  }
  disconnect(): void {
    PlayedObserver.observing = PlayedObserver.observing.filter((observer) => observer !== this);
  }
}

describe('a list that loads page by page', () => {
  let calls: { pageNo: number; reply: Subject<ListPage<string>> }[];

  @Component({
    selector: 'app-host',
    changeDetection: ChangeDetectionStrategy.OnPush,
    imports: [PagedListComponent],
    template: `
      <app-paged-list [list]="list" [emptyState]="{ heading: 'No tickets' }">
        <ng-template #skeleton><i class="skeleton"></i></ng-template>
        @for (item of list.items(); track item) {
          <b>{{ item }}</b>
        }
      </app-paged-list>
    `,
  })
  class HostComponent {
    readonly list = new PagedList<string>((pageNo) => {
      const reply = new Subject<ListPage<string>>();
      calls.push({ pageNo, reply });
      return reply;
    });
  }

  beforeEach(() => {
    calls = [];
    PlayedObserver.observing = [];
    vi.stubGlobal('IntersectionObserver', PlayedObserver);
  });

  afterEach(() => {
    vi.unstubAllGlobals();
  });

  async function open() {
    const fixture = TestBed.createComponent(HostComponent);
    const element = fixture.nativeElement as HTMLElement;
    fixture.componentInstance.list.load();
    await fixture.whenStable();
    return {
      count: (selector: string) => element.querySelectorAll(selector).length,
      text: () => element.textContent,
      answer: async (items: string[], next: boolean) => {
        calls.at(-1)?.reply.next({ items, next });
        await fixture.whenStable();
      },
      fail: async () => {
        calls.at(-1)?.reply.error({ status: 0 });
        await fixture.whenStable();
      },
      reachEnd: async () => {
        PlayedObserver.observing[0]?.tell([{ isIntersecting: true }]);
        await fixture.whenStable();
      },
      retry: async () => {
        element.querySelector('button')?.click();
        await fixture.whenStable();
      },
    };
  }

  it('loads the next page each time the member reaches the end', async () => {
    const { answer, reachEnd, count } = await open();
    expect(count('.skeleton')).toBe(4);
    await answer(['a'], true);
    await reachEnd();
    expect([count('b'), count('.skeleton')]).toEqual([1, 1]);
    await answer(['b'], true);
    await reachEnd();
    await answer(['c'], false);
    expect(calls.map(({ pageNo }) => pageNo)).toEqual([1, 2, 3]);
    expect([count('b'), count('i')], 'nothing left to reach').toEqual([3, 0]);
  });

  it('shows a connection error, not "No tickets", when the connection is lost', async () => {
    const { answer, fail, retry, text } = await open();
    await fail();
    expect(text()).toContain('Connection Error');
    expect(text()).not.toContain('No tickets');
    await retry();
    await answer([], false);
    expect(text()).toContain('No tickets');
  });

  it('keeps the loaded entries when the next page does not load', async () => {
    const { answer, fail, reachEnd, retry, text, count } = await open();
    await answer(['a'], true);
    await reachEnd();
    await fail();
    expect(text()).toContain('wifi/4G');
    expect([count('b'), count('i')], 'nothing left to reach').toEqual([1, 0]);
    await retry();
    await answer(['b'], false);
    expect(count('b')).toBe(2);
  });
});
