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
  /** Milliseconds for which the text must rest before it counts. */
  debounce: number;
  /** A text is searched for when it is longer than this. */
  minLengthForSearch: number;
  getDataAsObservable: (text: string) => Observable<Result>;
  autoFocus: boolean;
  showClearButton: 'focus' | 'never';
  theme: TypeaheadTheme;
}

/** The keyboard stays away when the field takes the focus while its page still moves in. */
const FOCUS_DELAY = 150;

/** A search field with what stands under it; where the answers come from is the screen's business. */
@Component({
  selector: 'app-typeahead',
  // Screens change their record in place, such as the city in the placeholder.
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [IconComponent, NgTemplateOutlet],
  templateUrl: './typeahead.component.html',
  styleUrls: ['./search-field.css', './typeahead.component.css'],
})
export class TypeaheadComponent<Result> implements OnInit {
  readonly config = input.required<TypeaheadConfig<Result>>();
  /** While the text is short. */
  readonly defaultTemplate = input<TemplateRef<unknown>>();
  readonly loadingTemplate = input<TemplateRef<unknown>>();
  readonly listTemplate = input<TemplateRef<{ list: Result }>>();
  readonly noResultTemplate = input<TemplateRef<{ searchString: string }>>();
  /** Between the field and all others. */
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
        // A modal that still opens takes the focus itself in the end.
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

  /** Asks again for the same text, when the answers come from elsewhere now. */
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
            // The member may have shortened or cleared the text meanwhile.
            if (text === this.searchString()) {
              this.resultData.set(data);
              this.searchSubmitCallback.emit({ searchString: text, data });
            }
          },
          error: () => {
            endLoading();
            // An empty list would still say that nothing was found for the text before.
            if (!this.count()) {
              this.resultData.set(undefined);
            }
          },
          complete: endLoading,
        }),
        // The source has told the member; the results of before stay.
        catchError(() => EMPTY),
      );
  }
}
