import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  type OnInit,
  output,
  signal,
} from '@angular/core';

import { CommonIconsUrls } from '../../core/constants/common-icons';
import { MeetingRoomBookingErrorMessages } from '../meeting-room-error-messages';
import { ButtonComponent } from '../../ui/button/button.component';
import { getFooterButtonConfig } from '../../ui/footer/footer-button-config';
import { IconComponent } from '../../ui/icon/icon.component';
import { RadioCircleComponent } from '../../ui/radio/radio-circle.component';
import { SheetComponent } from '../../ui/sheet/sheet.component';
import { MeetingRoomWorkspaceListService } from '../meeting-room-workspace-list.service';
import type { MeetingRoomInventory, Workspace } from '../workspace.model';
import { getFormattedWorkspaceLocation, getWorkspaceDisplayName } from '../workspaces-parser';

export interface CapacitySelectorModalConfig {
  workspaceSlug: string;
  /** The workspace, if the parent component already has it. If it contains no rooms, the modal loads them. */
  initData?: { workspace?: Partial<Workspace> };
}

/** Lets the member choose the size of a meeting room. */
@Component({
  selector: 'app-meeting-room-capacity-selector-modal',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ButtonComponent, IconComponent, RadioCircleComponent, SheetComponent],
  templateUrl: './meeting-room-capacity-selector.modal.html',
  styleUrl: './meeting-room-capacity-selector.modal.css',
})
export class MeetingRoomCapacitySelectorModalComponent implements OnInit {
  readonly config = input.required<CapacitySelectorModalConfig>();
  /** Emits the chosen room, or undefined when the sheet was closed without a choice. */
  readonly modalDismissEvent = output<MeetingRoomInventory | undefined>();

  private readonly meetingRooms = inject(MeetingRoomWorkspaceListService);

  protected readonly warningIcon = CommonIconsUrls.WARNING_CIRCLE;
  protected readonly failure = MeetingRoomBookingErrorMessages.fetchCapacity;
  protected readonly isLoading = signal(true);
  protected readonly workspace = signal<Partial<Workspace> | undefined>(undefined);
  protected readonly rooms = computed(() => this.workspace()?.meetingroominventories ?? []);
  protected readonly capacity = signal<number | null>(null);
  protected readonly name = computed(() => {
    const { name = '', buildingName } = this.workspace() ?? {};
    return getWorkspaceDisplayName({ name, buildingName });
  });
  protected readonly address = computed(() => {
    const { location = '', city = '' } = this.workspace() ?? {};
    return getFormattedWorkspaceLocation({ location, city });
  });
  /** Whether the button says "Got it!". Stays true if `initData` had no rooms, even after rooms have loaded. */
  private readonly isWithoutRooms = signal(false);
  protected readonly button = computed(() =>
    this.isWithoutRooms()
      ? getFooterButtonConfig({ label: 'Got it!' })
      : getFooterButtonConfig({ label: 'Confirm', disabled: this.capacity() === null }),
  );

  ngOnInit(): void {
    const { initData, workspaceSlug } = this.config();
    if (initData?.workspace) {
      this.show(initData.workspace);
    }
    if (this.rooms().length) {
      this.isLoading.set(false);
      return;
    }
    this.meetingRooms.getMeetingRoomCapacities(workspaceSlug).subscribe({
      next: ({ data }) => {
        this.show(data?.workspace);
        this.isLoading.set(false);
      },
      error: () => {
        this.isWithoutRooms.set(true);
        this.isLoading.set(false);
      },
    });
  }

  protected confirm(sheet: SheetComponent): void {
    void sheet.close(this.rooms().find(({ capacity }) => capacity === this.capacity()));
  }

  /** Shows the rooms of the workspace. If there is only one, it is selected at once. */
  private show(workspace: Partial<Workspace> | undefined): void {
    this.workspace.set(workspace);
    const [first, second] = this.rooms();
    if (!first) {
      this.isWithoutRooms.set(true);
    } else if (!second) {
      this.capacity.set(first.capacity);
    }
  }
}
