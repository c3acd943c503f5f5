import { UiSize } from '../core/constants/ui';

/** One measure for each size that a piece tells apart; `default` stands for all others. */
export type SizeTable<T> = Partial<Record<UiSize, T>> & { [UiSize.DEFAULT]: T };

export function bySize<T>(table: SizeTable<T>, size?: UiSize): T {
  return (size && table[size]) ?? table[UiSize.DEFAULT];
}
