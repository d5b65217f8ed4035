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
  /** The hint is missing when it has ended. */
  help?: Hint;
}

/** Creates the animations of a hint. They are stopped when the hint ends. */
export type HintBuilder = (hint: Hint, key: string) => AnimationGroups;

/** Shows hints until the player does something. Each key has its own animations. */
export class MergeHelpAnimationBuilder implements GameActionBuilder<HelpRecord> {
  readonly #builders: Readonly<Record<string, HintBuilder>>;
  readonly #shown = new Map<string, AnimationGroups>();

  constructor(builders: Readonly<Record<string, HintBuilder>> = {}) {
    this.#builders = builders;
  }

  build = (records: readonly HelpRecord[]): AnimationGroups =>
    records.flatMap(({ key, help }) => (help ? this.#show(key, help) : this.#hide(key)));

  /** Ends all hints. */
  endAll = (): AnimationGroups => [...this.#shown.keys()].flatMap((key) => this.#hide(key));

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

/** Creates animations for each item of the hint separately. */
export const hintEach =
  (create: (entity: Entity) => readonly AnimationData[]): HintBuilder =>
  ({ entities = [] }) =>
    entities.map(create).filter((group) => group.length > 0);

/** Creates animations for two items that can be merged. */
export const hintPair =
  (create: (entity: Entity, other: Entity) => readonly AnimationData[]): HintBuilder =>
  ({ entity1, entity2 }) => {
    const group = entity1 && entity2 ? create(entity1, entity2) : [];
    return group.length > 0 ? [group] : [];
  };
