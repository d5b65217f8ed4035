import { afterEach, beforeEach, expect, test } from 'vitest';
import { EmitterEvent } from '#core/events/EmitterEvent';
import { EventEmitter } from '#core/events/EventEmitter';
import { ValueGetter } from '#core/getters/ValueGetter';
import { setRandom } from '#system/random';
import { settle } from '#system/testing/settle';
import { time } from '#system/time';
import { EmptyState } from '../meta-game/states/EmptyState';
import { StateMetaModule } from '../meta-game/states/StateMetaModule';
import { MockTournamentService } from './MockTournamentService';
import { CompleteTournamentState, TournamentState } from './tournamentStates';

beforeEach(() => time.setNow(1000));
afterEach(() => {
  time.setNow(null);
  setRandom();
});

const draw = (...numbers: number[]) => setRandom(() => numbers.shift() ?? 0);

test('opponents keep close to the player and never fall back', async () => {
  const player = { score: 100 };
  const service = new MockTournamentService({
    duration: 60,
    scoreGetter: { get: () => player.score },
    participantCount: 3,
  });
  draw(0.2, 0.95);
  await service.init();
  const ranking = () => service.getLeaderboard().map(({ name, score, place }) => [place, name, score]);
  const first = [
    [1, 'Player #2', 105],
    [2, 'Current Player', 100],
    [3, 'Player #1', 30],
  ];
  expect(ranking()).toEqual(first);
  draw();
  await service.sync();
  expect(ranking()).toEqual(first);
  player.score = 110;
  await service.sync();
  expect(service.getParticipant()).toMatchObject({ score: 110, place: 1 });
});

test('a tournament ranks while it is on, and begins again when it is closed', async () => {
  const player = { score: 0 };
  const service = new MockTournamentService({ duration: 60, scoreGetter: { get: () => player.score } });
  const emitter = new EventEmitter();
  const machine = new StateMetaModule({
    defaultState: 'on',
    states: {
      on: new TournamentState({ service, updateEvent: new EmitterEvent(new ValueGetter(emitter), 'order') }),
      complete: new CompleteTournamentState({ service, nextState: 'rest' }),
      rest: new EmptyState(),
    },
  });
  await machine.init();
  await machine.afterInit();
  const seen: unknown[] = [];
  for (const act of [async () => {}, () => machine.changeState('complete')]) {
    await act();
    await settle();
    player.score++;
    emitter.announce('order');
    seen.push(machine.getState('on').getParticipant().score);
    time.setNow(5000);
  }
  expect(seen).toEqual([1, 1]);
  expect(machine.getState('on').getStatus()).toEqual({ active: true, beginTime: 5000, endTime: 5060 });
  expect(machine.getCurrentStateKey()).toBe('rest');
});
