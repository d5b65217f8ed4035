import { EventEmitter, type EventId } from '#core/events/EventEmitter';
import { Component } from '#engine/nodes/Component';

export interface ControlOptions {
  /** Of the control's node; 0 leaves it as it is. */
  readonly width?: number;
  /** Of the control's node; 0 leaves it as it is. */
  readonly height?: number;
  /** What the control tells, and as what the window tells it on. */
  readonly events?: Readonly<Record<string, string>>;
}

/** What a player can do in a window. As long as something follows from one event, it has no other. */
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

  /** Not within the touch itself: what follows may take the control away. */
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
