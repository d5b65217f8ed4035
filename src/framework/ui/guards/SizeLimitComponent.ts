import type { Size } from '#engine/geometry';
import { Component } from '#engine/nodes/Component';

export type SizeProperty = keyof Size;

/** Limits width and height of its node. Subclasses can react when a limit is reached. */
export class SizeLimitComponent extends Component {
  sizeMin: Readonly<Size> = { width: 0, height: 0 };
  /** 0 is no limit. */
  sizeMax: Readonly<Size> = { width: 0, height: 0 };

  override onLoad(): void {
    this.#limit();
    this.node.on('size', this.#limit, this);
  }

  /** Called before a side that is too long is cut. */
  protected handleMaxSize?(property: SizeProperty): void;
  protected handleMinSize?(property: SizeProperty): void;
  /** Called when a side has changed and lies between its limits, but not on one of them. */
  protected handleNormalSize?(property: SizeProperty): void;

  #limit(): void {
    for (const property of ['width', 'height'] as const) {
      const [size, min, max] = [this.node[property], this.sizeMin[property], this.sizeMax[property]];
      // Also true after this component has set the size.
      if (size === min || size === max) continue;
      if (max > 0 && size > max) {
        this.handleMaxSize?.(property);
        this.node[property] = max;
      } else if (size < min) {
        this.handleMinSize?.(property);
        this.node[property] = min;
      } else this.handleNormalSize?.(property);
    }
  }
}
