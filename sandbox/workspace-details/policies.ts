import type { StructuredContentNode } from '../../src/app/ui/structured-content/structured-content.model';

/** A section of a text that is shown as a card with a numbered list. */
export interface PolicySection {
  header: { title: string; texts: string[] };
  dataList: { texts: string[] }[];
}

const CANCELLATION_WINDOWS = {
  INDIVIDUAL: 'Cancel free of charge until the day before your visit.',
  MEETING_ROOM: 'Cancel free of charge until the day before your meeting.',
} as const;

/** Makes the short cancellation terms for booking pages. */
export function cancellationSummary(
  product: keyof typeof CANCELLATION_WINDOWS,
  refund = 'Credits return to your wallet at once.',
): StructuredContentNode[] {
  const items = [CANCELLATION_WINDOWS[product], refund];
  return [
    {
      type: 'LIST',
      data: {
        style: 'UNORDERED',
        items: items.map((text) => ({ type: 'TEXT', data: { text } })),
      },
    },
  ];
}

export function cancellationPolicy(product: string): PolicySection[] {
  const isRoom = product === 'MEETING_ROOM';
  return [
    {
      header: {
        title: 'Before your visit',
        texts: ['Plans change. Tell us early and it costs nothing.'],
      },
      dataList: [
        { texts: [CANCELLATION_WINDOWS[isRoom ? 'MEETING_ROOM' : 'INDIVIDUAL']] },
        { texts: ['Credits return to your wallet at once.'] },
        { texts: ['Rupee payments return to the account they came from.'] },
      ],
    },
    {
      header: { title: 'After that', texts: [] },
      dataList: [
        {
          texts: [
            isRoom
              ? 'A room that is not used is charged in full.'
              : 'A missed visit is charged in full.',
          ],
        },
      ],
    },
  ];
}
