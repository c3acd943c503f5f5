/** A suggestion, split so that the part that the member has typed can be shown in bold. */
export interface SuggestionMatch {
  text: string;
  before: string;
  found: string;
  after: string;
}

export function matchesOf(typed: string, suggestions: readonly string[]): SuggestionMatch[] {
  const wanted = typed.trim().toLowerCase();
  if (!wanted) {
    return [];
  }
  return suggestions.flatMap((text) => {
    const start = text.toLowerCase().indexOf(wanted);
    const end = start + wanted.length;
    return start < 0
      ? []
      : [
          {
            text,
            before: text.slice(0, start),
            found: text.slice(start, end),
            after: text.slice(end),
          },
        ];
  });
}
