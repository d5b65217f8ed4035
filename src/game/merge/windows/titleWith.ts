import { TranslatedView } from '#framework/i18n/TranslatedView';
import type { HeaderWindowLayoutComponent } from '#framework/ui/windows/HeaderWindowLayoutComponent';
import type { WindowWith } from '#framework/ui/windows/Windows';
import { runtimeWords } from '#game/kit/pieces/texts';

/** Titles a window with the name of an item, in the language that the player has now. */
export function titleWith(
  window: WindowWith<{ readonly header: HeaderWindowLayoutComponent }>,
  nameOf: () => string | null,
): void {
  const fill = () => {
    // The end of "(lvl 10)" must not stand alone in a second line.
    const name = (nameOf() ?? '').replace(/ (?=\d+\)$)/, '\u00a0');
    const { key, params } = runtimeWords(name);
    window.getLayout('header').setTitle(key, params);
  };
  window.node.addComponent(TranslatedView, { fill });
}
