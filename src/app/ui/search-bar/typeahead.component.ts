import { NgTemplateOutlet } from '@angular/common';
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  ElementRef,
  inject,
  input,
  type OnInit,
  output,
  signal,
  type TemplateRef,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { catchError, debounce, EMPTY, type Observable, Subject, switchMap, tap, timer } from 'rxjs';

import { CommonIconsUrls } from '../../core/constants/common-icons';
import { TypeaheadTheme } from '../../core/errors/api-error.model';
import { IconComponent } from '../icon/icon.component';

export interface TypeaheadConfig<Result = unknown> {
  placeholder: string;
  /** How many milliseconds the member must stop typing before the search starts. */
  debounce: number;
  /** The search starts only if the text has more characters than this. */
  minLengthForSearch: number;
  getDataAsObservable: (text: string) => Observable<Result>;
  autoFocus: boolean;
  showClearButton: 'focus' | 'never';
  theme: TypeaheadTheme;
}

/** In milliseconds. If a field gets the focus while its page is still opening, a phone may show no keyboard. */
const FOCUS_DELAY = 150;

/** A search field with its results below it. The screen does the search, in `getDataAsObservable`. */
@Component({
  selector: 'app-typeahead',
  // Also shows a new placeholder if a screen changes `config` in place. No screen does this at present.
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [IconComponent, NgTemplateOutlet],
  templateUrl: './typeahead.component.html',
  styleUrls: ['./search-field.css', './typeahead.component.css'],
})
export class TypeaheadComponent<Result> implements OnInit {
  readonly config = input.required<TypeaheadConfig<Result>>();
  /** Shown while the text is too short for a search. */
  readonly defaultTemplate = input<TemplateRef<unknown>>();
  readonly loadingTemplate = input<TemplateRef<unknown>>();
  readonly listTemplate = input<TemplateRef<{ list: Result }>>();
  readonly noResultTemplate = input<TemplateRef<{ searchString: string }>>();
  /** Always shown, between the field and the other templates. */
  readonly inBetweenTemplate = input<TemplateRef<unknown>>();

  readonly loadingEvent = output<boolean>();
  readonly searchSubmitCallback = output<{ searchString: string; data: Result }>();
  readonly searchQueryBelowThreshold = output<string>();
  readonly focusCallback = output<FocusEvent>();

  protected readonly searchIcon = CommonIconsUrls.SEARCH_ICON_GREY;
  protected readonly clearIcon = CommonIconsUrls.CLOSE_BUTTON;
  protected readonly typed = new Subject<string>();
  protected readonly searchString = signal('');
  protected readonly isLoading = signal(false);
  protected readonly resultData = signal<Result | undefined>(undefined);
  protected readonly count = computed(() => {
    const data = this.resultData();
    return Array.isArray(data) ? data.length : 0;
  });
  protected isLight = false;

  private readonly field = viewChild.required<ElementRef<HTMLInputElement>>('field');
  private readonly searches = new Subject<string>();

  constructor() {
    this.typed
      .pipe(
        debounce(() => timer(this.config().debounce)),
        takeUntilDestroyed(),
      )
      .subscribe((text) => {
        this.report(text);
      });
    this.searches
      .pipe(
        switchMap((text) => this.answerTo(text)),
        takeUntilDestroyed(),
      )
      .subscribe();

    const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    const destroyRef = inject(DestroyRef);
    afterNextRender(() => {
      if (!this.config().autoFocus) {
        return;
      }
      const focus = () => {
        this.field().nativeElement.focus();
      };
      const waiting = setTimeout(() => {
        focus();
        // A modal takes the focus when it has opened: give it back to the field.
        element.closest('ion-modal')?.addEventListener('didPresent', focus, { once: true });
      }, FOCUS_DELAY);
      destroyRef.onDestroy(() => {
        clearTimeout(waiting);
      });
    });
  }

  ngOnInit(): void {
    this.isLight = this.config().theme === TypeaheadTheme.LIGHT;
  }

  /** Searches for the same text again, for example after the member has chosen another city. */
  searchAgain(): void {
    if (this.isLongEnough()) {
      this.report(this.searchString());
    }
  }

  protected isLongEnough(): boolean {
    return this.searchString().length > this.config().minLengthForSearch;
  }

  protected clear(): void {
    this.field().nativeElement.value = '';
    this.searchString.set('');
    this.resultData.set(undefined);
    this.typed.next('');
  }

  private report(text: string): void {
    this.searchString.set(text);
    if (this.isLongEnough()) {
      this.isLoading.set(true);
      this.loadingEvent.emit(true);
      this.searches.next(text);
    } else {
      this.searchQueryBelowThreshold.emit(text);
    }
  }

  private answerTo(text: string): Observable<unknown> {
    const endLoading = () => {
      this.isLoading.set(false);
    };
    return this.config()
      .getDataAsObservable(text)
      .pipe(
        tap({
          next: (data) => {
            endLoading();
            // Ignore the result if the member has shortened or cleared the text during the search.
            if (text === this.searchString()) {
              this.resultData.set(data);
              this.searchSubmitCallback.emit({ searchString: text, data });
            }
          },
          error: () => {
            endLoading();
            // Remove an empty result of an earlier search: it would say that nothing was found for this text.
            if (!this.count()) {
              this.resultData.set(undefined);
            }
          },
          complete: endLoading,
        }),
        // Without `catchError`, the member could not search again after an error.
        catchError(() => EMPTY),
      );
  }
}
