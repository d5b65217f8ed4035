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
 * Resolves when the animation is over, or when the node is switched off or destroyed, which stops the
 * animation.
 */
export const playOn = (node: Node, start: () => Promise<unknown> | null): Promise<void> =>
  new Playing(node, start).run();
