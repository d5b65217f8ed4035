import type { Filter } from 'pixi.js';
import type { Node } from '../nodes/Node';

/** A shader effect for pictures. Each picture has an instance with settings of its own. */
export interface Material {
  readonly name: string;
  instantiate(node: Node): MaterialInstance;
}

export interface MaterialInstance {
  readonly filter: Filter;
  /** Whether the effect has a setting of that name. */
  defines(name: string): boolean;
  set(name: string, value: unknown): void;
}
