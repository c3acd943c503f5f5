/** The values are names of theme colours. */
export const ThemeColor = {
  PRIMARY: 'primary',
  SECONDARY: 'secondary',
  TERTIARY: 'tertiary',
  SUCCESS: 'success',
  WARNING: 'warning',
  DANGER: 'danger',
  LIGHT: 'light',
  DARK: 'dark',
  MEDIUM: 'medium',
  DARK_GREY: 'dark-grey',
  LIGHT_GREY: 'light-grey',
  XXXX_LIGHT_GREY: 'xxxx-light-grey',
  PREMIER: 'premier',
  WHITE: 'white',
  GREY: 'grey',
  PURPLE: 'purple',
  NAVY_BLUE: 'navy-blue',
  CORAL: 'coral',
  LIGHT_BLUE: 'light-blue',
  TRANSPARENT: 'transparent',
} as const;
export type ThemeColor = (typeof ThemeColor)[keyof typeof ThemeColor];

/** For places that need the colour itself, not its name. */
export const ThemeColorCodes = {
  PRIMARY: '#4B4EBB',
  SECONDARY: '#093243',
  TERTIARY: '#0298AE',
  SUCCESS: '#4caf50',
  WARNING: '#F7B500',
  DANGER: '#f53d3d',
  LIGHT: '#f4f4f4',
  DARK: '#212121',
  MEDIUM: '#999999',
  DARK_GREY: '#455A64',
  LIGHT_GREY: '#E7EBED',
  PREMIER: '#FFC107',
  WHITE: '#FFFFFF',
  LIGHT_BLUE: '#F4F4FB',
  /** A dark colour that is only partly transparent. */
  TRANSPARENT: '#212121B3',
  GREY: '#999999',
  PURPLE: '#673AB7',
  NAVY_BLUE: '#235069',
  CORAL: '#FEF7E5',
} as const;
export type ThemeColorCodes = (typeof ThemeColorCodes)[keyof typeof ThemeColorCodes];

export const UiSize = {
  X_SMALL: 'x-small',
  SMALL: 'small',
  DEFAULT: 'default',
  LARGE: 'large',
} as const;
export type UiSize = (typeof UiSize)[keyof typeof UiSize];

export const ButtonFill = {
  CLEAR: 'clear',
  DEFAULT: 'default',
  OUTLINE: 'outline',
  SOLID: 'solid',
} as const;
export type ButtonFill = (typeof ButtonFill)[keyof typeof ButtonFill];

export const ButtonExpand = { BLOCK: 'block', FULL: 'full' } as const;
export type ButtonExpand = (typeof ButtonExpand)[keyof typeof ButtonExpand];

export const ButtonShape = { ROUND: 'round' } as const;
export type ButtonShape = (typeof ButtonShape)[keyof typeof ButtonShape];

/** Where a button shows its icon. */
export const IconSlot = {
  START: 'start',
  ICON_ONLY: 'icon-only',
  END: 'end',
  PRIMARY: 'primary',
} as const;
export type IconSlot = (typeof IconSlot)[keyof typeof IconSlot];

export const AvatarShape = { SQUARE: 'SQUARE', CIRCLE: 'CIRCLE' } as const;
export type AvatarShape = (typeof AvatarShape)[keyof typeof AvatarShape];

export const FontWeight = { BOLD: 'bold', BOLDER: 'bolder', NORMAL: 'normal' } as const;
export type FontWeight = (typeof FontWeight)[keyof typeof FontWeight];

export const FontWeightValues = { NORMAL: '400', BOLD: '500', BOLDER: '600' } as const;
export type FontWeightValues = (typeof FontWeightValues)[keyof typeof FontWeightValues];

export const LayoutDirection = { HORIZONTAL: 'horizontal', VERTICAL: 'vertical' } as const;
export type LayoutDirection = (typeof LayoutDirection)[keyof typeof LayoutDirection];

export const Alignment = { START: 'start', CENTER: 'center', END: 'end' } as const;
export type Alignment = (typeof Alignment)[keyof typeof Alignment];

export const RefreshComponentType = {
  FULL_PAGE: 'FULL_PAGE',
  PARTIAL: 'PARTIAL',
  FLOATING: 'FLOATING',
} as const;
export type RefreshComponentType = (typeof RefreshComponentType)[keyof typeof RefreshComponentType];

/** Ionic's names for the styles of the two platforms. */
export const DeviceMode = { IOS: 'ios', ANDROID: 'md' } as const;
export type DeviceMode = (typeof DeviceMode)[keyof typeof DeviceMode];
