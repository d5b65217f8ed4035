import type { EntityChoice } from '#board/systems/probability-system/SelectEntityProbabilitySystem';
import { WindowAction, type WindowActionOptions } from '#framework/ui/windows/WindowAction';
import type { WindowWith } from '#framework/ui/windows/Windows';
import type { DrawnLayout } from '#game/kit/windows/drawnLayout';
import type { SelectItemContent } from './selectItemLayout';

type Needed = { readonly content: DrawnLayout<SelectItemContent> };

export interface ChestChoice {
  readonly choice: EntityChoice;
  /** Makes this item the only content of the chest. */
  readonly select: (item: string) => void;
  /** Opens the chest. */
  readonly confirm: () => void;
}

export type ShowSelectItemWindowOptions = WindowActionOptions<Needed> & Partial<ChestChoice>;

/** Lets the player choose the content of a chest. */
export class ShowSelectItemWindowAction extends WindowAction<Needed, ShowSelectItemWindowOptions> {
  protected override configureWindow(window: WindowWith<Needed>): void {
    const { choice, select, confirm } = this.options;
    if (!choice) return;
    let isConfirmed = false;
    window.getLayout('content').setContent({
      chest: choice.entity.type,
      items: choice.entities,
      select: (item) => select?.(item),
      confirm: () => {
        // A second tap may come while the window closes.
        if (isConfirmed) return;
        isConfirmed = true;
        confirm?.();
        return this.closeWindow(window);
      },
    });
  }
}
