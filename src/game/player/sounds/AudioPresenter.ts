import type { Listener } from '#core/events/EventEmitter';
import type { EventSource } from '#core/events/EventSource';
import { later } from '#core/time/later';
import type { Presenter } from '#framework/presenters/Presenter';
import type { Playback } from '#game/kit/sounds/AudioConfig';
import type { PlaySound } from './PlaySound';

declare module '#framework/presenters/Presenters' {
  interface Presenters {
    EventAudio: AudioPresenter;
    UserItemAudio: AudioPresenter;
  }
}

/** The smallest time between two sounds of the same event, in milliseconds. */
const INTERVAL = 100;

/** An event with its sounds, which depend on the first argument of the event. */
export interface HeardEvent {
  readonly event: EventSource;
  sounds(argument: unknown): readonly Playback[];
}

export interface AudioPresenterOptions {
  readonly playSound: PlaySound;
  readonly events: readonly HeardEvent[];
}

/** Plays the sounds of the interface. The events do not wait for them. */
export class AudioPresenter implements Presenter {
  readonly #listeners: readonly (readonly [event: EventSource, listener: Listener])[];

  constructor({ playSound, events }: AudioPresenterOptions) {
    this.#listeners = events.map(({ event, sounds }) => [
      event,
      (argument: unknown) => {
        const [first, ...others] = sounds(argument);
        if (first) playSound(first);
        others.forEach((name, i) => later(() => playSound(name), (i + 1) * INTERVAL));
      },
    ]);
  }

  async init(): Promise<void> {
    for (const [event, listener] of this.#listeners) event.on(listener, this);
  }

  release(): void {
    for (const [event, listener] of this.#listeners) event.off(listener, this);
  }
}
