import type { PostCategory } from './post-category';

export interface NewPost {
  content: string;
  category: PostCategory | null;
  file?: Blob;
}

/** What is not chosen is no part of the form. */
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
