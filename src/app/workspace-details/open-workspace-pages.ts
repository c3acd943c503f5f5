import { Injectable } from '@angular/core';

/**
 * The framework brings an address that is still open beneath others back as it was left, and drops what lay
 * above it. A workspace that is chosen again gets a page of its own by an address of its own.
 */
@Injectable({ providedIn: 'root' })
export class OpenWorkspacePages {
  private readonly slugs: string[] = [];

  /** Gives what to do when the page closes. */
  add(slug: string): () => void {
    this.slugs.push(slug);
    return () => {
      this.slugs.splice(this.slugs.indexOf(slug), 1);
    };
  }

  /** For the end of the path: the framework looks at no query. */
  visitOf(slug: string): { visit?: number } {
    const visits = this.slugs.filter((open) => open === slug).length;
    return visits ? { visit: visits + 1 } : {};
  }
}
