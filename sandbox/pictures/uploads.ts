import { memory } from '../http/memory';
import { picture } from './pictures';

const uploads = memory(() => new Map<string, File>());

/** Keeps what a member sent and gives its address. */
export function keepUpload(file: File): string {
  const name = `upload-${uploads.current.size + 1}`;
  uploads.current.set(name, file);
  return picture(`uploads/${name}`);
}

export function uploaded(name: string): File | undefined {
  return uploads.current.get(name);
}
