import { FunctionAnimation } from '#board/animations/FunctionAnimation';
import type { Entity } from '#board/entities/Entity';
import type { Grid } from '#board/entities/Grid';
import type { World } from '#board/entities/World';
import { reaction, type ReactionTable } from '#board/systems/game-action/reaction';
import { GridDataLoader } from '#board/systems/load/GridDataLoader';
import { SelectionSystem } from '#board/systems/selection-system/SelectionSystem';
import { TutorialSystem } from '#board/systems/tutorial-system/TutorialSystem';
import { nodeOf } from '#board/view/nodeOf';
import type { Node } from '#engine/nodes/Node';
import { scenes } from '#engine/scenes/scenes';
import { AlignByBoxComponent } from '#game/kit/alignment/AlignByBoxComponent';
import { BindPositionComponent } from '#game/kit/alignment/BindPositionComponent';
import { callout } from '#game/kit/pieces/callout';
import { TemporaryVisibleComponent } from '#game/kit/visibility/VisibleComponent';
import type { EntityTaskInfoState } from '../panel/EntityTaskInfoState';
import { wantedParts } from '../panel/infoPanel';
import type { EntityTaskInfoComponent } from '../panel/views';

/** The distance from the centre of the item to the tip of the pop-up. */
const ABOVE = 20;

/** A pop-up that is shown over an item for a few seconds. */
export class EntityTaskPopupComponent extends TemporaryVisibleComponent {
  parts!: EntityTaskInfoComponent;
  /** Shows the pop-up over the delivery that is waiting on the board, or hides it. */
  toggle: (on: boolean) => void = () => {};

  /** Shows the pop-up over the item, or hides it if there is none. */
  set bindTarget(item: Node | null) {
    this.node.need(BindPositionComponent).bindNode = item;
    void (item ? this.show() : this.hide());
  }
}

const screenWidth = {
  margin: 8,
  get target(): Node {
    return scenes.current.child('Canvas');
  },
};

/** Creates the pop-up over a delivery, with the items that it still needs. */
export function deliveryPopUp(): EntityTaskPopupComponent {
  const parts = wantedParts();
  const node = callout({ name: 'delivery-pop-up', active: false }, parts.node);
  node.addComponent(BindPositionComponent, { offset: { x: 0, y: ABOVE } });
  // Keep only the bubble within the screen, so that its tip still points at the item.
  node.child('bubble').addComponent(AlignByBoxComponent, { positionTrigger: node, x: screenWidth });
  const fade = { animated: true, showDuration: 0.2, hideDuration: 0.2, duration: 3 };
  return node.addComponent(EntityTaskPopupComponent, { parts, ...fade });
}

const isWaiting = (entity: Entity): boolean =>
  entity.type === 'delivery-1' && !entity.getEnabledComponent('timer');

type PopUp = Pick<EntityTaskPopupComponent, 'parts' | 'bindTarget'>;

const findPlane = (grids: readonly Grid[]): Entity | undefined =>
  grids.flatMap((grid) => grid.placed('task')).find(({ entity }) => isWaiting(entity))?.entity;

/** Shows the pop-up only over a delivery that is waiting for items, and hides it otherwise. */
function showOver(popUp: PopUp, state: EntityTaskInfoState, entity: Entity | null | undefined): void {
  const isShown = entity && isWaiting(entity) && state.update(popUp.parts, { input: '', cellEntity: entity });
  popUp.bindTarget = isShown ? nodeOf(entity) : null;
}

export function followDeliveries(
  popUp: EntityTaskPopupComponent,
  state: EntityTaskInfoState,
  world: World,
): void {
  popUp.toggle = (on) => {
    const grid = world.getComponent('tiles')?.grid;
    showOver(popUp, state, on && grid ? findPlane([grid]) : null);
  };
}

/**
 * Shows the pop-up over a waiting delivery when the board opens or the player selects it. Tutorials need its space, so
 * their steps hide it.
 */
export function deliveryPopUpReactions(popUp: PopUp, state: EntityTaskInfoState): ReactionTable[number] {
  const over = (find: () => Entity | null | undefined) => [
    [{ animation: new FunctionAnimation(() => showOver(popUp, state, find())) }],
  ];
  return [
    reaction(SelectionSystem.STATE_SELECTION, {
      build: (selections) => over(() => selections.at(-1)?.entity),
    }),
    reaction(GridDataLoader.stateOf('tiles'), {
      build: (grids) => over(() => findPlane(grids)),
    }),
    reaction(TutorialSystem.STATE_START_TUTORIAL_STEP, { build: () => over(() => null) }),
  ];
}
