import type { CameraEvent } from './CameraControl';
import type { CameraControlComponent } from './CameraControlComponent';

export interface CameraHandler {
  /** Gets the name of the event and its arguments. */
  handle(event: CameraEvent, ...args: unknown[]): unknown;
}

export interface CompositeCameraHandlerOptions {
  readonly cameraControl: CameraControlComponent;
  readonly events: readonly CameraEvent[];
  readonly handlers: readonly CameraHandler[];
}

/** Passes some events of a camera on to several handlers. */
export class CompositeCameraHandler implements CameraHandler {
  readonly #handlers: readonly CameraHandler[];

  constructor({ cameraControl, events, handlers }: CompositeCameraHandlerOptions) {
    this.#handlers = handlers;
    for (const event of events)
      cameraControl.events.on(event, (...args: unknown[]) => this.handle(event, ...args));
  }

  async handle(event: CameraEvent, ...args: unknown[]): Promise<void> {
    await Promise.all(this.#handlers.map(async (handler) => handler.handle(event, ...args)));
  }
}
