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
    const { key, params } = runtimeWords(nameOf() ?? '');
    window.getLayout('header').setTitle(key, params);
  };
  window.node.addComponent(TranslatedView, { fill });
}
