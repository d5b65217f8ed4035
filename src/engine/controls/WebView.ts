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
    if (this.element) this.#show(this.element);
  }

  protected override createElement(): HTMLIFrameElement {
    const element = document.createElement('iframe');
    // All that pages need, except to take the game's place.
    element.sandbox.add('allow-scripts', 'allow-forms', 'allow-popups');
    element.referrerPolicy = 'no-referrer';
    if (this.#url) this.#show(element);
    return element;
  }

  #show(element: HTMLIFrameElement): void {
    // A page from where the game comes from could reach into it, and so lives without its storage.
    const isForeign = new URL(this.#url).origin !== location.origin;
    element.sandbox.toggle('allow-same-origin', isForeign);
    element.src = this.#url;
  }
}
