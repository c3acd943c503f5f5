import { sameTag, type SheriffConfig } from '@softarc/sheriff-core';

/** Arrows point one way: areas use `ui` and `core`, `ui` uses `core`, and no area reaches into another's pages. */
export const config: SheriffConfig = {
  entryFile: 'src/main.ts',
  enableBarrelLess: true,
  modules: {
    'src/settings': ['core'],
    'src/app/core/routes': ['routes'],
    'src/app/core/start': ['start'],
    'src/app/core': ['core'],
    'src/app/ui': ['ui'],
    'src/app/<area>/pages': ['area:<area>', 'pages'],
    'src/app/<area>': ['area:<area>', 'open'],
  },
  depRules: {
    root: '*',
    routes: '*',
    start: '*',
    '*': 'core',
    core: 'area:sign-in',
    ui: 'ui',
    pages: ['pages', 'open', 'ui'],
    open: ['pages', 'open', 'ui'],
    'area:*': [sameTag, 'open', 'ui'],
  },
};
