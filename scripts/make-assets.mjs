/** Creates the app's animations and pictures again. Run it after a change to their drawings. */
import './assets/animations.mjs';
import './assets/pictures.mjs';
