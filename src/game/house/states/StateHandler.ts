import type { Properties } from '#content/maps/MapDocuments';
import type { Node } from '#engine/nodes/Node';

/** Shows the states of an object on one node of the map. */
export interface StateHandler {
  /** Changes with a higher priority are played first. */
  readonly priority: number;
  /** Resolves at the end of the change. Without `animate`, the result is visible at once. */
  setState(state: number, animate: boolean): Promise<void>;
}

/** The fields of a zone, a layer or an object of the map that the builders read. */
export interface StatefulPart {
  readonly visible?: boolean;
  readonly width?: number;
  readonly height?: number;
  readonly properties?: Properties;
}

/** Adds the components for its states to the node of a part of the map. Returns `null` if this part never changes. */
export type StateBuilder = (node: Node, part: StatefulPart) => StateHandler | null;
