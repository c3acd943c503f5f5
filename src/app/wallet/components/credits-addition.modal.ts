import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  type OnInit,
  output,
  type TemplateRef,
  viewChild,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';

import { CommonIconsUrls } from '../../core/constants/common-icons';
import { ButtonComponent } from '../../ui/button/button.component';
import { getFooterButtonConfig } from '../../ui/footer/footer-button-config';
import { FormsComponent } from '../../ui/form/form.component';
import { FormService } from '../../ui/form/form.service';
import { FormfieldsService } from '../../ui/form/formfields.service';
import { fillUntouched, keepTyped } from '../../ui/form/typed-fields';
import { IconComponent } from '../../ui/icon/icon.component';
import type { ModalClosing } from '../../ui/sheet/modal-closing';
import { SheetComponent } from '../../ui/sheet/sheet.component';

/** Asks for an amount of credits. The member confirms it with "Done". */
@Component({
  selector: 'app-credits-addition-modal',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ButtonComponent, FormsComponent, IconComponent, SheetComponent],
  template: `
    <ng-template #bolt><app-icon [src]="icons.BOLT_CIRCLE" aria-hidden="true" /></ng-template>
    <ng-template #unit>
      @if (typed()?.credit) {
        <span>credits</span>
      }
    </ng-template>
    <app-sheet #sheet heading="Credits To Add" (closed)="finish($event)">
      <app-forms [fields]="fields()" [form]="form" (enterClicked)="done.tap($event)" />
      <app-button
        #done
        sheetFooter
        [field]="doneButton"
        [form]="form"
        (btnClick)="handleCreditAddition()"
      />
    </app-sheet>
  `,
  styles: `
    /* Leave room for the error message below the field. */
    app-forms {
      display: block;
      padding-bottom: var(--app-space-6);
    }
    app-icon {
      flex: none;
      font-size: 1.25rem;
      color: var(--ion-color-primary);
    }
  `,
})
export class CreditsAdditionModalComponent implements OnInit {
  readonly addedCredits = input(0);
  /** The amount, or undefined when the member has closed the sheet without "Done". */
  readonly modalDismissEvent = output<number | undefined>();

  private readonly sheet = viewChild.required<SheetComponent>('sheet');
  private readonly bolt = viewChild<TemplateRef<unknown>>('bolt');
  private readonly unit = viewChild<TemplateRef<unknown>>('unit');
  protected readonly icons = CommonIconsUrls;
  private readonly field = {
    ...inject(FormfieldsService).getCreditFieldConfig(),
    autofocus: true,
  };
  protected readonly fields = computed(() => [
    { ...this.field, prefixTemplate: this.bolt(), suffixTemplate: this.unit() },
  ]);
  protected readonly form = inject(FormService).createFormGroup([this.field]);
  protected readonly typed = toSignal<{ credit?: string | number }>(this.form.valueChanges);
  protected readonly doneButton = getFooterButtonConfig({ label: 'Done' });

  constructor() {
    keepTyped(this.form, 'credits');
  }

  ngOnInit(): void {
    fillUntouched(this.form, { credit: this.addedCredits() || '' });
  }

  protected handleCreditAddition(): void {
    const { credit } = this.form.value as { credit: string | number };
    void this.sheet().close(Number(credit));
  }

  protected finish({ data }: ModalClosing): void {
    this.modalDismissEvent.emit(typeof data === 'number' ? data : undefined);
  }
}
