import { Inject } from '#core/di/Inject';
import type { Size } from '#engine/geometry';
import { Component } from '#engine/nodes/Component';
import type { Node } from '#engine/nodes/Node';
import { definePrefab } from '#engine/scenes/prefabs';
import { has, tree } from '#engine/scenes/tree';
import { Playback } from '#game/kit/sounds/AudioConfig';

/** The sound of an effect that builds or removes something, and that of one that shines. */
const sounds = { work: Playback.RemoveBox, shine: Playback.RestoreGenerator } as const;

/** Creates the parts of an effect to fit the size of its object. */
export class PrefabAnimationViewComponent extends Component {
  fill: (objectSize: Size) => readonly Node[] = () => [];
  sound: keyof typeof sounds | null = null;

  init({ objectSize }: { readonly objectSize: Size }): void {
    for (const part of this.fill(objectSize)) this.node.addChild(part);
    if (this.sound) Inject(this, 'PlaySound')(sounds[this.sound]);
  }
}

/** The names of the effects that play over objects. `objectAnimations` says when each one plays. */
export type EffectName =
  | 'hammer'
  | 'hammer_wall'
  | 'paint-brush'
  | 'paint-roller'
  | 'watering'
  | 'cleaning'
  | 'dust'
  | 'leaves'
  | 'garbage'
  | 'star-shine'
  | 'visibility-star-shine';

/** Defines an effect in "meta/animations". Its parts move until the effect is destroyed. */
export const defineEffect = (
  name: EffectName,
  fill: PrefabAnimationViewComponent['fill'],
  sound: keyof typeof sounds = 'work',
): void =>
  void definePrefab(
    `meta/animations/${name}`,
    () => tree(name, {}, has(PrefabAnimationViewComponent, { fill, sound })),
    ['meta/tools'],
  );
