import { Inject } from '#core/di/Inject';
import type { Size } from '#engine/geometry';
import { Component } from '#engine/nodes/Component';
import type { Node } from '#engine/nodes/Node';
import { definePrefab } from '#engine/scenes/prefabs';
import { has, tree } from '#engine/scenes/tree';
import { Playback } from '#game/kit/sounds/AudioConfig';

/** What is heard of an effect: something is built or cleared away, or it shines. */
const sounds = { work: Playback.RemoveBox, shine: Playback.RestoreGenerator } as const;

/** Makes the parts of an effect for the size of the object that it plays over. */
export class PrefabAnimationViewComponent extends Component {
  fill: (objectSize: Size) => readonly Node[] = () => [];
  sound: keyof typeof sounds | null = null;

  init({ objectSize }: { readonly objectSize: Size }): void {
    for (const part of this.fill(objectSize)) this.node.addChild(part);
    if (this.sound) Inject(this, 'PlaySound')(sounds[this.sound]);
  }
}

/** What plays over objects. `objectAnimations` says when. */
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

/** An effect of "meta/animations". Its parts move by themselves until the effect is destroyed. */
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
