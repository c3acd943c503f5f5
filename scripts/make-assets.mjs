/** Makes the app's icons, animations and pictures again; with unchanged drawings the files stay the same. */
import './assets/icons.mjs';
import './assets/animations.mjs';
import './assets/pictures.mjs';
