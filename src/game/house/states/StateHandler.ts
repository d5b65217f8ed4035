import type { Properties } from '#content/maps/MapDocuments';
import type { Node } from '#engine/nodes/Node';

/** Shows the states of an object on one node of the map. */
export interface StateHandler {
  /** Changes of a higher priority play first. */
  readonly priority: number;
  /** Resolves when the change is over; without `animate` the end result is there at once. */
  setState(state: number, animate: boolean): Promise<void>;
}

/** What the builders read of a part of the map: a zone, a layer or an object. */
export interface StatefulPart {
  readonly visible?: boolean;
  readonly width?: number;
  readonly height?: number;
  readonly properties?: Properties;
}

/** Equips the node of a part of the map; null if nothing there can change. */
export type StateBuilder = (node: Node, part: StatefulPart) => StateHandler | null;
