import { FunctionAnimation } from '#board/animations/FunctionAnimation';
import type { Entity } from '#board/entities/Entity';
import { ChangeEntitySystem } from '#board/systems/change-entity-system/ChangeEntitySystem';
import { DragSystem } from '#board/systems/drag/DragSystem';
import { EmitSystem } from '#board/systems/emit-system/EmitSystem';
import { reaction, type ReactionTable } from '#board/systems/game-action/reaction';
import { InventorySystem } from '#board/systems/inventory-system/InventorySystem';
import { LockSystem } from '#board/systems/lock-system/LockSystem';
import { UnlockByResourceSystem } from '#board/systems/lock-system/UnlockByResourceSystem';
import { CompleteTaskMergeHelpStrategy } from '#board/systems/merge-help-system/CompleteTaskMergeHelpStrategy';
import type { Hint } from '#board/systems/merge-help-system/MergeHelpStrategy';
import { MergeHelpSystem } from '#board/systems/merge-help-system/MergeHelpSystem';
import { SimilarNotTaskMergeHelpStrategy } from '#board/systems/merge-help-system/SimilarMergeHelpStrategy';
import { MergeDragHandler } from '#board/systems/merge-system/MergeDragHandler';
import { MergeSystem } from '#board/systems/merge-system/MergeSystem';
import { RemoveOnEmitSystem } from '#board/systems/remove-system/RemoveOnEmitSystem';
import { RemoveOnMergeNeighborSystem } from '#board/systems/remove-system/RemoveOnMergeNeighborSystem';
import { RemoveOnUnlockNeighborSystem } from '#board/systems/remove-system/RemoveOnUnlockNeighborSystem';
import { RemoveSystem } from '#board/systems/RemoveSystem';
import { CollectResourceSystem } from '#board/systems/resource-system/CollectResourceSystem';
import { SaleSystem } from '#board/systems/sale-system/SaleSystem';
import { InputSelectionProducer } from '#board/systems/selection-system/InputSelectionProducer';
import { SelectionSystem } from '#board/systems/selection-system/SelectionSystem';
import { TutorialSystem } from '#board/systems/tutorial-system/TutorialSystem';
import { unawaited } from '#board/view/animations/motion';
import { ActionAnimation } from '#board/view/animations/NodeAnimation';
import { DragAnimationBuilder, DropMoveAnimationBuilder } from '#board/view/builders/DragAnimationBuilder';
import {
  EntityViewAnimationBuilder,
  LockEntityAnimationBuilder,
} from '#board/view/builders/EntityViewAnimationBuilder';
import {
  hideDecorators,
  hideWeb,
  showDecorators,
  startTimer,
  stopTimer,
} from '#board/view/builders/entityViewChanges';
import {
  MergeAnimationBuilder,
  MergeSpawnAnimationBuilder,
} from '#board/view/builders/MergeAnimationBuilder';
import {
  type HintBuilder,
  hintEach,
  hintPair,
  MergeHelpAnimationBuilder,
} from '#board/view/builders/MergeHelpAnimationBuilder';
import { MergeSuggestAnimationBuilder } from '#board/view/builders/MergeSuggestAnimationBuilder';
import { RemoveEntityAnimationBuilder } from '#board/view/builders/RemoveEntityAnimationBuilder';
import {
  BounceOnSelectAnimationBuilder,
  SelectionAnimationBuilder,
} from '#board/view/builders/SelectionAnimationBuilder';
import { attractEntities, pulseEntity } from '#board/view/creators/hints';
import { nodeOf } from '#board/view/nodeOf';
import type { SelectionViewComponent } from '#board/view/SelectionViewComponent';
import type { Node } from '#engine/nodes/Node';
import { to } from '#engine/runs/steps';
import type { CursorComponent } from '#framework/ui/cursor/CursorComponent';
import { keyTargets } from '#game/actions/scenarios/targets';
import { pointAt } from '#game/kit/cursor/pointAt';
import type { Playback } from '#game/kit/sounds/AudioConfig';
import type { FlyingRewards } from '#game/rewards/view/FlyingRewards';
import type { BoardParts } from '../assembly/BoardSurroundings';
import {
  type HintKey,
  MergeDecoratorTypes as Decorator,
  MergeHelpKey,
  MergeLockTypes as Lock,
} from '../boardNames';
import { entityMatcher } from '../items/EntityQuery';
import { AddItemToInventoryAnimationBuilder } from '../storage/AddItemToInventoryAnimationBuilder';
import { itemEffects } from './effects/itemEffects';
import { changeAnimations, emitAnimations, SpitOutEntityAnimationBuilder } from './emitAnimations';
import type { OrderList } from './orders/orderList';
import { RewardAnimationBuilder } from './RewardAnimationBuilder';
import { boardSounds } from './sounds/boardSounds';

/** The parts of the screen that the reactions change besides the items. */
export interface BoardViews {
  selection: SelectionViewComponent;
  /** The button of the inventory, from and to which items fly. */
  inventory: Node;
  rewards: FlyingRewards;
  /** The hand that shows hints. */
  cursor: CursorComponent;
  orders: Pick<OrderList, 'collection' | 'reveal'>;
  playSound(name: Playback): void;
}

const pointing =
  (cursor: CursorComponent, find: (hint: Hint) => Node | null | undefined): HintBuilder =>
  (hint) => [
    [
      {
        animation: new FunctionAnimation(
          () => pointAt(cursor, find(hint)),
          () => cursor.hide(),
        ),
      },
    ],
  ];

/** The duration in seconds. */
const VANISHING = 0.17;

/** Lets a collected item grow and fade. */
const vanish = ({ entity }: { entity: Entity }) => {
  const node = nodeOf(entity);
  if (!node) return [];
  const steps = to(VANISHING, { opacity: 0, scale: 1.25 });
  return [{ target: entity, animation: unawaited(new ActionAnimation(node, steps)) }];
};

/** Decorators that are hidden while the item is locked. */
const MARKS = [
  Decorator.GeneratorAnim,
  Decorator.AutoGenerator,
  Decorator.AutoGeneratorAnim,
  Decorator.ClosedChest,
  Decorator.Generator,
  Decorator.Lightning,
];

/**
 * The animations and sounds for the states of the board. The stages are played one after the other, the entries of one
 * stage together.
 */
export function createReactions(board: BoardParts, views: BoardViews): ReactionTable {
  const effects = itemEffects(board);
  const countdown = [hideDecorators(...MARKS), startTimer(Decorator.Timer)];
  const popBubble = new EntityViewAnimationBuilder({ handlers: [stopTimer(Decorator.Bubble)] });
  // Asynchronous: a merge must not wait for the boxes beside it.
  const remove = new RemoveEntityAnimationBuilder({ duration: 0.5, async: true });
  const goBack = new DropMoveAnimationBuilder({ duration: 0.2 });
  const { cursor, orders } = views;
  const swell = { maxScale: 1.2, duration: 0.5, iterationDelay: 0.1, iterationCount: 2 };
  const swelling = hintEach((entity) => pulseEntity(entity, swell));
  const hints = new MergeHelpAnimationBuilder({
    [SimilarNotTaskMergeHelpStrategy.KEY]: hintPair(attractEntities),
    [CompleteTaskMergeHelpStrategy.KEY]: pointing(cursor, () =>
      orders.reveal(orders.collection.getTopVisibleTaskView()),
    ),
    [MergeHelpKey.MetaTask]: pointing(cursor, () => keyTargets('tasks')?.[0]),
    [MergeHelpKey.Generator]: pointing(cursor, ({ entities: [entity] = [] }) => entity && nodeOf(entity)),
    [MergeHelpKey.Resources]: swelling,
    [MergeHelpKey.EnergyResources]: swelling,
    [MergeHelpKey.Inventory]: hintEach((entity) =>
      pulseEntity(entity, { ...swell, secondaryNodes: [views.inventory] }),
    ),
  } satisfies Readonly<Record<HintKey, HintBuilder>>);

  return [
    // Removals.
    [
      reaction(RemoveOnMergeNeighborSystem.STATE_REMOVE_ON_MERGE_NEIGHBOR, effects.boxBroke),
      reaction(RemoveOnUnlockNeighborSystem.STATE, effects.boxBroke),
      reaction(RemoveSystem.STATE, popBubble),
      reaction(RemoveSystem.STATE, remove),
      reaction(RemoveOnEmitSystem.STATE_REMOVE_ON_EMIT, remove),
      reaction(SaleSystem.STATE_SALE, popBubble),
      reaction(SaleSystem.STATE_SALE, new RemoveEntityAnimationBuilder({ duration: 0.5 })),
    ],
    [
      reaction(
        SaleSystem.STATE_SALE,
        new RewardAnimationBuilder(views.rewards, ({ sale }) => ({ type: sale.resource, amount: sale.cost })),
      ),
      reaction(SaleSystem.STATE_UNDO_SALE, new MergeSpawnAnimationBuilder({ async: true })),
    ],
    [
      reaction(InventorySystem.STATE_GET_ITEM, new SpitOutEntityAnimationBuilder(views.inventory)),
      reaction(InventorySystem.STATE_ADD_ITEM, new AddItemToInventoryAnimationBuilder(views.inventory)),
    ],
    [
      reaction(CollectResourceSystem.STATE_COLLECT_RESOURCE, effects.collected),
      reaction(CollectResourceSystem.STATE_COLLECT_RESOURCE, {
        build: (collected) => [collected.flatMap(vanish)],
      }),
      reaction(
        CollectResourceSystem.STATE_COLLECT_RESOURCE,
        new RewardAnimationBuilder(views.rewards, ({ entity }) => entity.getEnabledComponent('resource')),
      ),
    ],
    // Dragging.
    [
      reaction(DragSystem.STATE_DRAG, new DragAnimationBuilder()),
      reaction(MergeDragHandler.STATE_MERGE_SUGGEST, new MergeSuggestAnimationBuilder({ scaleFactor: 1 })),
    ],
    // Drops and merges.
    [
      reaction(DragSystem.STATE_DROP, new DropMoveAnimationBuilder()),
      reaction(DragSystem.STATE_MOVE, new DropMoveAnimationBuilder()),
      reaction(InventorySystem.STATE_NO_ADD_ITEM, goBack),
      reaction(InventorySystem.STATE_INVALID_ITEM, goBack),
      reaction(MergeSystem.STATE_MERGE, effects.merged),
      reaction(MergeSystem.STATE_MERGE, new MergeAnimationBuilder({ async: true })),
      reaction(MergeSystem.STATE_MERGE, new MergeSpawnAnimationBuilder({ duration: 0.05, async: true })),
    ],
    // New items and locks.
    [
      reaction(EmitSystem.STATE_EMIT, emitAnimations()),
      reaction(ChangeEntitySystem.STATE_CHANGE_ENTITY, changeAnimations()),
      reaction(UnlockByResourceSystem.STATE_UNLOCK_BY_RESOURCE, effects.timerSkipped),
      reaction(
        LockSystem.STATE_UNLOCK,
        new EntityViewAnimationBuilder({
          handlers: [
            stopTimer(Decorator.Timer),
            stopTimer(Decorator.Bubble),
            showDecorators(...MARKS),
            hideWeb(Decorator.Web),
          ],
        }),
      ),
      reaction(
        LockSystem.STATE_LOCK,
        new LockEntityAnimationBuilder({
          creators: {
            [Lock.Timer]: countdown,
            [Lock.DelayTimer]: countdown,
            [Lock.Task]: countdown,
            [Lock.LockByChargeSpend]: countdown,
            [Lock.Bubble]: [hideDecorators(...MARKS), startTimer(Decorator.Bubble)],
            [Lock.Web]: [hideDecorators(...MARKS)],
          },
        }),
      ),
    ],
    [
      reaction(
        SelectionSystem.STATE_SELECTION,
        new SelectionAnimationBuilder(views.selection, { showSync: false }),
      ),
      reaction(
        SelectionSystem.STATE_SELECTION,
        new BounceOnSelectAnimationBuilder({ sources: [InputSelectionProducer.SOURCE_INPUT_RAW] }),
      ),
    ],
    [
      reaction(MergeHelpSystem.STATE_HELP, hints),
      // A tutorial can start without a touch. At the next one, an old hint would take the hand away from it.
      reaction(TutorialSystem.STATE_START_TUTORIAL_STEP, { build: hints.endAll }),
    ],
    boardSounds(entityMatcher(board.EntityFinder)).map((sound) => sound((name) => views.playSound(name))),
  ];
}
