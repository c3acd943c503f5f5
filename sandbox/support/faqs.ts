interface FaqCategory {
  title: string;
  description: string;
  questions: [question: string, answer: string][];
}

// prettier-ignore
export const FAQS: Record<string, FaqCategory> = {
  desks: {
    title: 'Desks', description: 'Finding, booking and using a desk',
    questions: [
      ['Do I get a fixed desk?', 'No, any free seat is yours for the day.'],
      ['When should I arrive?', 'Any time during working hours. Your desk is kept for the whole day.'],
      ['Can I bring a friend?', 'Add your friend as a guest when you book.'],
    ],
  },
  rooms: {
    title: 'Meeting rooms', description: 'By the hour, for two to twenty people',
    questions: [
      ['Can I stay longer?', 'If the room is free, book the next hour in the app.'],
      ['Is there a screen?', 'Every room has one. Bring your own adapter.'],
    ],
  },
  credits: {
    title: 'Credits', description: 'Buying, spending and keeping them',
    questions: [
      ['How long are credits valid?', 'One year from the day you buy them. Each recharge starts a new year.'],
      ['Can I get my money back?', 'Unused credits are refunded within seven days.'],
    ],
  },
};
