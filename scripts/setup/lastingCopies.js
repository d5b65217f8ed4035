/**
 * Lets browsers keep files forever if their address changes with their content. For all others, browsers ask whether
 * they have changed.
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
      // Only requests for missing files get here, and these must not be kept.
      return () =>
        middlewares.use((_, response, next) => {
          response.removeHeader('Cache-Control');
          next();
        });
    },
  };
}
