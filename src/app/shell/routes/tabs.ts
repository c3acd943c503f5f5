import { CommonIconsUrls } from '../../core/constants/common-icons';
import { ProductType } from '../../core/constants/product-type';
import type { SelectedLocation, SupportedProduct } from '../../core/location/location.model';

export interface Tab {
  /** The first part of the tab's path. Identifies the tab, because `tabNav` may also contain a query. */
  key: string;
  /** The address below `/tabs/` that the tab shows at first. */
  tabNav: string;
  icon: string;
  label: string;
  tag?: string;
}

export function tabsFor(location: SelectedLocation | null, meetingRoomTag: string): Tab[] {
  const place = location
    ? `?${new URLSearchParams({
        citySlug: location.city?.slug ?? location.slug,
        regionSlug: location.slug,
      }).toString()}`
    : '';
  return [
    { key: 'feed', tabNav: 'feed', icon: CommonIconsUrls.HOME_FEED_TAB, label: 'Home' },
    { key: 'tavlo', tabNav: `tavlo${place}`, icon: CommonIconsUrls.TAVLO_FEED_TAB, label: 'Desks' },
    {
      key: 'meeting-room',
      tabNav: `meeting-room${place}`,
      icon: CommonIconsUrls.MEETING_ROOM_FEED_TAB,
      label: 'Meeting Rooms',
      tag: meetingRoomTag,
    },
    { key: 'bookings', tabNav: 'bookings', icon: CommonIconsUrls.BOOKINGS_TAB, label: 'Bookings' },
  ];
}

export function meetingRoomTagFor(products: readonly SupportedProduct[]): string {
  const meetingRooms = products.find(({ key }) => key === ProductType.MEETING_ROOM);
  if (!meetingRooms) {
    return products.length ? 'COMING SOON!' : '';
  }
  return meetingRooms.isNewLaunch ? 'NEW' : '';
}
