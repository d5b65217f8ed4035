import { EventEmitter, type EventId } from '#core/events/EventEmitter';
import { Component } from '#engine/nodes/Component';

export interface ControlOptions {
  /** The size of the node. A width or height of 0 is ignored. */
  readonly width?: number;
  readonly height?: number;
  /** Events of the control, and the names under which the window emits them. */
  readonly events?: Readonly<Record<string, string>>;
}

/** A control of a window. It emits no further event until the listeners of the last one are done. */
export class ControlComponent extends Component {
  readonly events = new EventEmitter();
  #isInteractable = true;

  get interactable(): boolean {
    return this.#isInteractable;
  }

  initialize({ width, height }: ControlOptions = {}): void {
    this.node.setSize(width || this.node.width, height || this.node.height);
  }

  setActive(active: boolean): void {
    this.node.active = active;
  }

  setInteractable(interactable: boolean): void {
    this.#isInteractable = interactable;
  }

  /** Not called within the touch event, since listeners may destroy the control. */
  protected async emitEvent(event: EventId, ...args: unknown[]): Promise<void> {
    if (!this.#isInteractable) return;
    this.#isInteractable = false;
    try {
      await Promise.resolve();
      await this.events.emitToAll(event, ...args);
    } finally {
      this.#isInteractable = true;
    }
  }
}
