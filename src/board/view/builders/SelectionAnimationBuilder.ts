import { FunctionAnimation } from '../../animations/FunctionAnimation';
import type { Selection } from '../../components/SelectionStateComponent';
import type { AnimationData, GameActionBuilder } from '../../systems/game-action/GameActionBuilder';
import { BounceAnimation, type BounceOptions } from '../animations/itemAnimations';
import { unawaited } from '../animations/motion';
import { nodeOf } from '../nodeOf';
import type { SelectionViewComponent } from '../SelectionViewComponent';

/** Moves the frame to the selected cell, or hides it when nothing is selected. */
export class SelectionAnimationBuilder implements GameActionBuilder<Selection> {
  readonly #view: SelectionViewComponent;
  readonly #showSync: boolean;

  constructor(view: SelectionViewComponent, { showSync = true } = {}) {
    this.#view = view;
    this.#showSync = showSync;
  }

  build = (selections: readonly Selection[]): readonly AnimationData[][] =>
    selections.flatMap(({ cell, entity }) => {
      if (!cell || !entity) {
        void this.#view.hide();
        return [];
      }
      const show = () => {
        const shown = this.#view.show(cell);
        return this.#showSync ? shown : undefined;
      };
      return [[{ animation: new FunctionAnimation(show) }]];
    });
}

export interface BounceOnSelectOptions extends BounceOptions {
  /** Whether the board waits for the end. */
  syncAnimation?: boolean;
  /** The sources of selections after which the item bounces. By default all. */
  sources?: readonly symbol[];
}

export class BounceOnSelectAnimationBuilder implements GameActionBuilder<Selection> {
  readonly #options: BounceOnSelectOptions;

  constructor(options: BounceOnSelectOptions = {}) {
    this.#options = options;
  }

  build = (selections: readonly Selection[]): readonly AnimationData[][] =>
    selections.flatMap(({ source, entity }) => {
      const { sources, syncAnimation, ...options } = this.#options;
      const node = entity && nodeOf(entity);
      if (!node || !source || (sources && !sources.includes(source))) return [];
      const animation = new BounceAnimation(node, { restScale: 1, ...options });
      return [[{ target: entity, animation: syncAnimation ? animation : unawaited(animation) }]];
    });
}
