import type { CartGstDetails } from '../../src/app/checkout/payment.model';
import type { GstDetail } from '../../src/app/core/profile/user-profile.model';
import { Refusal } from '../http/answer';
import { memory } from '../http/memory';
import { pick } from '../http/pick';
import type { Member } from '../members/member.model';

interface TaxFile {
  companyName?: string;
  entries: GstDetail[];
}

const GST_PATTERN = /^\d{2}[A-Z]{5}\d{4}[A-Z][A-Z\d]Z[A-Z\d]$/;

const files = memory(
  () =>
    new Map<string, TaxFile>([
      [
        'asha.rao',
        {
          companyName: 'Rao Design Studio',
          entries: [
            {
              _id: 'gst-1',
              gstNumber: '29ABCDE1234F1Z5',
              address: '14, 3rd Cross\nKoramangala, Bengaluru',
              isDefault: true,
            },
          ],
        },
      ],
    ]),
);

export function taxFileOf({ user }: Member): TaxFile {
  const file = files.current.get(user._id) ?? { entries: [] };
  files.current.set(user._id, file);
  return file;
}

/** Returns the GST entry together with the company's name, as a cart shows them. */
export function gstById(member: Member, id: string): CartGstDetails | undefined {
  const { companyName, entries } = taxFileOf(member);
  const entry = entries.find(({ _id }) => _id === id);
  return entry && { ...pick(entry, '_id', 'gstNumber', 'address'), company: companyName };
}

/** Adds an entry. The member's first one becomes the default. */
export function addGst(member: Member, gst: GstDetail): void {
  const { entries } = taxFileOf(member);
  check(gst, entries);
  entries.push({ ...gst, _id: `gst-${Date.now()}`, isDefault: !entries.length });
}

export function changeGst(member: Member, id: string, change: GstDetail): void {
  const { entries } = taxFileOf(member);
  const entry = entries.find(({ _id }) => _id === id);
  if (!entry) throw new Refusal('These GST details no longer exist', 'GST_NOT_FOUND');
  check(
    change,
    entries.filter((other) => other !== entry),
  );
  Object.assign(entry, change);
}

export function makeDefault(member: Member, id: string): void {
  for (const entry of taxFileOf(member).entries) entry.isDefault = entry._id === id;
}

/** Removes the entry. If it was the default, the first of the others becomes the default. */
export function removeGst(member: Member, id: string): void {
  const file = taxFileOf(member);
  file.entries = file.entries.filter(({ _id }) => _id !== id);
  const [first] = file.entries;
  if (first && !file.entries.some(({ isDefault }) => isDefault)) first.isDefault = true;
}

function check({ gstNumber }: GstDetail, others: GstDetail[]): void {
  if (!GST_PATTERN.test(gstNumber)) {
    throw new Refusal('This GST number is not valid', 'INVALID_GST_NUMBER');
  }
  if (others.some((other) => other.gstNumber === gstNumber)) {
    throw new Refusal('You have already added this GST number', 'GST_NUMBER_ALREADY_PRESENT');
  }
}
