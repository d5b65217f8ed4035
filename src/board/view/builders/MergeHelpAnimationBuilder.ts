import { FunctionAnimation } from '../../animations/FunctionAnimation';
import type { Entity } from '../../entities/Entity';
import type {
  AnimationData,
  AnimationGroups,
  GameActionBuilder,
} from '../../systems/game-action/GameActionBuilder';
import type { Hint } from '../../systems/merge-help-system/MergeHelpStrategy';

export interface HelpRecord {
  key: string;
  /** None when the hint is over. */
  help?: Hint;
}

/** Makes the animations of a hint; the hint ends with their `stop`. */
export type HintBuilder = (hint: Hint, key: string) => AnimationGroups;

/** Shows hints, by their keys, until the player does something. */
export class MergeHelpAnimationBuilder implements GameActionBuilder<HelpRecord> {
  readonly #builders: Readonly<Record<string, HintBuilder>>;
  readonly #shown = new Map<string, AnimationGroups>();

  constructor(builders: Readonly<Record<string, HintBuilder>> = {}) {
    this.#builders = builders;
  }

  build = (records: readonly HelpRecord[]): AnimationGroups =>
    records.flatMap(({ key, help }) => (help ? this.#show(key, help) : this.#hide(key)));

  #show(key: string, hint: Hint): AnimationGroups {
    const groups = this.#builders[key]?.(hint, key) ?? [];
    if (groups.length > 0) this.#shown.set(key, groups);
    return groups;
  }

  #hide(key: string): AnimationGroups {
    const shown = this.#shown.get(key) ?? [];
    this.#shown.delete(key);
    return shown
      .flat()
      .map(({ animation }) => [{ animation: new FunctionAnimation(() => animation.stop()) }]);
  }
}

/** Points out each item of the hint by itself. */
export const hintEach =
  (create: (entity: Entity) => readonly AnimationData[]): HintBuilder =>
  ({ entities = [] }) =>
    entities.map(create).filter((group) => group.length > 0);

/** Points out two items that can be merged. */
export const hintPair =
  (create: (entity: Entity, other: Entity) => readonly AnimationData[]): HintBuilder =>
  ({ entity1, entity2 }) => {
    const group = entity1 && entity2 ? create(entity1, entity2) : [];
    return group.length > 0 ? [group] : [];
  };
