import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { combineLatest } from 'rxjs';

import type { CancellationPolicyTemplate } from '../../catalogue/workspace-replies.model';
import { WorkspaceService } from '../../catalogue/workspace.service';
import { getWorkspaceDisplayName } from '../../catalogue/workspaces-parser';
import { LatestRequest } from '../../core/api/latest-request';
import { dataOf, Refusal } from '../../core/api/reply';
import { ZohoSalesIQService } from '../../core/chat/zoho-sales-iq.service';
import { GlobalService } from '../../core/common/global.service';
import { ProductType } from '../../core/constants/product-type';
import { leaveOnce } from '../../core/navigation/leave-once';
import { PageComponent } from '../../ui/page/page.component';
import {
  type ChatSupportConfig,
  ChatSupportComponent,
} from '../../ui/support-cards/chat-support.component';
import {
  type StaticTemplateCardConfig,
  StaticTemplateCardComponent,
  StaticTemplateCardType,
} from '../components/static-template-card.component';

/** Explains how a booking can be cancelled, and offers a chat for questions. */
@Component({
  selector: 'app-cancellation-policy',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ChatSupportComponent, PageComponent, StaticTemplateCardComponent],
  template: `
    <app-page heading="Cancellation Policy">
      <div class="stack">
        @if (policy()) {
          @for (card of cards(); track $index) {
            <app-static-template-card [config]="card" />
          }
          <app-chat-support [config]="chat()" [openChat]="openWorkspaceHelpChat" />
        } @else if (request.isLoading()) {
          <div class="skeleton">
            <i style="height: 72px"></i>
            <i style="width: 80%; height: 24px"></i>
            <i style="height: 72px"></i>
            <i style="width: 80%; height: 24px"></i>
            <i style="height: 72px"></i>
          </div>
        }
      </div>
    </app-page>
  `,
})
export default class CancellationPolicyComponent {
  private readonly workspaces = inject(WorkspaceService);
  private readonly helpChat = inject(ZohoSalesIQService);
  private readonly global = inject(GlobalService);
  private readonly leave = leaveOnce();

  protected readonly request = new LatestRequest();
  protected readonly policy = signal<CancellationPolicyTemplate | null>(null);
  protected readonly cards = computed<StaticTemplateCardConfig[]>(() =>
    (this.policy()?.content ?? []).map((staticData) => ({
      staticData,
      cardType: StaticTemplateCardType.DEFAULT,
    })),
  );
  protected readonly chat = computed<ChatSupportConfig>(() => {
    const workspace = this.policy()?.workspace;
    return {
      label: 'Still have doubts?',
      heading: workspace
        ? `Got questions about booking ${getWorkspaceDisplayName(workspace)}?`
        : 'Got questions about your booking',
    };
  });

  constructor() {
    const { paramMap, data } = inject(ActivatedRoute);
    combineLatest([paramMap, data])
      .pipe(takeUntilDestroyed())
      .subscribe(([params, { product }]) => {
        this.fetchPolicyDetails(
          String(params.get('workspaceId')),
          (product as ProductType | undefined) ?? ProductType.INDIVIDUAL,
          Number(params.get('capacity')),
        );
      });
  }

  protected readonly openWorkspaceHelpChat = (): Promise<void> =>
    this.helpChat.openWorkspaceHelpWithSlug(this.policy()?.workspace);

  private fetchPolicyDetails(workspaceId: string, product: ProductType, capacity: number): void {
    const call = this.workspaces.getCancellationPolicyDetails(workspaceId, product, capacity);
    this.request.send(dataOf(call), {
      next: (policy) => {
        this.policy.set(policy);
      },
      error: (failure: unknown) => {
        if (failure instanceof Refusal && failure.message) {
          void this.global.presentToast(failure.message);
        }
        this.leave();
      },
    });
  }
}
