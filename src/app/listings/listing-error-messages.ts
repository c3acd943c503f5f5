export const CollectionErrorMessages = {
  fetchWorkspaces: 'Error getting collection workspaces. Please try again !',
} as const;

export const ShortlistErrorMessages = {
  listFetch: 'Something went wrong, while fetching the shortlisted workspaces list!',
} as const;
