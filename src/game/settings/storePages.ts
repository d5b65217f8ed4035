/** Returns the addresses at which players review the game: first that of the store's app, then that of its web page. */
export const storePages = (id: string): readonly string[] =>
  ['market://details', 'https://play.google.com/store/apps/details'].map(
    (page) => `${page}?id=${encodeURIComponent(id)}`,
  );
