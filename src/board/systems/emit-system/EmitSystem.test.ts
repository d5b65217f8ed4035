import { expect, test } from 'vitest';
import { Random } from '#core/random/Random';
import { RuleBoard } from '#game/testing/RuleBoard';
import type { EntityConfig } from '../../entities/EntityFactory';
import type { Spot } from '../../entities/Spot';
import { TestBoard } from '../../testing/TestBoard';
import { MergeSystem } from '../merge-system/MergeSystem';
import { EmitSystem } from './EmitSystem';
import { type ComponentEmitTargetOptions, ComponentEmitTargetStrategy } from './EmitTargetStrategy';
import { EmitValidator } from './EmitValidator';
import { ProbabilityEmitValidator } from './ProbabilityEmitValidator';
import { ResourceEmitValidator } from './ResourceEmitValidator';

const ENERGY = 'resources/energy';
const charge = (maxPartCount: number) => ({ maxPartCount, partRestoreDurations: [1000] });
const auto = (parts: number): EntityConfig => ({
  components: {
    charge: charge(parts),
    emitAuto: { type: 'random', target: 'neighborEmptyCell', emitCount: 4, entities: { item: {} } },
  },
});
const tapped = (entities: object, others: object = {}): EntityConfig => ({
  components: { tap: {}, emitOnTap: { type: 'random', target: 'emptyCell', entities }, ...others },
});

const entities = {
  item: {},
  paid: tapped({ item: {} }, { reduceResourceOnEmit: { type: ENERGY, amount: 1 }, charge: charge(1) }),
  pair: tapped({ item: {} }, { reduceResourceOnEmit: { type: ENERGY, amount: 1 } }),
  empty: tapped({ item: { amount: 0 } }),
  last: tapped({ item: { amount: 1 } }, { removeOnEmit: {} }),
  twice: tapped({ item: {} }, { removeOnEmit: { maxEmitCount: 2 } }),
  auto2: auto(2),
  auto3: auto(3),
  parcel: {
    components: {
      tap: {},
      removeOnTap: {},
      emitOnRemove: { type: 'random', target: 'emptyCell', entities: { item: {} } },
    },
  },
};

test('new items fill the empty cells around their generator ring by ring', () => {
  const board = new RuleBoard('');
  board.put('gen', 4, 3);
  const cells = Array.from({ length: 9 }, () => {
    const [emit] = board.tap(4, 3).pushed(EmitSystem.STATE_EMIT);
    return emit!.targetCell.id;
  });
  expect(cells).toEqual(['3:4', '4:4', '5:4', '5:3', '5:2', '4:2', '3:2', '3:3', '2:5']);
});

const full = Array.from({ length: 9 }, () => 'rock '.repeat(7)).join('\n');

test.each([
  ['no empty cell', full, 'paid', 1, EmitSystem.VALIDATE_ERROR_NO_TARGET_CELL],
  ['no energy', '', 'paid', 0, ResourceEmitValidator.VALIDATE_ERROR_NO_RESOURCE],
  ['no candidates left', '', 'empty', 1, EmitSystem.VALIDATE_ERROR_NO_ENTITY],
])('with %s a tap is refused once and costs nothing', (_, picture, type, energy, code) => {
  const board = new RuleBoard(picture, { entities, purse: { [ENERGY]: energy } });
  const generator = board.put(type, 0, 0);
  const before = board.picture;
  const said = board.tap(0, 0);
  expect(said.pushed(EmitSystem.STATE_VALIDATE_ERROR).map((refusal) => refusal.code)).toEqual([code]);
  expect(said.pushed(EmitSystem.STATE_PROCESS_EMIT_DATA)).toHaveLength(1);
  expect([board.picture, board.purse.get(ENERGY)]).toEqual([before, energy]);
  expect(generator.getComponent('charge')?.currentPartCount ?? 1).toBe(1);
});

test('a generator that emits several items at once costs energy for each, and stops without it', () => {
  const board = new RuleBoard('pair', { entities, purse: { [ENERGY]: 2 } });
  board.item(0, 0).getComponent('emitOnTap')!.emitCount = 3;
  board.tap(0, 0);
  expect([board.picture.match(/item/g)?.length, board.purse.get(ENERGY)]).toEqual([2, 0]);
});

test.each([
  ['its charge is spent', 'auto2 . . / .', 2, EmitSystem.VALIDATE_ERROR_MAX_EMIT_COUNT],
  ['the cells beside it are full', 'auto3 . / rock rock', 1, EmitSystem.VALIDATE_ERROR_NO_TARGET_CELL],
])('an automatic generator emits until %s', (_, picture, count, code) => {
  const board = new RuleBoard(picture.replaceAll('/', '\n'), { entities });
  board.entitySystem.createEntity('item');
  const said = board.play();
  expect(said.pushed(EmitSystem.STATE_EMIT)).toHaveLength(count);
  expect(said.pushed(EmitSystem.STATE_VALIDATE_ERROR)[0]?.code).toBe(code);
});

test('a generator that emits by taps and by itself uses one charge for both', () => {
  const both = tapped({ item: {} }, auto(4).components);
  const board = new RuleBoard('.\n. both', { entities: { ...entities, both } });
  expect(board.tap(1, 1).pushed(EmitSystem.STATE_EMIT)).toHaveLength(4);
});

test('an automatic generator does not fill the cell of a box before its contents are there', () => {
  const board = new RuleBoard('auto2 box\n rock rock', {
    entities: {
      ...entities,
      gem: {},
      box: {
        components: {
          tap: {},
          removeOnTap: {},
          emitOnRemove: { type: 'random', target: 'emptyCell', entities: { gem: {} } },
        },
      },
    },
  });
  board.entitySystem.createEntity('item');
  board.tap(0, 1);
  expect(board.picture).toBe('auto2 gem / rock rock');
});

test('a cell can be chosen by the entity in it', () => {
  class Onto extends ComponentEmitTargetStrategy {
    getEmitTarget({ grid }: Spot) {
      return grid.findCell((cell) => cell.entities.some((entity) => this.isCorrectEntity(entity)));
    }
  }
  const board = new TestBoard('gen rock b1 a1 b2');
  board.item(0, 4).getComponent('drag')!.enable = false;
  const chosen = (options: ComponentEmitTargetOptions) =>
    new Onto(options).getEmitTarget(board.spot(0, 0))?.getEntity()?.type;
  expect([
    chosen({}),
    chosen({ excludedEntityTypes: ['gen', 'rock'] }),
    chosen({ exceptedEntityComponents: ['merge', 'sale'] }),
    chosen({ exceptedEntityComponents: ['selection'], excludedEntityComponents: ['drag'] }),
    chosen({ exceptedEntityComponents: ['lock'] }),
  ]).toEqual(['gen', 'b1', 'a1', 'b2', undefined]);
});

test('an entity is removed after its last emit, and its contents take its cell', () => {
  const board = new RuleBoard('parcel last twice', { entities });
  board.tap(0, 0);
  expect(board.picture).toBe('item last twice');
  board.tap(0, 1);
  expect(board.picture.startsWith('item . twice')).toBe(true);
  board.tap(0, 2);
  expect(board.picture).toContain('twice');
  board.tap(0, 2);
  expect(board.picture).not.toContain('twice');
});

test('a generator gives all its items, also after a merge that has given something else', () => {
  const half = { components: { merge: { entityType: 'whole' } } };
  const emitOnMerge = { type: 'random', target: 'emptyCell', entities: { a1: {} } };
  const whole = tapped({ item: {} }, { removeOnEmit: { maxEmitCount: 2 }, emitOnMerge });
  const board = new RuleBoard('half half', { entities: { ...entities, half, whole } });
  const { grid, cell: cellA, entity: entityA } = board.spot(0, 0);
  const { cell: cellB, entity: entityB } = board.spot(0, 1);
  board.world.setState(MergeSystem.STATE_DO_MERGE, { grid, cellA, entityA, cellB, entityB });
  board.play();
  for (let taps = 0; taps < 2; taps++) board.tap(0, 1);
  expect(board.picture.match(/\w+/g)?.sort()).toEqual(['a1', 'item', 'item']);
});

test('an emit with a probability of 30 happens for random numbers up to 30', () => {
  const board = new RuleBoard('lucky', {
    entities: { lucky: { components: { probabilityEmit: { probabilities: { emitOnMerge: 30 } } } } },
  });
  const random = new Random();
  const validator = new ProbabilityEmitValidator({ random });
  const emits = (roll: number, trigger: 'emitOnMerge' | 'emitOnTap' = 'emitOnMerge') => {
    random.getInteger = () => roll;
    return validator.validateEmit(board.item(0, 0), trigger, 0).code === EmitValidator.VALIDATE_SUCCESS;
  };
  expect([emits(0), emits(30), emits(31), emits(99, 'emitOnTap')]).toEqual([true, true, false, true]);
});
