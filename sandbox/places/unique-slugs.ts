/** Throws if two records have the same slug, because localities and workspaces are found by their slug. */
export function withUniqueSlugs<T extends { slug: string }>(records: T[]): T[] {
  const slugs = records.map(({ slug }) => slug);
  const twice = slugs.find((slug, i) => slugs.indexOf(slug) !== i);
  if (twice)
    throw new Error(`The slug "${twice}" stands for two places: name one of them otherwise`);
  return records;
}
