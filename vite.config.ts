import { defineConfig } from 'vite';
import { freshAssets } from './scripts/setup/freshAssets.js';

export default defineConfig({
  plugins: [freshAssets()],
  publicDir: 'content/build',
  build: {
    target: 'es2022',
    assetsDir: 'code',
    rollupOptions: { input: ['index.html', 'gallery.html'] },
  },
});
