import { Sprite } from '#engine/drawing/Sprite';
import type { Node } from '#engine/nodes/Node';
import { instantiate, type Prefab } from '#engine/scenes/prefabs';
import type { UserItemNames } from '#framework/user-items/UserItemNames';
import { VFXComponent } from './VFXComponent';

export interface RewardEffects<Effect> {
  /** Shown behind the reward on its way. */
  readonly trail?: Effect;
  /** Shown where the reward arrives. */
  readonly fireworks?: Effect;
}

/** By spec and name of a reward. Names that are not listed have the effects of "default", other specs have none. */
export type EffectTable = { readonly default?: RewardEffects<Prefab> } & {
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
  constructor(private readonly effects: EffectTable) {}

  /**
   * Returns the effects, which the caller starts. They are destroyed with their nodes, or when they are over.
   */
  addVFX(
    { spec, name }: { readonly spec: string; readonly name: string },
    nodes: RewardEffects<Node>,
  ): RewardEffects<VFXComponent> {
    const rows = this.effects as Rows;
    const row = rows[spec];
    const { trail, fireworks } = (row ? (row[name] ?? row.default) : this.effects.default) ?? {};
    return { trail: attach(trail, nodes.trail), fireworks: attach(fireworks, nodes.fireworks) };
  }
}

function attach(prefab: Prefab | undefined, target: Node | undefined): VFXComponent | undefined {
  if (!prefab || !target) return undefined;
  const effect = instantiate(prefab).findComponent(VFXComponent);
  if (!effect) return undefined;
  const frame = effect.spriteFromParent && target.findComponent(Sprite)?.frame;
  if (frame) effect.setSpriteFrame(frame);
  target.addChild(effect.node, effect.backLayout ? 0 : undefined);
  return effect;
}
