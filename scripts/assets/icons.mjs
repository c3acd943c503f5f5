/**
 * Writes the app's icons from the Lucide set (ISC licence) under the names that the app gives them. Those
 * that are not listed here, such as the logo, are drawn by hand in the folder itself.
 */
import { copyFileSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';

const TARGET = 'src/assets/icon';
const SOURCE = 'node_modules/lucide-static/icons';

const PRIMARY = '#4b4ebb';
const WHITE = '#ffffff';

/**
 * Our name: its drawing, then how it differs. Icons take the colour of the text beside them, unless
 * their own name says otherwise. `fill` marks what is "on".
 */
const ICONS = {
  bolt: ['zap', { fill: true }],
  'chevron-left': ['chevron-left'],
  'chevron-right': ['chevron-right'],
  'chevron-down-dark': ['chevron-down'],
  'chevron-down': ['chevron-down'],
  'chevron-up': ['chevron-up'],
  'chevron-right-dark': ['chevron-right'],
  'chevron-left-dark': ['chevron-left'],
  'edit-primary-flat': ['pencil'],
  'warning-icon': ['triangle-alert'],
  location: ['map-pin'],
  'location-on': ['map-pin'],
  'gallery-white': ['images', { color: WHITE }],
  info: ['info'],
  'info-outlined': ['info'],
  'warning-circle': ['circle-alert'],
  'offer-tag-green': ['badge-percent', { color: '#1b6b21' }],
  'offer-tag': ['badge-percent'],
  'offer-tag-white': ['badge-percent', { color: WHITE }],
  'offer-icon': ['badge-percent'],
  'offer-white': ['badge-percent', { color: WHITE }],
  'offer-primary-flat': ['badge-percent', { color: PRIMARY }],
  clock: ['clock'],
  'clock-dark': ['clock'],
  'clock-outline': ['clock'],
  'expire-soon': ['hourglass'],
  metro: ['train-front'],
  'arrow-forward-primary-flat': ['arrow-right'],
  'mobile-phone': ['smartphone'],
  'mark-chat-read': ['message-square-check', { or: 'message-square' }],
  'prompt-suggestion': ['undo-2'],
  'arrow-forward': ['arrow-right'],
  copy: ['copy'],
  'share-primary': ['share-2'],
  'share-transparent': ['share-2'],
  'share-dark': ['share-2'],
  'share-button-primary': ['share-2'],
  'beverage-primary-flat': ['coffee', { color: PRIMARY }],
  'star-white': ['star', { fill: true, color: WHITE }],
  'cashback-primary-temp-flat': ['hand-coins', { color: PRIMARY }],
  'coworking-menu-primary-flat': ['utensils', { color: PRIMARY }],
  note: ['notebook-pen'],
  'check-circle': ['circle-check'],
  'checkbox-checkmark': ['check'],
  addoffer: ['ticket-percent'],
  passbook: ['notebook-tabs'],
  leave: ['door-open'],
  'close-button': ['x'],
  'arrow-back-dark': ['arrow-left'],
  'location-icon-dark': ['map-pin'],
  'near-me-primary-flat': ['navigation'],
  'trend-primary-flat': ['trending-up'],
  search: ['search'],
  'search-icon-grey': ['search'],
  'how-to-reach-flat': ['map'],
  card: ['credit-card'],
  'support-flat': ['headset'],
  'support-agent': ['headset'],
  'book-again-flat': ['rotate-cw'],
  'rate-flat': ['star'],
  'cancel-modify-booking': ['calendar-x'],
  'block-icon': ['ban'],
  'star-highlight-flat': ['sparkles'],
  calendar: ['calendar-days'],
  trophy: ['trophy'],
  'helpicon-dark': ['circle-help', { or: 'circle-question-mark' }],
  'down-arrow': ['arrow-down'],
  'up-arrow': ['arrow-up'],
  'star-filled': ['star', { fill: true, color: '#f7b500' }],
  'star-empty': ['star', { color: '#90a4ae' }],
  'product-menu/tavlo/subscription-pass': ['id-card'],
  'product-menu/tavlo/guests-menu-icon': ['users'],
  'product-menu/tavlo/refer-and-earn': ['gift'],
  'product-menu/receipt': ['receipt-text'],
  'product-menu/toggle': ['arrow-left-right'],
  'product-menu/office-icon': ['building-2'],
  'product-menu/preferences': ['sliders-horizontal'],
  'product-menu/help-icon': ['circle-help', { or: 'circle-question-mark' }],
  'help-circle': ['circle-help', { or: 'circle-question-mark' }],
  'product-menu/logout': ['log-out'],
  'more-tab-menu/community-benefits': ['hand-heart'],
  database: ['database'],
  'workspace-icon': ['armchair'],
  'workspace-seat': ['armchair'],
  community: ['messages-square'],
  'person-grey': ['user', { color: '#546e7a' }],
  'individual-user': ['user'],
  'corporate-user': ['briefcase-business'],
  'product-menu/corporate': ['briefcase-business'],
  'product-menu/individual': ['user'],
  check: ['check'],
  'help-flat': ['circle-help', { or: 'circle-question-mark' }],
  'add-primary-flat': ['plus'],
  gift: ['gift'],
  'gift-primary': ['gift'],
  'like-dark-grey': ['thumbs-up'],
  'like-dark-white': ['thumbs-up', { fill: true }],
  'comment-dark-grey': ['message-circle'],
  'contact-book-flat': ['book-user'],
  'send-icon': ['send'],
  'attach-img-icon': ['image-plus'],
  camera: ['camera'],
  lock: ['lock'],
  'premier-tag': ['crown', { color: '#7d4e00' }],
  duration: ['timer'],
  minus: ['minus'],
  plus: ['plus'],
  filter: ['sliders-horizontal'],
  'filters-dark': ['sliders-horizontal'],
  'sort-filter': ['arrow-down-wide-narrow'],
  bin: ['trash-2'],
  'bookmark-flat': ['bookmark'],
  download: ['download'],
  map: ['map'],
  'list-icon': ['list'],
  'location-markers/location-marker': ['map-pin', { color: PRIMARY }],
  'tick-outlined': ['circle-check'],
  tick: ['check'],
  'not-included': ['x'],
  paid: ['badge-indian-rupee'],
  event: ['calendar'],
  event_available: ['calendar-check'],
  event_busy: ['calendar-x'],
  source_notes: ['notebook-text'],
  receipt: ['receipt-text'],
  account_balance_wallet: ['wallet'],
  wallet: ['wallet'],
  credit_score: ['credit-card-check'],
  temp_preferences_custom: ['sparkles'],
  favorite: ['heart'],
  'favorite-outline-dark': ['heart'],
  'favorite-filled-red': ['heart', { fill: true, color: '#f53d3d', outline: WHITE }],
  'favorite-filled-red-no-outline': ['heart', { fill: true, color: '#f53d3d' }],
  'guest-icon': ['users'],
  'guest-user-icon': ['circle-user'],
  'tick-circle': ['circle-check'],
  'tick-verified': ['badge-check', { color: '#1b6b21' }],
  'face/happy': ['smile'],
  'face/neutral': ['meh'],
  'face/sad': ['frown'],
  'tab/home-feed-tab': ['house'],
  'tab/tavlo-feed-tab': ['armchair'],
  'tab/meeting-room-feed-tab': ['presentation'],
  'tab/bookings-tab': ['calendar-check'],
  'meeting-room/seat': ['presentation'],
  'meeting-room/workspace-mini': ['building'],
  'sad-emoji': ['frown'],
  'gps-primary-flat': ['locate-fixed'],
  'smartphone-flat': ['smartphone'],
};

/** The seals that say how something went: a sign on a round ground. */
const SEALS = {
  'user-icon': ['user-round', '#78909c'],
  success: ['check', '#4caf50'],
  'success-primary-flat': ['check', PRIMARY],
  'success-confetti-flat': ['party-popper', PRIMARY],
  celebration: ['party-popper', PRIMARY],
  'failure-orange': ['triangle-alert', '#f7b500'],
  'partial-success-primary': ['users', PRIMARY],
};

/**
 * The signs of the platforms on which members can be found, from Ionicons (MIT licence), which
 * comes with the screen framework.
 */
const SOCIAL = {
  facebook: 'facebook',
  instagram: 'instagram',
  twitter: 'twitter',
  linkedin: 'linkedin',
  website: 'chrome',
  behance: 'behance',
  github: 'github',
  medium: 'medium',
};

for (const [name, [drawing, options = {}]] of Object.entries(ICONS)) {
  write(name, drawn(drawing, options));
}
for (const [name, [drawing, ground]] of Object.entries(SEALS)) {
  write(
    name,
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 64 64"><circle cx="32" cy="32" r="32" fill="${ground}"/><g transform="translate(14 14) scale(1.5)" fill="none" stroke="${WHITE}" stroke-width="2" stroke-linecap="round" stroke-linejoin="round">${shapesOf(drawing)}</g></svg>`,
  );
}
writeFileSync(join(TARGET, 'LICENSE.txt'), readFileSync('node_modules/lucide-static/LICENSE'));
for (const [name, logo] of Object.entries(SOCIAL)) {
  const drawing = readFileSync(`node_modules/ionicons/dist/svg/logo-${logo}.svg`, 'utf8');
  write(`social/${name}`, drawing.replace('<svg ', '<svg fill="currentColor" '));
}
copyFileSync('node_modules/ionicons/LICENSE', join(TARGET, 'social/LICENSE.txt'));

function drawn(drawing, { fill, color = 'currentColor', outline = color, or }) {
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24" fill="${fill ? color : 'none'}" stroke="${outline}" stroke-width="2" stroke-linecap="round" stroke-linejoin="round">${shapesOf(drawing, or)}</svg>`;
}

/** Names move between versions of the set, so some have a second one. */
function shapesOf(drawing, or) {
  let file;
  try {
    file = readFileSync(join(SOURCE, `${drawing}.svg`), 'utf8');
  } catch (failure) {
    if (!or) throw failure;
    file = readFileSync(join(SOURCE, `${or}.svg`), 'utf8');
  }
  return file
    .replace(/<!--[\s\S]*?-->/g, '')
    .replace(/[\s\S]*?<svg[\s\S]*?>/, '')
    .replace('</svg>', '')
    .replace(/\s+/g, ' ')
    .replace(/> </g, '><')
    .trim();
}

function write(name, content) {
  const file = join(TARGET, `${name}.svg`);
  mkdirSync(dirname(file), { recursive: true });
  writeFileSync(file, content);
}
