import { Button } from '#engine/controls/Button';
import type { TouchEvent } from '#engine/input/TouchEvent';
import type { Node } from '#engine/nodes/Node';
import { easings } from '#engine/runs/easings';
import { to } from '#engine/runs/steps';
import type { Part } from '#engine/scenes/tree';

export type Click = () => unknown;

export interface PressableOptions extends Partial<Node> {
  click?: Click;
}

/** Makes a node a button that shrinks while it is pressed. */
export const pressable =
  (click?: Click, interactable = true): Part =>
  (node) => {
    const button = node.addComponent(Button, { clicks: click ? [click] : [], interactable });
    node.on('touch-start', ({ touch }: TouchEvent) => {
      if (!button.interactable) return;
      node.run(to(0.06, { scale: 0.94 }), 'press');
      void touch.released.then(() => {
        node.stopRuns('press');
        node.run(to(0.25, { scale: 1 }, easings.backOut), 'press');
      });
    });
  };
