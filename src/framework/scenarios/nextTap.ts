import type { Node } from '#engine/nodes/Node';

/**
 * Resolves when a touch ends on one of the nodes or inside it, and at once if there are no nodes. Rejects when the last
 * of them leaves the screen, such as the widget of an event that ends, since nobody can touch it any more.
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
        // As a capture listener, it also gets the touches whose events the node does not pass on.
        node.on('touch-end', () => resolve(), owner, true);
        node.on('active-changed', leave, owner);
      }
    });
  } finally {
    for (const node of nodes) node.off(undefined, undefined, owner);
  }
}
