import { PageElement } from './PageElement';

/** A page of the web within the game. */
export class WebView extends PageElement<HTMLIFrameElement> {
  #url = '';

  get url(): string {
    return this.#url;
  }

  /** Takes addresses of the web alone: others could run code in the game's own name. */
  set url(url: string) {
    const { protocol } = new URL(url);
    if (protocol !== 'http:' && protocol !== 'https:') throw new Error(`Cannot show a page: ${protocol}`);
    this.#url = url;
    if (this.element) this.element.src = url;
  }

  protected override createElement(): HTMLIFrameElement {
    const element = document.createElement('iframe');
    // All that pages need, except to take the game's place.
    element.sandbox.add('allow-scripts', 'allow-same-origin', 'allow-forms', 'allow-popups');
    element.referrerPolicy = 'no-referrer';
    if (this.#url) element.src = this.#url;
    return element;
  }
}
