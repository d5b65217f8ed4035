import { URLSearchParams } from '#core/url/URLSearchParams';

/**
 * Returns a parameter of the page's address, or an empty text if there is none.
 *
 * @waiting for links that open the game with something of their own, such as a campaign
 */
export const urlParameter = (name: string): string =>
  String(new URLSearchParams(globalThis.location?.search).get(name) ?? '');
