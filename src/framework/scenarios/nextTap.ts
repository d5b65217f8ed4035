import type { Node } from '#engine/nodes/Node';

/** Resolves when a touch ends on one of the nodes, or on something in them; at once without nodes. */
export function nextTap(nodes: readonly Node[]): Promise<void> {
  if (nodes.length === 0) return Promise.resolve();
  return new Promise((resolve) => {
    const owner = {};
    const end = () => {
      for (const node of nodes) node.off('touch-end', end, owner);
      resolve();
    };
    // Before the node's own listeners, and also for touches that these keep to themselves.
    for (const node of nodes) node.on('touch-end', end, owner, true);
  });
}
