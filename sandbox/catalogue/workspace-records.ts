import type { Workspace, WorkspaceImage } from '../../src/app/catalogue/workspace.model';
import { isShortlisted } from '../listings/shortlist';
import type { Member } from '../members/member.model';
import { icon, scene } from '../pictures/pictures';
import type { SceneKind } from '../pictures/draw-workspace';
import { kilometresBetween } from '../places/distance';
import type { Coordinates } from '../places/place.model';
import { ratingOf } from '../reviews/reviews';
import { type Day } from '../time/days';
import { amenitiesOf } from '../workspace-details/amenities';
import { closure, datesOf } from './opening';
import { groupHours, usualHours } from './hours-records';
import { metroNear } from './metro';
import { foodOffersOf, offersOf } from './offers';
import type { Space } from './space.model';

/** The member who looks at a workspace, the place to measure its distance from, and the chosen day. */
export interface View {
  member?: Member;
  from?: Coordinates;
  day?: Day;
}

const PHOTOS = 4;

/** Makes the workspace's record for the app. Records for meeting rooms and for details pages add to it. */
export function workspaceRecord(space: Space, { member, from, day }: View = {}): Workspace {
  const { _id, slug, name, buildingName, kind, coordinates, traits } = space;
  const hasBuilding = !traits.includes('no-building');
  const metres = from && Math.round(kilometresBetween(from, coordinates) * 1000);
  return {
    _id,
    slug,
    name,
    buildingName: hasBuilding ? buildingName : undefined,
    location: space.localityName,
    city: space.cityName,
    region: space.cityName,
    spaceType: kind,
    status: 'LIVE',
    productType: 'INDIVIDUAL',
    distance: metres,
    loc: traits.includes('no-map') ? undefined : { coordinates },
    address: [hasBuilding && buildingName, space.localityName, space.cityName]
      .filter(Boolean)
      .join(', '),
    directions: {
      connectivityDetails: metroNear(space),
      landmark: hasBuilding ? `Opposite ${buildingName} gate` : undefined,
    },
    spaceImage: photosOf(space)[0],
    workHours: space.hours,
    timings: usualHours(space),
    ...datesOf(space),
    unavailableReason: day && closure(space, day),
    isFavouritedWorkspace: isShortlisted(member, { workspaceId: _id, product: 'INDIVIDUAL' }),
    reviewSummary: ratingOf(space),
    workspaceBrand: { name },
    tavloworkspace: deskRecord(space, member),
    tavlopriceplans: [
      {
        type: 'DESK',
        price: space.price,
        rackPrice: space.rackPrice,
        offerTag: space.price < space.rackPrice ? 'Special price' : undefined,
      },
    ],
  };
}

function deskRecord(space: Space, member: Member | undefined): Workspace['tavloworkspace'] {
  return {
    spaceType: space.kind,
    spaceCategory: space.isPremier ? 'Premier' : undefined,
    spaceImages: photosOf(space),
    workHours: space.hours,
    rawWorkHours: space.hours,
    groupedWorkHours: groupHours(space),
    timings: usualHours(space),
    allowTrials: space.traits.includes('free-trial'),
    // Missing unless the workspace is temporarily closed.
    blockReserve: space.traits.includes('closed-for-now') || undefined,
    featuredAmenities: amenitiesOf(space).included.slice(0, 4).map(toTag),
    tags: {
      product: space.isPremier
        ? [{ label: 'Premier', icon: { url: icon('crown', 'B8860B') } }]
        : [],
      social: space.price >= 500 ? [{ label: 'Members love it' }] : [],
      offer: offersOf(space),
    },
    reservation: { isFreeTrialAvailable: canHaveFreeTrial(space, member) },
  };
}

/** Adds the fields that only the details pages of a workspace and of a booking read. */
export function withPageDetails(space: Space, record: Workspace): Workspace {
  const desk = record.tavloworkspace;
  return {
    ...record,
    about:
      `${space.name} at ${space.buildingName} is a calm place to get things done in ${space.localityName}. ` +
      'Big windows, good light and a team that knows your name by the second visit. ' +
      'Bring your laptop and stay as long as the doors are open. #worklight',
    spaceHighlights: highlightsOf(space),
    otherDetails: [
      { label: 'Carry a photo ID for your first visit.' },
      { label: 'Seats are given in order of arrival.' },
    ],
    menuImages: space.kind === 'workcafe' ? [{ url: scene('cafe', `${space.slug}-menu`) }] : [],
    ...(desk && {
      tavloworkspace: { ...desk, amenities: amenitiesOf(space), offersNew: foodOffersOf(space) },
    }),
  };
}

/** Company accounts have no free trials. A guest counts as a new member. */
export function canHaveFreeTrial(
  space: Space,
  member: Member | undefined,
  account = member?.defaultAccount,
): boolean {
  const isNew = member?.hasFreeTrial ?? true;
  return account !== 'CORPORATE' && space.traits.includes('free-trial') && isNew;
}

function photosOf({ slug, kind }: Space): WorkspaceImage[] {
  const scenes: SceneKind[] = kind === 'workcafe' ? ['cafe', 'terrace'] : ['hall', 'terrace'];
  return Array.from({ length: PHOTOS }, (_, i) => ({
    url: scene(scenes[i === 2 ? 1 : 0]!, i ? `${slug}-${i + 1}` : slug),
    alt: `Photo ${i + 1}`,
  }));
}

const toTag = ({
  name,
  icon: drawn,
}: {
  name: string;
  icon?: { url?: string };
}): { label: string; icon?: { url: string } } => ({
  label: name,
  ...(drawn?.url && { icon: { url: drawn.url } }),
});

function highlightsOf({
  slug,
  kind,
}: Space): { title: string; description: string; image: { url: string } }[] {
  return [
    {
      title: 'Room to breathe',
      description: 'Wide tables and plants',
      image: { url: scene('hall', `${slug}-wide`) },
    },
    {
      title: kind === 'workcafe' ? 'Fresh coffee' : 'Open terrace',
      description: kind === 'workcafe' ? 'Roasted nearby' : 'For calls and sunsets',
      image: { url: scene(kind === 'workcafe' ? 'cafe' : 'terrace', `${slug}-more`) },
    },
  ];
}
