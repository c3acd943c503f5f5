import type { PromotionElement } from '../../src/app/ui/promotion/promotion.model';
import { icon } from '../pictures/pictures';

export interface Banner {
  title: string;
  text: string;
  /** The name of an icon in `lucide-static`. */
  icon: string;
  /** One of the colours in `INKS`, "primary" by default. */
  tone?: string;
  url?: string;
}

const INKS: Record<string, string> = {
  primary: '4B4EBB',
  success: '1B6B21',
  warning: '7D4E00',
  tertiary: '015D6B',
};

/** Makes a banner of one row: icon, title and text on a light background. */
export function banner({
  title,
  text,
  icon: name,
  tone = 'primary',
  url,
}: Banner): PromotionElement {
  const ink = INKS[tone] ?? INKS['primary'];
  return {
    type: 'CONTAINER',
    children: [
      {
        type: 'CARD',
        elementData: {
          style: {
            display: 'flex',
            gap: '12px',
            'align-items': 'center',
            padding: '12px 16px',
            background: `var(--app-wash-${tone})`,
            color: `#${ink}`,
          },
          ...(url && { link: { data: { url }, config: { color: tone } } }),
        },
        analytics: { onclick: { eventName: 'BANNER_CLICKED', data: { title } } },
        children: [
          {
            type: 'ICON',
            elementData: {
              data: { src: icon(name, ink) },
              style: { 'font-size': '24px', 'flex-shrink': '0' },
            },
          },
          {
            type: 'TEXT',
            elementData: {
              data: { text: `<strong>${title}</strong><br>${text}` },
              style: { margin: '0', 'font-size': '14px', 'line-height': '20px' },
            },
          },
        ],
      },
    ],
  };
}
