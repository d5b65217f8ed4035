import { defineConfig } from 'vite';
import { freshAssets } from './scripts/setup/freshAssets.js';
import { lastingCopies } from './scripts/setup/lastingCopies.js';
import { leanPages } from './scripts/setup/leanPages.js';

const pages = ['index.html', 'gallery.html', 'privacy.html'];

export default defineConfig({
  plugins: [freshAssets(), lastingCopies(), leanPages()],
  publicDir: 'content/build',
  server: {
    // While developing, files are handed out as they are: those of the game, but not its players.
    fs: { allow: [...pages, 'studies.html', 'src', 'content', 'node_modules'] },
  },
  build: {
    // Also runs in Safari 15.4 and Chromium 92. If these were named, all private fields would be replaced, which makes
    // the game slower and 25 kB larger.
    target: 'safari16',
    // Compressed, the largest has less than 200 kB.
    chunkSizeWarningLimit: 700,
    assetsDir: 'code',
    rollupOptions: { input: pages },
  },
});
