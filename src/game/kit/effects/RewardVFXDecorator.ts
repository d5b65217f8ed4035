import type { Node } from '#engine/nodes/Node';
import type { Prefab } from '#engine/scenes/prefabs';
import type { UserItemNames } from '#framework/user-items/UserItemNames';
import { attachEffect } from './attachEffect';
import type { VFXComponent } from './VFXComponent';

export interface RewardEffects<Effect> {
  /** Shown behind the reward while it flies. */
  readonly trail?: Effect;
  /** Shown at the place where the reward arrives. */
  readonly fireworks?: Effect;
}

/** The effects by spec and name of a reward. A name without an entry has the effects of "default". */
export type EffectTable = {
  readonly [Spec in keyof UserItemNames]?: {
    readonly [Name in UserItemNames[Spec] | 'default']?: RewardEffects<Prefab>;
  };
};

/** The same table for keys that the compiler does not know. */
type Rows = Readonly<Partial<Record<string, Readonly<Partial<Record<string, RewardEffects<Prefab>>>>>>>;

declare module '#core/di/Services' {
  interface Services {
    RewardVFXDecorator: RewardVFXDecorator;
  }
}

/** Adds the effects for a kind of reward to the reward itself and to its goal. */
export class RewardVFXDecorator {
  constructor(
    private readonly effects: EffectTable,
    /** The effects for specs that are not in the table. */
    private readonly otherEffects: RewardEffects<Prefab> = {},
  ) {}

  /** Returns the effects, which the caller starts. They are destroyed at their end, or together with their nodes. */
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
