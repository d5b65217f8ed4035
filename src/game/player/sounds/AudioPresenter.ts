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

/** Milliseconds from one sound of an event to the next. */
const INTERVAL = 100;

/** What is heard of an event, by what it carries first. */
export interface HeardEvent {
  readonly event: EventSource;
  sounds(argument: unknown): readonly Playback[];
}

export interface AudioPresenterOptions {
  readonly playSound: PlaySound;
  readonly events: readonly HeardEvent[];
}

/** Lets the player hear what happens in the interface. Nobody waits for the sounds. */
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
