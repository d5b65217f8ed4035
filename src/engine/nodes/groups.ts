import type { Node } from './Node';

export const DEFAULT_GROUP = 'default';

/** The groups that are drawn above the scene, the lowest first. */
export const GROUPS: readonly string[] = ['mapHighlight', 'highlight', 'foreground'];

/** All active nodes with a group of their own. `stage` removes those that no longer are. */
export const lifted = new Set<Node>();
