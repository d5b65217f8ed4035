/**
 * Lets browsers keep for good what has a print of its contents in its address. Of all else, they ask whether it has
 * changed.
 * @returns {import('vite').Plugin}
 */
export function lastingCopies() {
  return {
    name: 'lasting-copies',
    configurePreviewServer({ middlewares }) {
      middlewares.use(({ url }, response, next) => {
        if (/^\/(code|assets\/.+)\//.test(url))
          response.setHeader('Cache-Control', 'public, max-age=31536000, immutable');
        next();
      });
      // Whoever gets here has asked for a file that does not exist.
      return () =>
        middlewares.use((_, response, next) => {
          response.removeHeader('Cache-Control');
          next();
        });
    },
  };
}
