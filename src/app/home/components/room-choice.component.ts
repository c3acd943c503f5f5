/*
 * Gives a caller the capacity of a meeting room as a promise. `capacity()` either answers at once
 * or shows the modal and keeps the promise's resolver in `settle`, and `answer()` hides the modal
 * and settles that promise.
 */
import { ChangeDetectionStrategy, Component, input, signal } from '@angular/core';

import { MeetingRoomCapacitySelectorModalComponent } from '../../catalogue/components/meeting-room-capacity-selector.modal';
import type { MeetingRoomInventory, Workspace } from '../../catalogue/workspace.model';
import { roomsOf } from '../feed-workspace';

/** Asks the member for the size of the meeting room, unless the workspace has only one room. */
@Component({
  selector: 'app-room-choice',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [MeetingRoomCapacitySelectorModalComponent],
  template: `
    @if (isAsking()) {
      @defer (on immediate) {
        <app-meeting-room-capacity-selector-modal
          [config]="{ workspaceSlug: workspace().slug, initData: { workspace: workspace() } }"
          (modalDismissEvent)="answer($event)"
        />
      }
    }
  `,
})
export class RoomChoiceComponent {
  readonly workspace = input.required<Workspace>();

  protected readonly isAsking = signal(false);
  /**
   * Does nothing until `capacity()` has opened a question.
   */
  private settle: (capacity?: number) => void = () => undefined;

  /** Undefined when the member closes the question without an answer. */
  capacity(): Promise<number | undefined> {
    // Taking two entries is enough to tell one room from several. A workspace without rooms also
    // leads to the question.
    const [only, second] = roomsOf(this.workspace());
    if (only && !second) {
      return Promise.resolve(only.capacity);
    }
    this.isAsking.set(true);
    return new Promise((resolve) => {
      this.settle = resolve;
    });
  }

  protected answer(room?: MeetingRoomInventory): void {
    this.isAsking.set(false);
    // A dismissal without a room resolves with undefined and does not reject.
    this.settle(room?.capacity);
  }
}
