import { NodeAnimation } from '#board/view/animations/NodeAnimation';
import type { Node } from '#engine/nodes/Node';

class Playing extends NodeAnimation {
  constructor(
    node: Node,
    private readonly start: () => Promise<unknown> | null,
  ) {
    super(node);
  }

  protected override play(): Promise<unknown> | null {
    return this.start();
  }
}

/**
 * Resolves at the end of the animation. If the node is deactivated or destroyed, the animation stops and the promise
 * resolves, too.
 */
export const playOn = (node: Node, start: () => Promise<unknown> | null): Promise<void> =>
  new Playing(node, start).run();
