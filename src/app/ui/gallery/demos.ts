import type { Routes } from '@angular/router';

/** One page for each group of components. A new demo needs a file in `demos/` and a line here. */
export const demoRoutes: Routes = [
  { path: 'labels', loadComponent: () => import('./demos/labels.demo') },
  { path: 'buttons', loadComponent: () => import('./demos/buttons.demo') },
  { path: 'fields', loadComponent: () => import('./demos/fields.demo') },
  { path: 'forms', loadComponent: () => import('./demos/forms.demo') },
  { path: 'people', loadComponent: () => import('./demos/people.demo') },
  { path: 'headers', loadComponent: () => import('./demos/headers.demo') },
  { path: 'cards', loadComponent: () => import('./demos/cards.demo') },
  { path: 'calendar', loadComponent: () => import('./demos/calendar.demo') },
  { path: 'help', loadComponent: () => import('./demos/help.demo') },
  { path: 'texts', loadComponent: () => import('./demos/texts.demo') },
  { path: 'banners', loadComponent: () => import('./demos/banners.demo') },
];
