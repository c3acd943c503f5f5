import { UiSize } from '../core/constants/ui';

/** One value for each size that a component supports. All other sizes use the value of `default`. */
export type SizeTable<T> = Partial<Record<UiSize, T>> & { [UiSize.DEFAULT]: T };

export function bySize<T>(table: SizeTable<T>, size?: UiSize): T {
  return (size && table[size]) ?? table[UiSize.DEFAULT];
}
