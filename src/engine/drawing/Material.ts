import type { Filter } from 'pixi.js';
import type { Node } from '../nodes/Node';

/** A look that is put over pictures; every picture works with an instance of its own. */
export interface Material {
  readonly name: string;
  instantiate(node: Node): MaterialInstance;
}

export interface MaterialInstance {
  readonly filter: Filter;
  /** Whether the look has a setting of that name. */
  defines(name: string): boolean;
  set(name: string, value: unknown): void;
}
