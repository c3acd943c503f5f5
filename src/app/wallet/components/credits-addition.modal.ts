import {
  ChangeDetectionStrategy,
  Component,
  inject,
  input,
  type OnInit,
  output,
  viewChild,
} from '@angular/core';

import { ButtonComponent } from '../../ui/button/button.component';
import { getFooterButtonConfig } from '../../ui/footer/footer-button-config';
import { FormsComponent } from '../../ui/form/form.component';
import { FormService } from '../../ui/form/form.service';
import { FormfieldsService } from '../../ui/form/formfields.service';
import type { ModalClosing } from '../../ui/sheet/modal-closing';
import { SheetComponent } from '../../ui/sheet/sheet.component';

/** Asks for an amount of credits; closing it otherwise than by "Done" changes nothing. */
@Component({
  selector: 'app-credits-addition-modal',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ButtonComponent, FormsComponent, SheetComponent],
  template: `
    <app-sheet #sheet heading="Credits To Add" (closed)="finish($event)">
      <app-forms [fields]="fields" [form]="form" (enterClicked)="done.tap($event)" />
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
    /* Room for what is wrong with the amount. */
    app-forms {
      display: block;
      padding-bottom: var(--app-space-6);
    }
  `,
})
export class CreditsAdditionModalComponent implements OnInit {
  readonly addedCredits = input(0);
  /** The amount, or nothing. */
  readonly modalDismissEvent = output<number | undefined>();

  private readonly sheet = viewChild.required<SheetComponent>('sheet');
  protected readonly fields = [inject(FormfieldsService).getCreditFieldConfig()];
  protected readonly form = inject(FormService).createFormGroup(this.fields);
  protected readonly doneButton = getFooterButtonConfig({ label: 'Done' });

  ngOnInit(): void {
    this.form.patchValue({ credit: this.addedCredits() || '' });
  }

  protected handleCreditAddition(): void {
    const { credit } = this.form.value as { credit: string | number };
    void this.sheet().close(Number(credit));
  }

  protected finish({ data }: ModalClosing): void {
    this.modalDismissEvent.emit(typeof data === 'number' ? data : undefined);
  }
}
