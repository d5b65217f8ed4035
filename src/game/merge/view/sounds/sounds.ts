import { FunctionAnimation } from '#board/animations/FunctionAnimation';
import type { StateName } from '#board/entities/State';
import { type Reaction, reaction } from '#board/systems/game-action/reaction';
import type { Playback } from '#game/kit/sounds/AudioConfig';

/** The name of a sound, or a function that chooses it from the records of the state. Null means no sound. */
export type Sound<Item> = Playback | ((records: readonly Item[]) => Playback | null);

/** A sound that silences those of the same state with a lower priority; others have 0. */
interface RankedSound<Item> {
  readonly sound: Sound<Item>;
  readonly priority: number;
}

/** An entry of the table of sounds. The compiler checks that functions that choose a sound fit the state. */
export type SoundRow = (play: (sound: Playback) => void) => Reaction;

export const sound =
  <Item>(state: StateName<Item>, ...sounds: readonly NoInfer<Sound<Item> | RankedSound<Item>>[]): SoundRow =>
  (play) =>
    reaction(state, {
      build: (records: readonly Item[]) => {
        const ring = () => {
          const due = sounds.flatMap((entry) => {
            const { sound, priority } = typeof entry === 'object' ? entry : { sound: entry, priority: 0 };
            const name = typeof sound === 'function' ? sound(records) : sound;
            return name ? { name, priority } : [];
          });
          const highest = Math.max(...due.map(({ priority }) => priority));
          for (const { name, priority } of due) if (priority === highest) play(name);
        };
        return [[{ animation: new FunctionAnimation(ring) }]];
      },
    });
