// prettier-ignore
const COLORS = [
  '#e57373', '#f06292', '#ba68c8', '#9575cd', '#7986cb', '#64b5f6', '#4fc3f7', '#4dd0e1', '#4db6ac',
  '#81c784', '#aed581', '#ff8a65', '#d4e157', '#673ab7', '#ffb74d', '#a1887f', '#90a4ae',
];

/** The first letters of the first two words. An extra space counts as an empty word. */
export function initialsOf(name: string): string {
  return name
    .split(' ')
    .slice(0, 2)
    .map((word) => Array.from(word)[0]?.toUpperCase())
    .join('');
}

/** The same name has the same colour on every phone. */
export function colorOf(name: string): string {
  let hash = 0;
  for (let index = 0; index < name.length; index++) {
    hash = (Math.imul(31, hash) + name.charCodeAt(index)) | 0;
  }
  return COLORS[Math.abs(hash) % COLORS.length] ?? '';
}
