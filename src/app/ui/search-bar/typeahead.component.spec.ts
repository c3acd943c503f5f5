import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';

import { TypeaheadTheme } from '../../core/errors/api-error.model';
import { TypeaheadComponent, type TypeaheadConfig } from './typeahead.component';

describe('the search field', () => {
  beforeEach(() => vi.useFakeTimers());
  afterEach(() => vi.useRealTimers());

  function open() {
    const asked: { text: string; answer: Subject<string[]> }[] = [];
    const config: TypeaheadConfig<string[]> = {
      placeholder: 'Search',
      debounce: 750,
      minLengthForSearch: 1,
      autoFocus: false,
      showClearButton: 'focus',
      theme: TypeaheadTheme.DEFAULT,
      getDataAsObservable: (text) => {
        const answer = new Subject<string[]>();
        asked.push({ text, answer });
        return answer;
      },
    };
    const fixture = TestBed.createComponent(TypeaheadComponent<string[]>);
    fixture.componentRef.setInput('config', config);
    fixture.detectChanges();
    const found: unknown[] = [];
    const tooShort: string[] = [];
    fixture.componentInstance.searchSubmitCallback.subscribe((result) => found.push(result));
    fixture.componentInstance.searchQueryBelowThreshold.subscribe((text) => tooShort.push(text));
    const element = fixture.nativeElement as HTMLElement;
    const type = (text: string, rest = 750) => {
      const field = element.querySelector('input')!;
      field.value = text;
      field.dispatchEvent(new Event('input'));
      vi.advanceTimersByTime(rest);
    };
    return { asked, found, tooShort, type, element, fixture };
  }

  it('searches only when the member stops typing', () => {
    const { asked, tooShort, type } = open();
    type('h');
    type('ha', 700);
    // A keyboard adds a blank to a word that it completes.
    type('hal ');
    expect(tooShort).toEqual(['h']);
    expect(asked.map(({ text }) => text)).toEqual(['hal']);
  });

  it('ignores the results for a text that the member has changed or cleared', () => {
    const { asked, found, type, element } = open();
    type('ha');
    type('hall');
    asked[1]!.answer.next(['Hall 1']);
    asked[0]!.answer.next(['Harbour']);
    expect(found).toEqual([{ searchString: 'hall', data: ['Hall 1'] }]);

    type('halls');
    element.querySelector('button')!.click();
    asked[2]!.answer.next(['Hall 2']);
    expect(found).toHaveLength(1);
  });

  it('searches for a new text after the last search has failed', () => {
    const { asked, found, type, fixture, element } = open();
    type('ha');
    asked[0]!.answer.error(new Error('offline'));
    fixture.detectChanges();
    element.querySelector<HTMLElement>('.failure button')!.click();
    asked[1]!.answer.error(new Error('offline'));
    type('hall');
    asked[2]!.answer.next([]);
    expect(found).toEqual([{ searchString: 'hall', data: [] }]);
  });
});
