import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';

import type { MeetingRoomInventory } from '../../catalogue/workspace.model';
import { IconComponent } from '../../ui/icon/icon.component';

/** Shows the equipment of a room. What the room lacks is struck through. */
@Component({
  selector: 'app-equipment-chips',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent],
  template: `
    @for (equipment of equipments(); track $index) {
      <span [class.missing]="!equipment.available">
        <app-icon [src]="equipment.icon?.url" aria-hidden="true" />
        @if (!equipment.available) {
          <i class="only-said">No</i>
        }
        {{ equipment.title }}
      </span>
    }
    <ng-content />
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: var(--app-space-2);
    }
    span {
      display: inline-flex;
      align-items: center;
      gap: var(--app-space-1);
      padding: 5px var(--app-space-2);
      border-radius: var(--app-corner-read);
      background: var(--app-wash-grey);
      font: var(--app-type-small-label);
      color: var(--ion-color-secondary);
    }
    .missing {
      color: var(--app-ink-3);
      text-decoration: line-through;
    }
    app-icon {
      font-size: 0.875rem;
    }
  `,
})
export class EquipmentChipsComponent {
  readonly room = input.required<MeetingRoomInventory>();
  readonly limit = input(Infinity);

  protected readonly equipments = computed(() => {
    const { equipments = [], unavailableEquipments = [] } = this.room();
    return [
      ...equipments.map((equipment) => ({ ...equipment, available: true })),
      ...unavailableEquipments.map((equipment) => ({ ...equipment, available: false })),
    ].slice(0, this.limit());
  });
}
