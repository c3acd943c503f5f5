import { Pipe, type PipeTransform } from '@angular/core';
import { catchError, isObservable, map, type Observable, of, startWith } from 'rxjs';

export interface LoadingSnapshot<T> {
  loading: boolean;
  value?: T;
  error?: unknown;
}

/** Turns an observable into the states loading, loaded and failed. Other values pass unchanged. */
@Pipe({ name: 'withLoading' })
export class WithLoadingPipe implements PipeTransform {
  transform<T>(source: Observable<T>): Observable<LoadingSnapshot<T>>;
  transform<T>(source: T): T;
  transform(source: unknown): unknown {
    if (!isObservable(source)) {
      return source;
    }
    return source.pipe(
      map((value): LoadingSnapshot<unknown> => ({ loading: false, value })),
      startWith({ loading: true }),
      catchError((error: unknown) => of({ loading: false, error })),
    );
  }
}
