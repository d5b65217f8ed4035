import type { Node } from '#engine/nodes/Node';

/**
 * Resolves when a touch ends on one of the nodes, or on something in them; at once without nodes. Rejects when the last
 * of them leaves the screen, such as the widget of an event that ends: nobody could ever touch it.
 */
export async function nextTap(nodes: readonly Node[]): Promise<void> {
  if (nodes.length === 0) return;
  const owner = {};
  try {
    await new Promise<void>((resolve, reject) => {
      const leave = () => {
        if (!nodes.some((node) => node.activeInHierarchy))
          reject(new Error(`Gone before it was touched: ${nodes.map(({ name }) => name).join(', ')}`));
      };
      for (const node of nodes) {
        // Before the node's own listeners, and also for touches that these keep to themselves.
        node.on('touch-end', () => resolve(), owner, true);
        node.on('active-changed', leave, owner);
      }
    });
  } finally {
    for (const node of nodes) node.off(undefined, undefined, owner);
  }
}
