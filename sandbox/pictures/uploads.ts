import { memory } from '../http/memory';
import { picture } from './pictures';

const uploads = memory(() => new Map<string, File>());

/** Keeps a picture that a member has sent, and returns its address. */
export function keepUpload(file: File): string {
  const name = `upload-${uploads.current.size + 1}`;
  uploads.current.set(name, file);
  return picture(`uploads/${name}`);
}

export function uploaded(name: string): File | undefined {
  return uploads.current.get(name);
}
