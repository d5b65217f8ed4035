import type { Node } from './Node';

export const DEFAULT_GROUP = 'default';

/** The groups that are drawn above the scene, from the lowest. */
export const GROUPS: readonly string[] = ['mapHighlight', 'highlight'];

/** Nodes that may have a group of their own; whoever draws the groups drops those that no longer have. */
export const lifted = new Set<Node>();
