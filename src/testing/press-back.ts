import { TestBed } from '@angular/core/testing';
import { Platform } from '@ionic/angular/platform';

interface Handler {
  priority: number;
  handler: (passOn: () => void) => void;
}

/**
 * Presses the phone's back button. As in Ionic, the handler with the highest priority runs first, and the next one only
 * if it calls `passOn`. Screens that earlier tests have left in the document do not react.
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
