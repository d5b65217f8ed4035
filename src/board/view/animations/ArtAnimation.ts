import type { Node } from '#engine/nodes/Node';
import { NodeAnimation } from './NodeAnimation';

/** The base of animations with pictures of their own, whose end `settled` awaits. `wait` can resolve earlier. */
export abstract class ArtAnimation extends NodeAnimation {
  #settle!: () => void;
  readonly #settled: Promise<void>;

  constructor(node: Node | null) {
    super(node);
    this.#settled = new Promise((resolve) => (this.#settle = resolve));
  }

  override get settled(): Promise<void> {
    return this.#settled;
  }

  protected override end(): void {
    this.finish();
    this.#settle();
  }

  override skip(): void {
    this.end();
  }
}
