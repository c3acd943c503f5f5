/** Makes the app's animations and pictures again; with unchanged drawings the files stay the same. */
import './assets/animations.mjs';
import './assets/pictures.mjs';
