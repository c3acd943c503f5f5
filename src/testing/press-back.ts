import { TestBed } from '@angular/core/testing';
import { Platform } from '@ionic/angular/platform';

interface Handler {
  priority: number;
  handler: (passOn: () => void) => void;
}

/**
 * The phone's back button, as the framework treats it: the highest handler first, the next one only when it
 * passes on. Other tests' screens, of which the document may still hold some, do not hear it.
 */
export function pressBack(): void {
  const handlers: Handler[] = [];
  const register = (priority: number, handler: Handler['handler']) =>
    handlers.push({ priority, handler });
  TestBed.inject(Platform).backButton.next({ register });
  handlers.sort((a, b) => b.priority - a.priority);
  const run = () => {
    handlers.shift()?.handler(run);
  };
  run();
}
