import type { Node } from '#engine/nodes/Node';
import { NodeAnimation } from './NodeAnimation';

/** May let the next animation start while its own art plays on: `settled` waits for the art. */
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
