import type { Cell } from '#board/entities/Cell';
import { ActivationInputHandler } from '#board/systems/activation-system/ActivationInputHandler';
import { EntityPoolInputHandler } from '#board/systems/entity-pool-system/EntityPoolSystem';
import { InventoryInputHandler } from '#board/systems/inventory-system/InventoryInputHandler';
import { UnlockByResourceInputHandler } from '#board/systems/lock-system/UnlockByResourceInputHandler';
import { UpdateSelectableEntityProbabilityInputHandler } from '#board/systems/probability-system/UpdateSelectableEntityProbabilitySystem';
import { SaleInputHandler } from '#board/systems/sale-system/SaleInputHandler';
import { UserItemName } from '#game/configs/UserItemConfig';
import { amountOf } from './House';
import type { Hand, Piece } from './Hand';
import { levelOf, lineOf, lockOf, type Sight } from './Sight';
import { valueOf, type Wishes } from './Wishes';

/** The kinds of moves; only a tap on a generator costs energy. */
export type Verb =
  | 'order'
  | 'unlock'
  | 'deliver'
  | 'merge'
  | 'move'
  | 'open'
  | 'collect'
  | 'take'
  | 'unpack'
  | 'fetch'
  | 'tap'
  | 'store'
  | 'sell';

export interface Move {
  readonly verb: Verb;
  readonly what: string;
  play(hand: Hand): Promise<void>;
}

/** What a player might do at the sight of the board, the best idea first. */
type Habit = (sight: Sight, wishes: Wishes) => Iterable<Move>;

/** Empty cells. */
const LITTLE_ROOM = 3;
const MUCH_ROOM = 8;

const at = ({ type, cell }: Piece) => `${type} at ${cell.id}`;

function* handIn({ orders }: Sight): Iterable<Move> {
  for (const order of orders)
    if (order.isActive)
      yield {
        verb: 'order',
        what: `${order.type} ${order.group} ${order.id}`,
        play: (hand) => hand.handIn(order),
      };
}

/** What costs nothing, and now and then a bubble. */
function* unlock({ player, pieces }: Sight, { keep }: Wishes): Iterable<Move> {
  for (const piece of pieces) {
    const lock = lockOf(piece);
    const price = lock && piece.entity.getEnabledComponent('unlockByResource')?.getUnlockResource(lock);
    if (!price) continue;
    const isBargain = price.amount <= amountOf(player, UserItemName.Crystal) / 4;
    if (price.amount === 0 || (lock === 'bubble' && isBargain && keep.has(piece.type)))
      yield {
        verb: 'unlock',
        what: at(piece),
        play: (hand) => hand.press(piece, UnlockByResourceInputHandler.INPUT_TYPE),
      };
  }
}

function* deliver(sight: Sight): Iterable<Move> {
  for (const { entity, cell, component } of sight.board.grid.placed('task'))
    for (const part of Object.keys(component.task?.parts ?? {})) {
      const [piece] = component.canAddPart(part) ? sight.ready(part) : [];
      if (piece)
        yield {
          verb: 'deliver',
          what: `${at(piece)} to ${entity.type}`,
          play: (hand) => hand.drag(piece, cell, { [part]: 1 }),
        };
    }
}

/** Frees what lies under webs, opens the boxes around, and makes the greater of two items. */
const merge: Habit = (sight, { keep }) => mergeAllBut(keep, sight);

function* mergeAllBut(keep: ReadonlyMap<string, number>, sight: Sight): Iterable<Move> {
  const pairs: { from: Piece; to: Piece; gain: number }[] = [];
  for (const [type, pieces] of sight.byType) {
    if (pieces.length < 2) continue;
    const able = pieces.filter(({ entity }) => entity.hasEnabledComponent('merge'));
    const free = able.filter(({ entity }) => entity.hasEnabledComponent('drag'));
    const canSpare = free.length - (keep.get(type) ?? 0) >= 2;
    for (const to of able) {
      const from = free.find((piece) => piece !== to);
      const isOpening = lockOf(to) === 'web';
      if (from && (isOpening || canSpare))
        pairs.push({
          from,
          to,
          gain: (isOpening ? 100 : 0) + 10 * sight.boxesAround(to.cell) + levelOf(type),
        });
    }
  }
  for (const { from, to } of pairs.sort((a, b) => b.gain - a.gain))
    yield { verb: 'merge', what: `${at(from)} onto ${to.cell.id}`, play: (hand) => hand.drag(from, to.cell) };
}

function* openChests({ pieces }: Sight): Iterable<Move> {
  for (const piece of pieces) {
    const { cell, entity } = piece;
    const activation = entity.getEnabledComponent('activation');
    const isRestricted = entity.getEnabledComponent('uniqueActivation')?.isRestricted;
    if (!activation || activation.isActivated || isRestricted) continue;
    const [selectedItem] = entity.getEnabledComponent('selectableEntityProbability')?.entities ?? [];
    yield {
      verb: 'open',
      what: at(piece),
      async play(hand) {
        if (selectedItem)
          await hand.pressBeside(
            UpdateSelectableEntityProbabilityInputHandler.INPUT_TYPE_UPDATE_ENTITY_PROBABILITY,
            { cell, entity, selectedItem },
          );
        await hand.press(piece, ActivationInputHandler.INPUT_TYPE_ACTIVATE);
      },
    };
  }
}

/** Coins and energy grow by merging, so they lie about until there is a need for them. */
function* collect({ player, pieces, emptyCells }: Sight): Iterable<Move> {
  const hasEnergy = amountOf(player, UserItemName.Energy) > 10;
  for (const piece of pieces) {
    const resource = piece.entity.getEnabledComponent('resource');
    if (!resource) continue;
    const isNeeded = resource.type === 'resources/energy' ? !hasEnergy : levelOf(piece.type) > 2;
    if (isNeeded || emptyCells.length < 6)
      yield { verb: 'collect', what: at(piece), play: (hand) => hand.tap(piece, { [piece.type]: 1 }) };
  }
}

function* takeFromInventory({ player, byType, emptyCells }: Sight, { keep }: Wishes): Iterable<Move> {
  for (const { id, type } of player.inventory.getInventoryEntities()) {
    const isUseful = keep.has(type) || byType.has(type);
    if (emptyCells.length > (isUseful ? 1 : 8))
      yield {
        verb: 'take',
        what: `${type} out`,
        play: (hand) =>
          hand.pressBeside(InventoryInputHandler.INPUT_TYPE_GET_ITEM, { entityId: id, gridKey: 'tiles' }),
      };
  }
}

const isSource = ({ entity }: Piece) => entity.getEnabledComponent('emitOnTap')?.hasEntities === true;
const costsEnergy = ({ entity }: Piece) => entity.hasEnabledComponent('reduceResourceOnEmit');

function* unpack({ pieces, emptyCells }: Sight): Iterable<Move> {
  if (emptyCells.length === 0) return;
  for (const piece of pieces)
    if (isSource(piece) && !costsEnergy(piece))
      yield { verb: 'unpack', what: at(piece), play: (hand) => hand.tap(piece) };
}

function* takeFromStorage({ player, emptyCells }: Sight): Iterable<Move> {
  if (emptyCells.length > 1 && player.entityPool.size > 0)
    yield {
      verb: 'fetch',
      what: 'from storage',
      play: (hand) => hand.pressBeside(EntityPoolInputHandler.INPUT_TYPE_POP_ENTITY, { gridKey: 'tiles' }),
    };
}

/** With little room left, a sensible player makes nothing that nobody asks for. */
function* tapSources({ player, pieces, emptyCells }: Sight, wishes: Wishes): Iterable<Move> {
  if (emptyCells.length === 0) return;
  const hasEnergy = amountOf(player, UserItemName.Energy) > 0;
  const generators = pieces
    .filter((piece) => hasEnergy && isSource(piece) && costsEnergy(piece))
    .sort((a, b) => levelOf(b.type) - levelOf(a.type));
  const bushes = pieces.filter(({ entity }) => entity.hasEnabledComponent('removeOnTap'));
  const wanted = wishes.sources.flatMap((types) =>
    [...generators, ...bushes].filter(({ type }) => types.has(type)),
  );
  const boxes = wanted.filter(({ entity }) => entity.hasEnabledComponent('removeOnEmit'));
  for (const piece of [
    ...(emptyCells.length > MUCH_ROOM ? boxes : []),
    ...wanted,
    ...(emptyCells.length > LITTLE_ROOM || wanted.length === 0 ? generators : []),
  ])
    yield { verb: 'tap', what: at(piece), play: (hand) => hand.tap(piece) };
}

/** On a full board: into the inventory with what can wait, and away with what is worth least. */
function* makeRoom(sight: Sight, wishes: Wishes): Iterable<Move> {
  const { player, pieces, emptyCells } = sight;
  if (emptyCells.length > 0) return;
  const [focus, ...others] = wishes.families;
  const isAskedFor = ({ type }: Piece) => others.some((families) => families.has(lineOf(type)));
  const idle = pieces
    .filter((piece) => !lockOf(piece) && !wishes.keep.has(piece.type) && !focus?.has(lineOf(piece.type)))
    .sort((a, b) => Number(isAskedFor(a)) - Number(isAskedFor(b)) || valueOf(a.type) - valueOf(b.type));
  const { inventory } = player;
  if (inventory.getInventoryEntities().length < inventory.totalSlotCount) {
    const marked = pieces.filter(({ entity }) => entity.hasEnabledComponent('tutorialTarget'));
    for (const piece of [...marked, ...idle.toReversed()])
      if (piece.entity.hasEnabledComponent('inventoryItem') && !isSource(piece))
        yield {
          verb: 'store',
          what: at(piece),
          play: (hand) => hand.press(piece, InventoryInputHandler.INPUT_TYPE_ADD_ITEM),
        };
  }
  yield* mergeAllBut(new Map(), sight);
  for (const piece of idle)
    if (piece.entity.hasEnabledComponent('sale'))
      yield {
        verb: 'sell',
        what: at(piece),
        play: (hand) => hand.press(piece, SaleInputHandler.INPUT_TYPE_SALE, { [piece.type]: 1 }),
      };
}

/** A palm gives its coconuts only into free cells beside it. */
function* clearPalms({ board, emptyCells }: Sight): Iterable<Move> {
  for (const { cell: palm, entity } of board.grid.placed('emitAuto')) {
    if (!entity.getEnabledComponent('charge')?.currentPartCount) continue;
    const isBeside = ({ row, col }: Cell) =>
      Math.max(Math.abs(row - palm.row), Math.abs(col - palm.col)) <= 1;
    const [free] = emptyCells.filter((cell) => !isBeside(cell));
    if (!free || emptyCells.some(isBeside)) continue;
    const inTheWay = board.grid
      .placed('moveOnDrop')
      .find(({ cell, component }) => component.enable && cell !== palm && isBeside(cell));
    if (!inTheWay) continue;
    const piece = { ...inTheWay, type: inTheWay.entity.type };
    yield { verb: 'move', what: at(piece), play: (hand) => hand.drag(piece, free) };
  }
}

/** What a player would rather do stands before the rest. */
export const habits: readonly Habit[] = [
  handIn,
  unlock,
  deliver,
  merge,
  openChests,
  collect,
  takeFromInventory,
  unpack,
  takeFromStorage,
  clearPalms,
  tapSources,
  makeRoom,
];
