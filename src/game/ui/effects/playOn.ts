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

/** Resolves with what is started, and also when the node is switched off or destroyed: it stands still then. */
export const playOn = (node: Node, start: () => Promise<unknown> | null): Promise<void> =>
  new Playing(node, start).run();
