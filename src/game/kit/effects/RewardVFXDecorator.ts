import type { Node } from '#engine/nodes/Node';
import type { Prefab } from '#engine/scenes/prefabs';
import type { UserItemNames } from '#framework/user-items/UserItemNames';
import { attachEffect } from './attachEffect';
import type { VFXComponent } from './VFXComponent';

export interface RewardEffects<Effect> {
  /** Shown behind the reward on its way. */
  readonly trail?: Effect;
  /** Shown where the reward arrives. */
  readonly fireworks?: Effect;
}

/** By spec and name of a reward. Names that are not listed have the effects of "default". */
export type EffectTable = {
  readonly [Spec in keyof UserItemNames]?: {
    readonly [Name in UserItemNames[Spec] | 'default']?: RewardEffects<Prefab>;
  };
};

/** The table with keys that the compiler does not know. */
type Rows = Readonly<Partial<Record<string, Readonly<Partial<Record<string, RewardEffects<Prefab>>>>>>>;

declare module '#core/di/Services' {
  interface Services {
    RewardVFXDecorator: RewardVFXDecorator;
  }
}

/** Attaches to a reward, and to where it flies, the effects that go with its kind. */
export class RewardVFXDecorator {
  constructor(
    private readonly effects: EffectTable,
    /** Of specs that the table does not have. */
    private readonly otherEffects: RewardEffects<Prefab> = {},
  ) {}

  /**
   * Returns the effects, which the caller starts. They are destroyed with their nodes, or when they are over.
   */
  addVFX(
    { spec, name }: { readonly spec: string; readonly name: string },
    nodes: RewardEffects<Node>,
  ): RewardEffects<VFXComponent> {
    const rows: Rows = this.effects;
    const row = rows[spec];
    const effects = row ? (row[name] ?? row.default) : this.otherEffects;
    return {
      trail: attachEffect(nodes.trail, effects?.trail),
      fireworks: attachEffect(nodes.fireworks, effects?.fireworks),
    };
  }
}
