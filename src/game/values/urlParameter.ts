import { URLSearchParams } from '#core/url/URLSearchParams';

/**
 * A parameter of the page's address; empty when there is no such parameter, or no page.
 *
 * @waiting for links that open the game with something of their own, such as a campaign
 */
export const urlParameter = (name: string): string =>
  String(new URLSearchParams(globalThis.location?.search).get(name) ?? '');
