import { defineConfig } from 'vite';

export default defineConfig({
  publicDir: 'content/build',
  build: {
    target: 'es2022',
    assetsDir: 'code',
    rollupOptions: { input: ['index.html', 'gallery.html'] },
  },
});
