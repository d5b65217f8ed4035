import { URLSearchParams } from './URLSearchParams';

const ADDRESS = /^(https?:)\/\/?([^:/$]+)(?::(\d+))?(?:(\/[^?#]*)(?:\?([^#]*))?(#.*)?)?$/is;
const defaultPorts: Readonly<Record<string, string>> = { 'http:': '80', 'https:': '443' };

/** An absolute web address. Unlike the browser's `URL`, it does not percent-encode anything. */
export class URL {
  protocol: string;
  hostname: string;
  /** Empty for the default port of the protocol. */
  port: string;
  pathname: string;
  hash: string;
  #searchParams: URLSearchParams;
  #search: string;

  /** `href` keeps the given text, even when other fields change. */
  constructor(public href: string) {
    const parts = ADDRESS.exec(href);
    if (!parts) throw new Error(`Not a web address: ${href}`);
    const [, protocol = '', hostname = '', port = '', pathname = '', search = '', hash = ''] = parts;
    this.protocol = protocol;
    this.hostname = hostname;
    this.port = port === defaultPorts[protocol.toLowerCase()] ? '' : port;
    this.pathname = pathname;
    this.hash = hash;
    this.#search = search;
    this.#searchParams = new URLSearchParams(search);
  }

  /** `null` for a text that is no absolute web address. */
  static parse(text: string): URL | null {
    return ADDRESS.test(text) ? new URL(text) : null;
  }

  get searchParams(): URLSearchParams {
    return this.#searchParams;
  }

  get search(): string {
    return this.#search;
  }

  set search(text: string) {
    this.#search = text;
    this.#searchParams = new URLSearchParams(text);
  }

  toString(): string {
    const protocol = this.protocol && `${this.protocol}//`;
    const port = this.port && `:${this.port}`;
    const query = this.#searchParams.toString();
    return `${protocol}${this.hostname}${port}${this.pathname}${query && `?${query}`}${this.hash}`;
  }

  toJSON(): string {
    return this.toString();
  }
}
