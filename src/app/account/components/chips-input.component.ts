import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  type ElementRef,
  forwardRef,
  input,
  signal,
  viewChild,
} from '@angular/core';
import { type ControlValueAccessor, NG_VALUE_ACCESSOR } from '@angular/forms';

import { CommonIconsUrls } from '../../core/constants/common-icons';
import { IconComponent } from '../../ui/icon/icon.component';
import { matchesOf } from './suggestion-matches';

/** A field for several short texts: the member types one and presses Enter, or picks a suggestion. */
@Component({
  selector: 'app-chips-input',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent],
  providers: [
    { provide: NG_VALUE_ACCESSOR, useExisting: forwardRef(() => ChipsInputComponent), multi: true },
  ],
  templateUrl: './chips-input.component.html',
  styleUrl: './chips-input.component.css',
})
export class ChipsInputComponent implements ControlValueAccessor {
  readonly label = input.required<string>();
  readonly placeholder = input.required<string>();
  readonly suggestions = input.required<readonly string[]>();

  protected readonly chips = signal<readonly string[]>([]);
  protected readonly typed = signal('');
  /** The chip that blinks, because the member tried to add it a second time. */
  protected readonly blinking = signal<string | null>(null);
  protected readonly matches = computed(() =>
    matchesOf(
      this.typed(),
      this.suggestions().filter((item) => !this.chips().includes(item)),
    ),
  );
  private readonly list = viewChild<ElementRef<HTMLElement>>('list');
  protected readonly cross = CommonIconsUrls.CLOSE_BUTTON;
  private onChange: (chips: readonly string[]) => void = () => undefined;
  protected onTouched: () => void = () => undefined;

  constructor() {
    // Scroll to the suggestions: they open below the field, where the keyboard or the footer may cover them.
    effect(() => {
      this.list()?.nativeElement.scrollIntoView({ block: 'nearest' });
    });
  }

  writeValue(chips: readonly string[] | null): void {
    // The form's value also contains the text that is still being typed. It is not a chip yet, so leave it out.
    this.chips.set((chips ?? []).filter((chip) => chip !== this.typed().trim()));
  }

  registerOnChange(report: (chips: readonly string[]) => void): void {
    this.onChange = report;
  }

  registerOnTouched(touch: () => void): void {
    this.onTouched = touch;
  }

  protected type(text: string): void {
    this.typed.set(text);
    this.tell();
  }

  protected add(text: string): void {
    const chip = text.trim();
    if (this.chips().includes(chip)) {
      this.blinking.set(chip);
    } else if (chip) {
      this.chips.update((chips) => [...chips, chip]);
      this.type('');
    }
  }

  protected remove(chip: string): void {
    this.chips.update((chips) => chips.filter((other) => other !== chip));
    this.tell();
  }

  /** Reports the chips and the typed text, because some members save without pressing Enter. */
  private tell(): void {
    const typed = this.typed().trim();
    this.onChange([...new Set([...this.chips(), ...(typed ? [typed] : [])])]);
  }
}
