import { WebView } from '#engine/controls/WebView';
import { TouchBlocker } from '#engine/input/TouchBlocker';
import { ComponentPrefab } from '#engine/scenes/ComponentPrefab';
import { aligned, has, picture, tree } from '#engine/scenes/tree';
import { WebViewWindowLayoutComponent } from '#framework/ui/windows/WebViewWindowLayoutComponent';
import { covering } from '#game/kit/pieces/layouts';

/** A web page on a sheet below the title. */
export const pageLayout = new ComponentPrefab('windows/layouts/webView', () => {
  const page = tree('page', {}, has(WebView), aligned({ left: 28, right: 28, top: 28, bottom: 34 }));
  const sheet = aligned({ left: 24, right: 24, top: 290, bottom: 60 });
  const node = tree(
    'content',
    {},
    covering,
    picture('resources/common/panel', {}, sheet, has(TouchBlocker), page),
  );
  return node.addComponent(WebViewWindowLayoutComponent, { webView: page.need(WebView) });
});
