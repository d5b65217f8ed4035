import { seededRandom, setRandom } from '#system/random';
import { time } from '#system/time';
import { Broken } from './Broken';
import { Game } from './Game';
import type { Op } from './Op';
import { Plan } from './Plan';

export interface SimulateOptions {
  seed: number;
  inputs: number;
  /** The events to play. Without them, new ones are chosen. */
  ops?: readonly Op[];
}

export interface Outcome {
  done: Op[];
  broken: Broken | null;
  restarts: number;
}

/** Plays one game with an unreliable device and network. The same seed always gives the same game. */
export async function simulate({ seed, inputs, ops }: SimulateOptions): Promise<Outcome> {
  const { error, warn, log } = console;
  const complaints: string[] = [];
  console.error = (...reasons: unknown[]) =>
    complaints.push(
      reasons.map((reason) => (reason instanceof Error ? reason.stack : String(reason))).join(' '),
    );
  // Warnings about the full device and the missing network are expected.
  console.warn = () => {};
  // The game logs congratulations to the player, which are not needed here.
  console.log = () => {};
  time.setNow(Date.UTC(2026, 0, 1));
  setRandom(seededRandom(`game ${seed}`));
  const game = new Game({ chance: seededRandom(`world ${seed}`), complaints });
  const plan = new Plan(seededRandom(`player ${seed}`));
  const done: Op[] = [];
  try {
    await game.start();
    for (let i = 0; i < (ops?.length ?? inputs); i++) {
      const op = ops?.[i] ?? plan.next(game.board);
      done.push(op);
      await game.do(op);
    }
    await game.checkAlive();
    return { done, broken: null, restarts: game.restarts };
  } catch (reason) {
    const broken =
      reason instanceof Broken ? reason : new Broken('no error', String((reason as Error).stack));
    return { done, broken, restarts: game.restarts };
  } finally {
    game.end();
    Object.assign(console, { error, warn, log });
    setRandom();
    time.setNow(null);
  }
}
