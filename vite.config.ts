import { defineConfig } from 'vite';
import { freshAssets } from './scripts/setup/freshAssets.js';
import { lastingCopies } from './scripts/setup/lastingCopies.js';

const pages = ['index.html', 'gallery.html', 'privacy.html'];

export default defineConfig({
  plugins: [freshAssets(), lastingCopies()],
  publicDir: 'content/build',
  server: {
    // While developing, files are handed out as they are: those of the game, but not its players.
    fs: { allow: [...pages, 'studies.html', 'src', 'content', 'node_modules'] },
  },
  build: {
    target: 'es2022',
    // Compressed, the largest has less than 200 kB.
    chunkSizeWarningLimit: 700,
    assetsDir: 'code',
    rollupOptions: { input: pages },
  },
});
