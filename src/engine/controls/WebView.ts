import { PageElement } from './PageElement';

/** Shows a web page within the game. */
export class WebView extends PageElement<HTMLIFrameElement> {
  #url = '';

  get url(): string {
    return this.#url;
  }

  /** Accepts only http and https: "javascript:" and "data:" addresses could run code with the game's rights. */
  set url(url: string) {
    const { protocol } = new URL(url);
    if (protocol !== 'http:' && protocol !== 'https:') throw new Error(`Cannot show a page: ${protocol}`);
    this.#url = url;
    if (this.element) this.#show(this.element);
  }

  protected override createElement(): HTMLIFrameElement {
    const element = document.createElement('iframe');
    // Without "allow-top-navigation": the page cannot navigate the game away.
    element.sandbox.add('allow-scripts', 'allow-forms', 'allow-popups');
    element.referrerPolicy = 'no-referrer';
    if (this.#url) this.#show(element);
    return element;
  }

  #show(element: HTMLIFrameElement): void {
    // A page of the game's own origin could reach into the game and remove its sandbox.
    const isForeign = new URL(this.#url).origin !== location.origin;
    element.sandbox.toggle('allow-same-origin', isForeign);
    element.src = this.#url;
  }
}
