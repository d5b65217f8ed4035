import type { TutorialStepRecord } from '#board/systems/tutorial-system/Tutorial';
import type { StepConditionRecord } from '#board/systems/tutorial-system/TutorialStepCondition';
import type { ScenarioTarget } from '#framework/scenarios/TargetResolver';
import type { TutorialTable } from './AppTutorialRegistry';
import type { GridTarget } from './gridTargets';
import {
  attach,
  awaitTargets,
  board,
  change,
  changeAll,
  changeLater,
  changeMarked,
  clearOffers,
  closeHint,
  completeStep,
  detach,
  dim,
  drag,
  fadeHand,
  first,
  hideHand,
  highlight,
  hint,
  items,
  lock,
  mark,
  markedAs,
  markedItem,
  only,
  reportsOf,
  restore,
  restoreMarked,
  run,
  second,
  setOffers,
  show,
  tap,
  tapWatching,
  topOrder,
  topOrderPoint,
  touch,
  type TutorialAction,
  undim,
  unhighlight,
  unlock,
  unmark,
  wait,
  waitForTouch,
  window,
  withDrag,
  withoutDrag,
} from './tutorialActions';
import {
  all,
  any,
  atDelivery,
  coinEventIsOn,
  hasRoom,
  inventory,
  inWindow,
  isFull,
  isMissing,
  noItemTouched,
  not,
  noWindow,
  on,
  onBoard,
  outOfEnergy,
  stepIsDone,
  storage,
} from './tutorialConditions';

/** The groups run one after the other, the actions of a group together. */
type Scenario = readonly (readonly TutorialAction[])[];

interface Step {
  /** Whether the player can use the board while the step is played. */
  async?: true;
  from?: StepConditionRecord;
  start: Scenario;
  until: StepConditionRecord;
  end: Scenario;
}

const steps = (...list: readonly Step[]): TutorialStepRecord[] =>
  list.map(({ async = false, from, start, until, end }, index) => ({
    key: String(index + 1),
    type: 'scenario',
    async,
    data: {
      start: { scenario: start, ...(from && { condition: from }) },
      complete: { scenario: end, condition: until },
    },
  }));

const free = { type: 'resources/crystal', amount: 0 };

const start = reportsOf('merge_start');

/** Asks the player to merge two items. All other parts of the screen are dimmed, because they cannot be touched. */
const merge = (
  lit: readonly ScenarioTarget[],
  [from, onto]: readonly [GridTarget, GridTarget],
  ...reports: TutorialAction[]
): Step => ({
  start: [[...reports, dim], [highlight('cursor', ...lit)], [drag(from, onto)]],
  until: on('merge'),
  end: [[undim], [hideHand]],
});

/** Asks the player to merge a free item with an equal one under a web. */
function mergeOutOfWeb(type: string, ...reports: TutorialAction[]): Step {
  const pair = [board(type, withDrag), board(type, withoutDrag)] as const;
  return merge(['selection', ...pair], pair, ...reports);
}

const newItems = items('shipping-antiques-1', withDrag);

const storageReports = reportsOf('storage');

const mergeGenerator = reportsOf('merge_generator');
const newGenerator = board('shipping-box-5', withDrag);
const helpButton = ['entity-info-help', 'entity-info-help-button'] as const;

const firstChest = reportsOf('first_chest');

// Analytics uses this misspelt name.
const inventoryReports = reportsOf('invetory');
const canTakeOut = all(inventory({ hasEntity: true }), hasRoom);
const canBuySlot = inventory({ slotCount: 4 });

/** Asks the player to take the reward out of the storage. */
const takeDelivery: Step = {
  start: [
    [dim],
    [highlight('storage', 'cursor')],
    [tap('storage')],
    [hint('dialog-top', 'deliveryAddStartTutorialStep1')],
  ],
  until: on('popFromStorage'),
  end: [[undim], [unlock], [closeHint('dialog-top')], [hideHand]],
};
const plane = { type: 'delivery-1' };
const cargo = board('shipping-antiques-2', markedAs('shipping-antiques-2'));
const markedPlane = board('delivery-1', markedAs('delivery-1'));
const returnedPlane = board('delivery-2', markedAs('delivery-2'));

const moneyDash = reportsOf('moneyDash');

/** The tutorials of the board, in the order in which they are offered. */
export const MergeTutorialConfig: TutorialTable = {
  start: {
    steps: steps(
      mergeOutOfWeb('shipping-box-1', start.begin, start.step(1)),
      mergeOutOfWeb('shipping-box-2', start.step(2)),
      mergeOutOfWeb('shipping-box-3', start.step(3)),
      {
        start: [
          [start.step(4), lock],
          [dim],
          [mark({ type: 'shipping-box-4', ...withDrag }, { hold: {} })],
          [
            changeMarked({
              remove: { drag: {} },
              replace: {
                emitOnTap: {
                  type: 'random',
                  target: 'emptyCell',
                  entities: { 'shipping-antiques-1': { amount: 2 } },
                },
              },
            }),
            highlight('selection', 'cursor', markedItem),
            tapWatching(markedItem),
          ],
        ],
        until: onBoard({ type: 'shipping-antiques-1' }, 2),
        end: [
          [undim, hideHand],
          [unlock],
          [changeMarked({ add: { drag: {} } })],
          [changeMarked({ remove: { tutorialTarget: {} }, add: { hold: {} } })],
        ],
      },
      merge([board('shipping-antiques-1', withDrag)], [first(newItems), second(newItems)], start.step(5)),
      mergeOutOfWeb('shipping-antiques-2', start.step(6)),
      {
        start: [
          [start.step(7), lock],
          [dim],
          [mark({ type: 'shipping-antiques-3', ...withDrag })],
          [
            changeMarked({ remove: { drag: {} } }),
            highlight('selection', 'cursor', topOrder, markedItem),
            hint('dialog-bottom', 'firstTutorialStep1'),
            tap(topOrderPoint),
          ],
        ],
        until: on('completeTask'),
        end: [
          [hideHand],
          [restore({ type: 'shipping-box-4' })],
          [undim],
          [closeHint('dialog-bottom')],
          [unlock],
          [changeMarked({ add: { drag: {} } }), restoreMarked],
          [unmark],
          [start.end(7)],
        ],
      },
    ),
  },

  storage: {
    condition: all(storage({ hasEntity: true }), hasRoom, noWindow),
    steps: steps({
      start: [
        [storageReports.begin, storageReports.step(1), dim],
        [show('storage', 'cursor')],
        [attach('storage')],
        [tap('storage')],
        [hint('dialog-top', 'storageTutorialStep1')],
      ],
      until: on('popFromStorage'),
      end: [[undim], [unlock], [closeHint('dialog-top')], [hideHand], [storageReports.end(1)]],
    }),
  },

  mergeGenerator: {
    condition: onBoard({ type: 'shipping-box-4' }, 2),
    steps: steps(
      {
        start: [
          [mergeGenerator.begin, mergeGenerator.step(1), dim, lock],
          [show('selection', 'cursor', board('shipping-box-4'))],
          [
            changeAll(
              { type: 'shipping-box-4', compositeComponentsCondition: true },
              { remove: { inventoryItem: {}, emitOnTap: {}, moveOnDrop: {} } },
            ),
          ],
          [attach(first(items('shipping-box-4')), second(items('shipping-box-4')))],
          [
            drag(first(items('shipping-box-4')), second(items('shipping-box-4'))),
            hint('dialog-bottom', 'mergeGeneratorTutorialStep1'),
          ],
        ],
        until: on('merge'),
        end: [
          [undim],
          [unlock, hideHand],
          [closeHint('dialog-bottom')],
          // The start of the step has changed all generators of this type, not only the merged ones.
          [restore({ type: 'shipping-box-4' })],
        ],
      },
      {
        async: true,
        start: [
          [mergeGenerator.step(2), dim],
          [hint('dialog-bottom', 'mergeGeneratorTutorialStep2')],
          [highlight('cursor', newGenerator)],
          [only(isMissing(...helpButton), tap(newGenerator))],
          [only(isMissing(...helpButton), awaitTargets(...helpButton))],
          [unhighlight('cursor', newGenerator)],
          [tap('entity-info-help-button')],
          [show('entity-info', 'entity-info-help-button', 'cursor')],
          [attach('entity-info-help-button')],
        ],
        until: inWindow('ItemLine'),
        end: [
          [undim],
          [hideHand],
          [unhighlight(newGenerator, 'entity-info', 'entity-info-help-button', 'cursor')],
          [closeHint('dialog-bottom')],
          [mergeGenerator.end(2)],
        ],
      },
    ),
  },

  firstChest: {
    condition: all(storage({ firstEntity: 'chest-1' }), hasRoom, noWindow),
    steps: steps(
      {
        start: [
          [firstChest.begin, firstChest.step(1), dim],
          [highlight('storage', 'cursor')],
          [tap('storage')],
          [hint('dialog-bottom', 'firstChestTutorialStep1')],
        ],
        until: on('popFromStorage'),
        end: [[undim], [unlock], [closeHint('dialog-bottom')], [hideHand]],
      },
      {
        async: true,
        start: [
          [firstChest.step(2), lock],
          [dim],
          [mark({ type: 'chest-1', ...withDrag })],
          [
            // Lock the chest until the player pays for it. This first time, the price is 0.
            changeMarked({
              remove: { lock: {}, drag: {} },
              replace: {
                activation: {},
                uniqueActivation: {},
                inventoryItem: {},
                timer: {},
                unlockByResource: { delayTimer: free },
                lockOnActivate: {
                  lockCreator: {
                    type: 'lockByTimer',
                    timer: { duration: Number.MAX_VALUE },
                    lock: { type: 'delayTimer' },
                  },
                },
              },
            }),
            show('selection', 'cursor', markedItem),
            tap(markedItem),
            hint('dialog-bottom', 'firstChestTutorialStep2'),
          ],
          [attach(markedItem), waitForTouch(markedItem)],
          [
            detach(markedItem),
            closeHint('dialog-bottom'),
            show('entity-info'),
            tap('activate-button-holder'),
          ],
          [attach('activate-button'), waitForTouch('activate-button')],
          [hint('dialog-bottom', 'firstChestTutorialStep3'), tap('unlock-button-holder')],
          [attach('unlock-button'), waitForTouch('unlock-button')],
        ],
        until: on('unlockByResource'),
        end: [[undim], [unlock], [closeHint('dialog-bottom')], [hideHand]],
      },
      {
        start: [
          [firstChest.step(3), lock],
          [dim],
          [mark({ type: 'open-chest-1', ...withDrag })],
          [
            changeMarked({ remove: { drag: {} } }),
            highlight('selection', 'cursor', markedItem),
            tap(markedItem),
            hint('dialog-bottom', 'firstChestTutorialStep4'),
          ],
        ],
        until: on('input'),
        end: [
          [undim],
          [unlock],
          [closeHint('dialog-bottom')],
          [hideHand],
          [changeMarked({ add: { drag: {} }, remove: { tutorialTarget: {} } })],
          [firstChest.end(3)],
        ],
      },
    ),
  },

  inventory: {
    condition: all(inventory({ available: true }), inventory({ hasEntity: false }), isFull, noWindow),
    steps: steps(
      {
        start: [
          [inventoryReports.begin, inventoryReports.step(1), dim],
          [mark({ enabledComponents: ['inventoryItem'] }, { merge: {}, moveOnDrop: {}, tap: {} })],
          [
            hint('dialog-center', 'inventoryTutorialStep1'),
            show('inventory-button', 'cursor'),
            highlight(markedItem),
          ],
          [drag(markedItem, 'inventory-button')],
        ],
        until: inventory({ hasEntity: true }),
        end: [[undim], [hideHand], [closeHint('dialog-center')], [unmark]],
      },
      {
        from: canTakeOut,
        start: [
          [inventoryReports.step(2), dim],
          [
            only(canTakeOut, hint('window-dialog-center', 'inventoryTutorialStep2')),
            highlight('inventory-button', 'cursor'),
          ],
          [tapWatching('inventory-button'), waitForTouch('inventory-button')],
          [unhighlight('inventory-button'), lock, window('wait-end-show')],
          [unlock, detach('currentWindow', 'window-controller')],
          [only(canTakeOut, hint('window-dialog-center', 'inventoryTutorialStep3'))],
          [only(canTakeOut, tapWatching('inventorySlot'))],
          [only(canTakeOut, attach('inventorySlot')), only(canTakeOut, waitForTouch('inventorySlot'))],
          [completeStep],
          [only(canBuySlot, hint('window-dialog-center', 'inventoryTutorialStep4'))],
          [only(canBuySlot, attach('buyInventorySlot'))],
          [
            only(canBuySlot, tapWatching('buyInventorySlot')),
            only(canBuySlot, waitForTouch('buyInventorySlot')),
          ],
          [
            hideHand,
            closeHint('window-dialog-center'),
            attach('currentWindow', 'window-controller'),
            window('wait-start-hide'),
          ],
          [undim],
        ],
        until: stepIsDone,
        end: [[inventoryReports.end(2)]],
      },
    ),
  },

  energy: {
    // The lesson would take any other window for that of the energy shop, and hide its cross.
    condition: all(outOfEnergy, noWindow),
    steps: steps({
      start: [
        [dim],
        [
          hint('dialog-top', 'energyTutorialStep1'),
          highlight('energy-button', 'cursor'),
          setOffers(
            'energy',
            { type: 'purchase', payload: { product: 'energyPackFree' }, defaultState: 'available' },
            { type: 'ad', defaultState: 'unavailable' },
          ),
        ],
        [tap('energy-button')],
        [window('wait-start-show')],
        [window('hide-close-button')],
        [
          undim,
          unhighlight('energy-button'),
          closeHint('dialog-top'),
          detach('currentWindow', 'window-controller'),
          tap('buyButton'),
        ],
        [attach('buyButton'), waitForTouch('buyButton')],
        [completeStep],
      ],
      until: stepIsDone,
      end: [[clearOffers('energy'), undim, hideHand, attach('currentWindow', 'window-controller')]],
    }),
  },

  deliveryAddStart: {
    condition: all(storage({ firstEntity: 'delivery-1' }), hasRoom),
    steps: steps(takeDelivery, {
      async: true,
      from: onBoard(plane),
      start: [
        [lock],
        [dim],
        [mark({ ...plane, ...withDrag }, { drag: {} })],
        [
          show('selection', 'cursor', markedItem),
          tap(markedItem),
          hint('dialog-grid-top', 'deliveryAddStartTutorialStep2'),
        ],
        [attach(markedItem), waitForTouch(markedItem)],
        [detach(markedItem), closeHint('dialog-grid-top'), show('entity-info')],
        [hint('dialog-top', 'deliveryAddStartTutorialStep3'), tap('entity-info-tutorial-holder')],
        [waitForTouch()],
        [changeLater(markedAs('delivery-1'), { remove: { tutorialTarget: {} }, add: { drag: {} } })],
        [undim],
        [unlock],
        [closeHint('dialog-top')],
        [hideHand],
        [completeStep],
      ],
      until: stepIsDone,
      end: [[unmark]],
    }),
  },

  deliveryPlotAdd: {
    condition: all(
      atDelivery('1', 1),
      not(onBoard({ type: 'shipping-antiques-2' })),
      storage({ firstEntity: 'shipping-antiques-2' }),
      hasRoom,
      onBoard(plane),
    ),
    steps: steps(takeDelivery),
  },

  deliveryFill: {
    condition: all(atDelivery('1', 1), onBoard(plane), onBoard({ type: 'shipping-antiques-2' })),
    steps: steps(
      {
        async: true,
        start: [
          [dim],
          [
            mark(
              { type: 'shipping-antiques-2', ...withDrag },
              { moveOnDrop: {}, inventoryItem: {}, emitOnTap: {} },
            ),
            highlight('selection', 'cursor', 'delivery-task-buttons', cargo, board('delivery-1', withDrag)),
          ],
          [hint('dialog-grid-top', 'deliveryFillTutorialStep1')],
          [drag(cargo, board('delivery-1', withDrag))],
          [mark({ ...plane, ...withDrag }, { drag: {} })],
          [touch(plane)],
        ],
        until: any(on('deliveryDoAddPart'), on('deliveryAddPart')),
        end: [
          [closeHint('dialog-grid-top')],
          [undim],
          [hideHand],
          // The info panel may have handed in another item than the one that the tutorial has marked.
          [restore({ type: 'shipping-antiques-2' })],
          [unmark],
        ],
      },
      {
        start: [
          [lock],
          [dim],
          [mark(plane)],
          [highlight('selection', 'cursor', markedPlane), hint('dialog-bottom', 'deliveryFillTutorialStep2')],
          [only(noItemTouched, touch(plane))],
          [show('entity-info')],
          [changeMarked({ remove: { drag: {} }, replace: { unlockByResource: { task: free } } })],
          [tap('unlock-button-holder')],
          [attach('unlock-button')],
        ],
        until: any(on('unlockByResource'), on('unlockByTimerExpired')),
        end: [[undim], [unlock], [closeHint('dialog-bottom')], [hideHand], [unmark]],
      },
      {
        from: hasRoom,
        start: [
          [lock],
          [dim],
          [mark({ type: 'delivery-2', ...withDrag })],
          [
            changeMarked({ remove: { drag: {} } }),
            highlight('selection', 'cursor', returnedPlane),
            tap(returnedPlane),
            hint('dialog-grid-top', 'deliveryFillTutorialStep3'),
          ],
          [only(noItemTouched, touch({ type: 'delivery-2' }))],
        ],
        until: any(on('emit'), isFull),
        end: [
          [undim],
          [unlock],
          [closeHint('dialog-grid-top')],
          [hideHand],
          [changeMarked({ add: { drag: {} }, remove: { tutorialTarget: {} } })],
          [unmark],
        ],
      },
    ),
  },

  deliveryComplete: {
    condition: all(atDelivery('1', 2), onBoard(plane)),
    steps: steps({
      start: [
        [lock],
        [dim],
        [run({ action: 'ScrollCollectionToTask', options: { target: { type: 'task', taskType: 'meta' } } })],
        [mark(plane)],
        [
          show('selection', 'cursor', { type: 'task', taskGroup: '' }, markedItem),
          hint('window-dialog-bottom', 'deliveryFillTutorialStep4'),
        ],
        [waitForTouch()],
        [undim],
        [unlock],
        [closeHint('window-dialog-bottom')],
        [hideHand],
        [change(plane, { remove: { tutorialTarget: {} } })],
        [completeStep],
      ],
      until: stepIsDone,
      end: [[unmark]],
    }),
  },

  'money-dash': {
    condition: coinEventIsOn,
    steps: steps({
      from: coinEventIsOn,
      start: [
        [moneyDash.begin, moneyDash.step(1), dim],
        [wait(0.1)],
        [tap('moneyDashWidget'), highlight('moneyDashWidget', 'cursor'), waitForTouch('moneyDashWidget')],
        [fadeHand, unhighlight('moneyDashWidget')],
        [window('wait-end-show')],
        [
          highlight('moneyDashWindowProgressBar', 'moneyDashWindowCharacter'),
          { ...tap('moneyDashWindowProgressBar'), action: 'show' },
          unhighlight('currentWindow'),
        ],
        [waitForTouch('canvas'), attach('canvas')],
        [fadeHand, highlight('currentWindow'), undim],
        [completeStep],
      ],
      until: stepIsDone,
      end: [[reportsOf('money-dash').end(0)]],
    }),
  },
};
