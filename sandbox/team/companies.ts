import { memory } from '../http/memory';

export interface Colleague {
  _id: string;
  name: string;
  email: string;
  phone: string;
}

export interface Company {
  _id: string;
  name: string;
  credits: number;
  activationCode: string;
  /** The kinds of workspace at which the company pays for desks. */
  spaceKinds: string[];
  memberIds: string[];
  colleagues: Colleague[];
}

// prettier-ignore
const NAMES = [
  'Aarti Joshi', 'Bharat Singh', 'Chitra Menon', 'Deepak Verma', 'Esha Kapoor', 'Faisal Ahmed', 'Gauri Patil', 'Harish Rao',
  'Indu Thomas', 'Jatin Shah', 'Kavya Reddy', 'Lokesh Gowda', 'Maya Dutta', 'Nikhil Jain', 'Ojas Kulkarni', 'Pooja Hegde',
];

export const companies = memory((): Company[] => [
  {
    _id: 'company-fernwood',
    name: 'Fernwood Studios',
    credits: 25_000,
    activationCode: 'FERN2026',
    spaceKinds: ['coworking'],
    memberIds: ['dev.khanna'],
    colleagues: NAMES.map((name, i) => {
      const id = name.toLowerCase().replace(' ', '.');
      return { _id: id, name, email: `${id}@fernwood.example`, phone: String(9_845_020_001 + i) };
    }),
  },
]);

export function companyOf(memberId: string): Company | undefined {
  return companies.current.find(({ memberIds }) => memberIds.includes(memberId));
}
