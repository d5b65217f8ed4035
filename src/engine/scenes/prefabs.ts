import { lastSegment, splitPath } from '../assets/paths';
import type { Node } from '../nodes/Node';
import { bundles } from './bundlePort';

/** A tree of nodes that can be built again and again; no two copies share anything. */
export class Prefab {
  /** The last segment of the path. */
  readonly name: string;
  readonly path: string;
  readonly build: () => Node;
  /** Pictures and other assets that are loaded together with the prefab. */
  readonly uses: readonly string[];

  constructor(path: string, build: () => Node, uses: readonly string[] = []) {
    this.name = lastSegment(path);
    this.path = path;
    this.build = build;
    this.uses = uses;
  }
}

/** All prefabs of the game by path, the bundle being its first segment. */
export const prefabs = new Map<string, Prefab>();

export function definePrefab(path: string, build: () => Node, uses?: readonly string[]): Prefab {
  if (prefabs.has(path)) throw new Error(`Two prefabs have one path: ${path}`);
  const prefab = new Prefab(path, build, uses);
  prefabs.set(path, prefab);
  return prefab;
}

/** Builds a detached tree; a path needs its bundle to be open. */
export function instantiate(source: Prefab | string): Node {
  return (typeof source === 'string' ? find(source) : source).build();
}

/** What a prefab is made of has to be in memory. */
export function checkBundle(path: string): void {
  const [bundle] = splitPath(path);
  if (!bundles.get(bundle)) throw new Error(`Bundle "${bundle}" not found`);
}

function find(path: string): Prefab {
  checkBundle(path);
  const [bundle, rest] = splitPath(path);
  const prefab = prefabs.get(path);
  if (!prefab) throw new Error(`Resource "${rest}" in bundle "${bundle}" not found`);
  return prefab;
}
