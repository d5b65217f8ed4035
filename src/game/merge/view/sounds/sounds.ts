import { FunctionAnimation } from '#board/animations/FunctionAnimation';
import type { StateName } from '#board/entities/State';
import { type Reaction, reaction } from '#board/systems/game-action/reaction';
import type { Playback } from '#game/kit/sounds/AudioConfig';

/** A name, or what finds it in the records of the state when the sound is due; null for none. */
export type Sound<Item> = Playback | ((records: readonly Item[]) => Playback | null);

/** An entry of the table of sounds. The compiler checks that what chooses the sound fits the state. */
export type SoundRow = (play: (sound: Playback) => void) => Reaction;

export const sound =
  <Item>(state: StateName<Item>, choose: Sound<NoInfer<Item>>): SoundRow =>
  (play) =>
    reaction(state, {
      build: (records: readonly Item[]) => {
        const ring = () => {
          const name = typeof choose === 'function' ? choose(records) : choose;
          if (name) play(name);
        };
        return [[{ animation: new FunctionAnimation(ring) }]];
      },
    });
