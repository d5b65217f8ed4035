import { createProgram, signIn } from '#framework/testing/createProgram';
import { createBoard } from '#game/testing/createBoard';
import { boardItems } from '#game/testing/newItems';
import { connectPlugins } from '#system/plugins';
import { deviceStore } from '#system/storage';
import { Hands } from '../Hands';
import { Plan } from '../Plan';
import { type Progress, progressOf, storedProgress } from '../progress';

/** Milliseconds between two inputs. */
const PAUSE = 100;

const tell = (about: 'found' | 'played', progress: Progress) =>
  fetch('/tell', { method: 'POST', body: JSON.stringify({ about, progress: [...progress] }) });

const program = createProgram({
  backendUrl: `${location.origin}/backend`,
  store: deviceStore,
  ...boardItems,
});
await signIn(program, (await connectPlugins().Device.getDeviceId()).id);
await program.create('MetaSyncService').syncData();
await tell('found', await storedProgress(program));

const board = await createBoard({ program });
const hands = new Hands(board);
const plan = new Plan(Math.random);
for (;;) {
  const op = plan.play(board);
  // The page uses the real clock, so there is no need to wait.
  if (op.op !== 'wait') await hands.do(op);
  board.game.tick();
  await tell('played', progressOf(board));
  await new Promise((resolve) => setTimeout(resolve, PAUSE));
}
