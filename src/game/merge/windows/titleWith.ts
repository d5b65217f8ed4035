import { TranslatedView } from '#framework/i18n/TranslatedView';
import type { HeaderWindowLayoutComponent } from '#framework/ui/windows/HeaderWindowLayoutComponent';
import type { WindowWith } from '#framework/ui/windows/Windows';
import { runtimeWords } from '#game/kit/pieces/texts';

/** Sets the title of a window to the name of an item, and keeps it in the player's language. */
export function titleWith(
  window: WindowWith<{ readonly header: HeaderWindowLayoutComponent }>,
  nameOf: () => string | null,
): void {
  const fill = () => {
    // Keep "(lvl 10)" together, so that its end is not alone in a second line.
    const name = (nameOf() ?? '').replace(/ (?=\d+\)$)/, '\u00a0');
    const { key, params } = runtimeWords(name);
    window.getLayout('header').setTitle(key, params);
  };
  window.node.addComponent(TranslatedView, { fill });
}
