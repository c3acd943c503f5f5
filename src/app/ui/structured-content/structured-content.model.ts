import type { Alignment, LayoutDirection } from '../../core/constants/ui';

export const StructuredContentType = {
  TEXT: 'TEXT',
  PARAGRAPH: 'PARAGRAPH',
  HEADING: 'HEADING',
  ITALIC: 'ITALIC',
  BOLD: 'BOLD',
  LIST: 'LIST',
  LINK: 'LINK',
  IMAGE: 'IMAGE',
  ICON: 'ICON',
  SECTION: 'SECTION',
  SPACE: 'SPACE',
  LINE_BREAK: 'LINE_BREAK',
} as const;
export type StructuredContentType =
  (typeof StructuredContentType)[keyof typeof StructuredContentType];

export interface TextData {
  text: string;
}

export interface ChildrenData {
  children?: StructuredContentNode[];
}

export interface ListData {
  style?: 'ORDERED' | 'UNORDERED';
  items: StructuredContentNode[];
}

export interface LinkData extends TextData {
  url: string;
  /** When true, `url` opens in the browser instead of the app. */
  isExternal?: boolean;
}

export interface ImageData {
  src: string;
  alt?: string;
  height?: number;
  width?: number;
}

export interface IconData {
  src: string;
  size: number;
}

export interface SpaceData extends ChildrenData {
  direction?: LayoutDirection;
  align?: Alignment;
  size?: number;
}

/** One node of a text that the server sends as a tree. */
export type StructuredContentNode =
  | { type: 'TEXT' | 'HEADING' | 'BOLD' | 'ITALIC'; data: TextData }
  | { type: 'PARAGRAPH' | 'SECTION'; data: ChildrenData }
  | { type: 'LIST'; data: ListData }
  | { type: 'LINK'; data: LinkData }
  | { type: 'IMAGE'; data: ImageData }
  | { type: 'ICON'; data: IconData }
  | { type: 'SPACE'; data: SpaceData }
  | { type: 'LINE_BREAK'; data: { size?: string } };
