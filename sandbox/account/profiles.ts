import type {
  NotificationPreferences,
  ProfileFields,
  SocialHandles,
  UserEmail,
  UserProfile,
} from '../../src/app/core/profile/user-profile.model';
import { Refusal } from '../http/answer';
import { memory } from '../http/memory';
import type { Member } from '../members/member.model';
import { taxFileOf } from './gst';

interface Profile {
  fields: ProfileFields;
  emails: UserEmail[];
  social: SocialHandles;
  notifications: NotificationPreferences;
}

const ABOUT_ASHA: Partial<ProfileFields> = {
  company: 'Rao Design Studio',
  designation: 'Designer',
  description: 'I draw things that people tap on.',
  skills: ['Designing', 'Blogging'],
  hobbiesInterests: ['Pottery', 'Reading'],
};

const profiles = memory(() => new Map<string, Profile>());

export function profileOf({ user, activeAccounts }: Member): Profile {
  const known = profiles.current.get(user._id);
  if (known) return known;
  const isAsha = user._id === 'asha.rao';
  const profile: Profile = {
    fields: { name: user.name, ...(isAsha && ABOUT_ASHA) },
    emails: [
      { accountType: 'INDIVIDUAL', status: 'VERIFIED', value: user.email },
      ...(activeAccounts.includes('CORPORATE')
        ? [
            {
              accountType: 'CORPORATE',
              status: 'VERIFIED',
              value: `${user._id}@fernwood.example`,
            } as const,
          ]
        : []),
    ],
    social: isAsha ? { linkedin: 'asha-rao', instagram: 'asha.draws' } : {},
    notifications: { message: true, ovraBoard: true },
  };
  profiles.current.set(user._id, profile);
  return profile;
}

export function profileRecord(member: Member): UserProfile {
  const { fields, emails, social } = profileOf(member);
  const { entries } = taxFileOf(member);
  const gst = entries.find(({ isDefault }) => isDefault);
  const photo = member.user.image?.url;
  return {
    ...fields,
    name: member.user.name,
    phone: member.user.phone,
    emails,
    ...(Object.keys(social).length && { socialHandles: social }),
    ...(photo && { image: { url: photo } }),
    ...(member.defaultAccount === 'INDIVIDUAL' && { gstDetails: { gst } }),
  };
}

/** Adds the new address as pending, in place of an earlier pending one. Verified addresses stay. */
export function changeEmail(member: Member, value: string): void {
  const profile = profileOf(member);
  const own = profile.emails.filter(({ accountType }) => accountType === 'INDIVIDUAL');
  const same = own.find((email) => email.value.toLowerCase() === value.toLowerCase());
  if (same) {
    const isVerified = same.status === 'VERIFIED';
    throw new Refusal(
      isVerified ? 'This address is already verified' : 'This address is the same as before',
      isVerified ? 'EMAIL_ALREADY_VERIFIED' : 'EMAIL_ALREADY_EXISTS',
    );
  }
  profile.emails = [
    ...profile.emails.filter(({ status }) => status !== 'PENDING'),
    { accountType: 'INDIVIDUAL', status: 'PENDING', value },
  ];
}
