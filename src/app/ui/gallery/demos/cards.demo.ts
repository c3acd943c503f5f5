import { ChangeDetectionStrategy, Component } from '@angular/core';

import { CommonIconsUrls } from '../../../core/constants/common-icons';
import {
  Alignment,
  FontWeight,
  LayoutDirection,
  ThemeColor,
  UiSize,
} from '../../../core/constants/ui';
import { AccordionGroupComponent } from '../../accordion/accordion-group.component';
import { AccordionComponent } from '../../accordion/accordion.component';
import { InfoCardComponent, type InfoCardConfig } from '../../info-card/info-card.component';
import { OtherInfoComponent } from '../../info-card/other-info.component';
import { LinkWithIconComponent } from '../../link-with-icon/link-with-icon.component';
import { ListItemComponent } from '../../list-item/list-item.component';
import { DemoFrameComponent } from '../demo-frame.component';

@Component({
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    AccordionComponent,
    AccordionGroupComponent,
    DemoFrameComponent,
    InfoCardComponent,
    LinkWithIconComponent,
    ListItemComponent,
    OtherInfoComponent,
  ],
  templateUrl: './cards.demo.html',
  styles: `
    .card {
      padding: var(--app-space-4);
      background: var(--app-card);
      box-shadow: var(--app-shadow-card);
    }
    .card > * + * {
      margin-top: var(--app-space-3);
    }
  `,
})
export default class CardsDemo {
  protected readonly icons = CommonIconsUrls;
  protected readonly align = Alignment;
  protected readonly vertical = LayoutDirection.VERTICAL;
  protected readonly sizes = Object.values(UiSize);
  protected readonly bold = FontWeight.BOLD;
  protected readonly primary = ThemeColor.PRIMARY;
  protected readonly notices = [ThemeColor.WARNING, ThemeColor.SUCCESS, ThemeColor.DANGER];
  protected readonly rows = [
    { title: 'IMPORTANT', description: 'Carry a photo ID. The front desk is on the second floor.' },
    { description: 'Ask for the Wi-Fi password when you arrive.' },
  ];

  protected readonly gst: InfoCardConfig = {
    icon: { src: CommonIconsUrls.CARD, color: ThemeColor.PRIMARY },
    heading: 'GST Details',
    title: 'Banyan Works Private Limited',
    description: 'Your default GST number for invoices',
    texts: ['29ABCDE1234F1Z5', '27ABCDE1234F1Z9'],
    link: {
      show: true,
      data: { data: { text: 'Manage GST details of your company and of others' } },
    },
  };
  protected readonly leave: InfoCardConfig = {
    type: ThemeColor.DANGER,
    icon: { src: CommonIconsUrls.CARD },
    heading: 'Leave team account',
    description: 'Your bookings stay with the team.',
    link: {
      show: true,
      data: { config: { color: ThemeColor.DANGER }, data: { text: 'Leave' } },
    },
  };
}
