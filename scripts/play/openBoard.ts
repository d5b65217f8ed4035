import { DummyAnimation } from '#board/animations/DummyAnimation';
import { EmitSystem } from '#board/systems/emit-system/EmitSystem';
import type { GameActionBuilder } from '#board/systems/game-action/GameActionBuilder';
import { reaction } from '#board/systems/game-action/reaction';
import { MergeSystem } from '#board/systems/merge-system/MergeSystem';
import { silentTutorials } from '#game/merge/assembly/silentScreen';
import type { Board } from '#game/testing/Board';
import { createBoard } from '#game/testing/createBoard';
import type { KeyValueStore } from '#system/storage';

/** An animation that ends at once. The board must accept inputs again after it. */
const flash: GameActionBuilder = { build: () => [[{ animation: new DummyAnimation() }]] };

const flashes = [reaction(MergeSystem.STATE_MERGE, flash), reaction(EmitSystem.STATE_EMIT, flash)];

/** Opens the board of the player in this store. */
export const openBoard = (store: KeyValueStore): Promise<Board> =>
  createBoard({
    store,
    createScreen: (parts) => ({ Reactions: [silentTutorials(parts), flashes] }),
  });
