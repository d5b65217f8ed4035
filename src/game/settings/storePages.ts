/** Where players review the game: in the store itself, else on its page. */
export const storePages = (id: string): readonly string[] =>
  ['market://details', 'https://play.google.com/store/apps/details'].map(
    (page) => `${page}?id=${encodeURIComponent(id)}`,
  );
