import type { CameraEvent } from './CameraControl';
import type { CameraControlComponent } from './CameraControlComponent';

/** Acts on events of a camera. */
export interface CameraHandler {
  /** Gets the name of the event and its arguments. */
  handle(event: CameraEvent, ...args: unknown[]): unknown;
}

export interface CompositeCameraHandlerOptions {
  readonly cameraControl: Pick<CameraControlComponent, 'events'>;
  readonly events: readonly CameraEvent[];
  readonly handlers: readonly CameraHandler[];
}

/** Passes chosen events of a camera on to several handlers, as long as the camera lives. */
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
