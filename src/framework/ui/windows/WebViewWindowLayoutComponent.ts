import type { WebView } from '#engine/controls/WebView';
import { WindowLayoutComponent } from './WindowLayoutComponent';

export class WebViewWindowLayoutComponent extends WindowLayoutComponent {
  webView!: WebView;

  override setContent({ url }: { readonly url: string }): void {
    this.webView.url = url;
  }
}
