import type { EntityQuery } from '#board/finders/EntityQuery';
import type { ScenarioAction } from '#board/systems/tutorial-system/Tutorial';
import type { StepConditionRecord } from '#board/systems/tutorial-system/TutorialStepCondition';
import type { ActionCall } from '#framework/actions/ActionNames';
import type { TextIn } from '#framework/i18n/TextKeys';
import type {} from '#framework/scenarios/producers/dialogs';
import type {} from '#framework/scenarios/producers/flow';
import type {} from '#framework/scenarios/producers/guidance';
import type { ScenarioStep, StepOf } from '#framework/scenarios/Scenario';
import type { ScenarioTarget } from '#framework/scenarios/TargetResolver';
import type { HolderName } from '#framework/scenes/SceneComponent';
import type { OrderTarget } from '#game/actions/scenarios/targets';
import type { OfferRecord } from '#game/shop/offers/createOfferFactory';
import type { ItemComponents } from '../items/entityTemplates';
import type { GridTarget } from './gridTargets';
import type {} from './tutorialProducers';

// Helpers that write the steps of the tutorials. Each action is played by the scenario producer of its `type`.

export type TutorialAction = ScenarioStep & Pick<ScenarioAction, 'condition'>;

/** Plays the action only if the condition holds when the scenario starts. */
export const only = (condition: StepConditionRecord, action: TutorialAction): TutorialAction => ({
  ...action,
  condition,
});

// Queries for items

export const withDrag = { enabledComponents: ['drag'] } as const;
export const withoutDrag = { disabledComponents: ['drag'] } as const;
const marked = { enabledComponents: ['tutorialTarget'] } as const;
export const markedAs = (type: string): EntityQuery => ({ type, ...marked });

// Targets on the board. Other targets are given by the name of a node in the scene.

/** Returns items with their cells. */
export const board = (type: string, query: EntityQuery = {}): GridTarget => ({
  type: 'grid',
  grid: 'tiles',
  entity: { type, ...query },
});

export const items = (type: string, query?: EntityQuery): GridTarget => ({
  ...board(type, query),
  only: 'entities',
});

export const first = (target: GridTarget): GridTarget => ({ ...target, index: 0 });
export const second = (target: GridTarget): GridTarget => ({ ...target, index: 1 });

/** The item that the tutorial has marked. */
export const markedItem: GridTarget = { type: 'grid', grid: 'tiles', entity: marked };

export const topOrder: OrderTarget = { type: 'task', topVisible: true };
export const topOrderPoint: OrderTarget = { type: 'task-cursor', topVisible: true };

// The dim layer over the screen, and the targets that are highlighted above it

export const dim: TutorialAction = { type: 'backdrop', action: 'show' };
export const undim: TutorialAction = { type: 'backdrop', action: 'hide' };

export const highlight = (...targets: ScenarioTarget[]): StepOf<'highlight'> => ({
  type: 'highlight',
  targets,
});
/** Highlights the targets, but does not allow touching them. */
export const show = (...targets: ScenarioTarget[]): TutorialAction => ({
  ...highlight(...targets),
  input: false,
});
export const unhighlight = (...targets: ScenarioTarget[]): TutorialAction => ({
  ...highlight(...targets),
  action: 'unhighlight',
});

// Touches that are allowed or awaited

export const lock: TutorialAction = { type: 'input', action: 'lock' };
export const unlock: TutorialAction = { type: 'input', action: 'unlock' };
export const attach = (...targets: ScenarioTarget[]): TutorialAction => ({
  type: 'input',
  action: 'attach',
  targets,
});
export const detach = (...targets: ScenarioTarget[]): TutorialAction => ({
  type: 'input',
  action: 'detach',
  targets,
});
export const waitForTouch = (...targets: ScenarioTarget[]): TutorialAction => ({
  type: 'input',
  action: 'wait',
  ...(targets.length > 0 && { targets }),
});

// The hand that shows what to do

const hand = { type: 'cursor', cursor: 'cursor' } as const;
const watchGrid = { input: ['grid'] } as const;

export const drag = (from: ScenarioTarget, to: ScenarioTarget): TutorialAction => ({
  ...hand,
  path: [[from], [to]],
  ...watchGrid,
});
export const tap = (target: ScenarioTarget): StepOf<'cursor'> => ({
  ...hand,
  path: [[target]],
  state: 'tap',
});
/** The cursor is hidden while the player touches the board. */
export const tapWatching = (target: ScenarioTarget): TutorialAction => ({ ...tap(target), ...watchGrid });
export const hideHand: TutorialAction = { ...hand, action: 'hide', animate: false };
export const fadeHand: TutorialAction = { ...hand, action: 'hide' };

// Texts

export const hint = (holder: HolderName, text: TextIn<'merge'>): TutorialAction => ({
  type: 'dialog',
  holder,
  prefab: 'dialogs/chat/hint',
  state: 'skip',
  dialog: { translation: `merge.${text}`, speech: {} },
});
export const closeHint = (holder: HolderName): TutorialAction => ({ type: 'dialog', holder, state: 'close' });

// Items of the board

export interface ItemChange {
  add?: ItemComponents;
  /** Replaces only components that the item has. */
  replace?: ItemComponents;
  remove?: ItemComponents;
}

interface ItemSearch {
  entity?: EntityQuery;
  /** Like `entity`, but changes all items that match. */
  entities?: EntityQuery;
  /** Whether to search for the items when the action starts, not when the scenario starts. */
  findEntityInRuntime?: true;
}

const update = (search: ItemSearch, { add, replace, remove }: ItemChange): TutorialAction => ({
  type: 'entity',
  action: 'update',
  grid: 'tiles',
  ...search,
  ...(add && { addComponents: add }),
  ...(replace && { updateComponents: replace }),
  ...(remove && { removeComponents: remove }),
});

/** Puts back the components that changes have replaced or removed. */
export const restore = (entities: EntityQuery): TutorialAction => ({
  type: 'entity',
  action: 'restore',
  grid: 'tiles',
  entities,
  findEntityInRuntime: true,
});

export const change = (entity: EntityQuery, changes: ItemChange) => update({ entity }, changes);
export const changeLater = (entity: EntityQuery, changes: ItemChange) =>
  update({ entity, findEntityInRuntime: true }, changes);
export const changeAll = (entities: EntityQuery, changes: ItemChange) => update({ entities }, changes);
export const changeMarked = (changes: ItemChange) => changeLater(marked, changes);
/** Marks an item, so that later actions and steps can find it. */
export const mark = (entity: EntityQuery, remove?: ItemComponents) =>
  change(entity, { add: { tutorialTarget: {} }, remove });
export const unmark = changeMarked({ remove: { tutorialTarget: {} } });
export const restoreMarked = restore(marked);

// The tutorial itself

export const completeStep: TutorialAction = { type: 'tutorialStep', action: 'completeStep' };
/** Acts as if the player had touched the item. */
export const touch = (entity: EntityQuery): TutorialAction => ({
  type: 'tutorialStep',
  action: 'setInput',
  data: { grid: 'tiles', entity },
});

/** Reports a tutorial to analytics, under the name that it has there. */
export const reportsOf = (name: string) => {
  const report =
    (event: string) =>
    (step: number): TutorialAction => ({ type: 'event', event, data: { name, step } });
  return {
    begin: report('tutorial_start')(0),
    step: report('tutorial_step'),
    end: report('tutorial_end'),
  };
};

// The rest of the screen

export const awaitTargets = (...targets: ScenarioTarget[]): TutorialAction => ({
  type: 'waitTarget',
  targets,
});
export const wait = (time: number): TutorialAction => ({ type: 'wait', time });
export const window = (
  action: 'wait-start-show' | 'wait-end-show' | 'wait-start-hide' | 'hide-close-button',
): TutorialAction => ({ type: 'window', action });
export const run = (call: ActionCall): TutorialAction => ({ type: 'action', run: call });
export const setOffers = (
  offerType: StepOf<'offer'>['offerType'],
  ...offers: OfferRecord[]
): TutorialAction => ({ type: 'offer', action: 'set', offerType, offers });
export const clearOffers = (offerType: StepOf<'offer'>['offerType']): TutorialAction => ({
  type: 'offer',
  action: 'clear',
  offerType,
});
