import type { PostCategory } from './post-category';

export interface NewPost {
  content: string;
  category: PostCategory | null;
  file?: Blob;
}

/** Leaves out the category and the picture if the member has not chosen them. */
export function postForm({ content, category, file }: NewPost): FormData {
  const form = new FormData();
  form.append('content', content);
  if (category) {
    form.append('tags', JSON.stringify([category]));
  }
  if (file) {
    form.append('file', file);
  }
  return form;
}
