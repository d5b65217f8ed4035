import type { Size } from '#engine/geometry';
import { Component } from '#engine/nodes/Component';
import type { Node } from '#engine/nodes/Node';
import { definePrefab } from '#engine/scenes/prefabs';
import { has, tree } from '#engine/scenes/tree';

/** Makes the parts of an effect for the size of the object that it plays over. */
export class PrefabAnimationViewComponent extends Component {
  fill: (objectSize: Size) => readonly Node[] = () => [];

  init({ objectSize }: { readonly objectSize: Size }): void {
    for (const part of this.fill(objectSize)) this.node.addChild(part);
  }
}

/** An effect of "meta/animations". Its parts move by themselves until the effect is destroyed. */
export const defineEffect = (name: string, fill: PrefabAnimationViewComponent['fill']): void =>
  void definePrefab(
    `meta/animations/${name}`,
    () => tree(name, {}, has(PrefabAnimationViewComponent, { fill })),
    ['meta/tools'],
  );
