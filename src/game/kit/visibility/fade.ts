import type { Node } from '#engine/nodes/Node';
import { seq, set, to } from '#engine/runs/steps';

const FADE = 'fade';

/**
 * Fades a node in, or out until it is inactive. It replaces a fade that is still running, whose promise then resolves.
 */
export function fade(node: Node, isVisible: boolean, seconds: number): Promise<void> {
  stopFade(node);
  // Runs of an inactive node do not advance, so the promise would never resolve.
  const duration = node.activeInHierarchy ? seconds : 0;
  const step = seq(to(duration, { opacity: isVisible ? 255 : 0 }), set({ active: isVisible }));
  return node.run(step, FADE).done;
}

export const stopFade = (node: Node): void => node.stopRuns(FADE);

export const isFading = (node: Node): boolean => node.countRuns(FADE) > 0;
