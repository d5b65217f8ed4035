import { lastSegment, splitPath } from '../assets/paths';
import { stage } from '../drawing/stage';
import { Node } from '../nodes/Node';
import { bundles, type Progress } from './bundlePort';

interface Scene {
  readonly build: () => Node;
  readonly uses: readonly string[];
  readonly later: readonly string[];
}

const defined = new Map<string, Scene>();

/**
 * `uses` lists what `preload` loads for the scene: paths of assets, folders or whole bundles. The scene does not wait
 * for the pictures of `later`, which appear when they are loaded.
 */
export function defineScene(
  name: string,
  build: () => Node,
  uses: readonly string[] = [],
  later: readonly string[] = [],
): void {
  defined.set(name, { build, uses, later });
}

function find(name: string): [string, Scene] {
  const key = lastSegment(name);
  const scene = defined.get(key);
  if (!scene) throw new Error(`Unknown scene: ${name}`);
  return [key, scene];
}

async function loadWhole(path: string, onProgress?: Progress): Promise<void> {
  const [bundle, rest] = splitPath(path);
  await (await bundles.open(bundle)).loadDir(rest, onProgress);
}

/** Runs one scene at a time, and keeps nodes that stay when it changes. */
class Scenes {
  #current = start(new Node());

  /** The root of the running scene. */
  get current(): Node {
    return this.#current;
  }

  /** The node at a path of names below the root, inactive ones included: "Canvas/progress/label". */
  find(path: string): Node | null {
    return this.#current.find(path);
  }

  /** Loads the assets that the scene uses. */
  async preload(name: string, onProgress?: Progress): Promise<void> {
    const [, { uses, later }] = find(name);
    const counts = uses.map(() => [0, 1]);
    const report = (i: number, completed: number, total: number) => {
      counts[i] = [completed, total];
      const sum = (part: 0 | 1) => counts.reduce((all, count) => all + count[part]!, 0);
      onProgress?.(sum(0), sum(1));
    };
    await Promise.all([
      ...uses.map((path, i) => loadWhole(path, (completed, total) => report(i, completed, total))),
      ...later.map(async (path) => {
        const [bundle, rest] = splitPath(path);
        await (await bundles.open(bundle)).prepare(rest);
      }),
    ]);
  }

  /** Resolves when all pictures of the running scene are loaded, including those of `later`. */
  async complete(): Promise<void> {
    await Promise.all((defined.get(this.#current.name)?.later ?? []).map((path) => loadWhole(path)));
  }

  /**
   * Replaces the running scene. If the new one cannot be built, the old one goes on. The old root emits "leave" before it
   * is destroyed: nodes that a listener detaches are kept.
   */
  async load(name: string): Promise<Node> {
    const [key, { build }] = find(name);
    const root = build();
    root.name = key;
    this.#current.emit('leave');
    this.#current.destroy();
    this.#current = root;
    return start(root);
  }

  /** Makes a node a root of its own, which is drawn above the scene and stays when that changes. */
  keep(node: Node): void {
    node.detach();
    start(node, true);
  }

  /** Makes a kept node a child of the running scene's root. */
  release(node: Node): void {
    this.#current.addChild(node);
  }
}

function start(root: Node, isKept = false): Node {
  stage.show(root, isKept);
  root.becomeRoot();
  return root;
}

export const scenes = new Scenes();
