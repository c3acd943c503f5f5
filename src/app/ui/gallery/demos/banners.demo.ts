import { ChangeDetectionStrategy, Component } from '@angular/core';

import { CommonIconsUrls } from '../../../core/constants/common-icons';
import { PromotionComponent } from '../../promotion/promotion.component';
import type { PromotionElement } from '../../promotion/promotion.model';
import { DemoFrameComponent } from '../demo-frame.component';

const link = { data: { url: '/labels' }, config: { color: '#4b4ebb' } };

const card = (text: string, color: string): PromotionElement => ({
  type: 'CARD',
  elementData: {
    style: { padding: '16px 48px', background: color, 'min-width': '240px' },
    link,
  },
  children: [
    { type: 'TEXT', elementData: { data: { text } } },
    {
      type: 'TEXT_WITH_ICON',
      elementData: {
        style: { gap: '4px' },
        data: {
          text: 'See <b>how</b>',
          icon: {
            type: 'ICON',
            elementData: {
              data: { src: CommonIconsUrls.ARROW_FORWARD },
              style: { 'font-size': '16px' },
            },
          },
        },
      },
    },
  ],
});

const cards = [
  card('<b style="color: #1b6b21">Flat 20% off</b> on your first visits', '#e4f3e5'),
  card('Bring a friend and both of you earn credits', '#ededf8'),
  card('Meeting rooms by the hour', '#dff2f5'),
];

@Component({
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [DemoFrameComponent, PromotionComponent],
  template: `
    <app-demo-frame title="Banners"><app-promotion [config]="banners" /></app-demo-frame>
  `,
})
export default class BannersDemo {
  protected readonly banners: PromotionElement[] = [
    { type: 'CONTAINER', children: cards.slice(0, 1) },
    {
      type: 'CONTAINER',
      elementData: { style: { 'margin-top': '16px' } },
      children: [
        {
          type: 'CAROUSEL',
          elementData: { carouselConfig: { slidesPerView: 1, pagination: true } },
          children: cards,
        },
      ],
    },
    {
      type: 'CONTAINER',
      elementData: { style: { 'margin-top': '16px' } },
      children: [{ type: 'CAROUSEL', elementData: { style: { gap: '8px' } }, children: cards }],
    },
  ];
}
