import { lastSegment, splitPath } from '../assets/paths';
import type { Node } from '../nodes/Node';
import { bundles } from './bundlePort';

/** A function that builds a tree of nodes, under a path by which it can be found. */
export class Prefab {
  /** The last segment of the path. */
  readonly name: string;
  readonly path: string;
  readonly build: () => Node;
  /** Paths of the assets and folders that are loaded together with the prefab. */
  readonly uses: readonly string[];

  constructor(path: string, build: () => Node, uses: readonly string[] = []) {
    this.name = lastSegment(path);
    this.path = path;
    this.build = build;
    this.uses = uses;
  }
}

/** All prefabs by path. The first segment of the path is the bundle. */
export const prefabs = new Map<string, Prefab>();

export function definePrefab(path: string, build: () => Node, uses?: readonly string[]): Prefab {
  if (prefabs.has(path)) throw new Error(`Two prefabs have one path: ${path}`);
  const prefab = new Prefab(path, build, uses);
  prefabs.set(path, prefab);
  return prefab;
}

/** Builds a new tree without a parent. For a path, its bundle must be open. */
export function instantiate(source: Prefab | string): Node {
  return (typeof source === 'string' ? find(source) : source).build();
}

/** Throws an error if the bundle of a path is not open. */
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
