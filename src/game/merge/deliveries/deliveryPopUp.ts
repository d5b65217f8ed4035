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

/** From the middle of the item to the tip of the tail. */
const ABOVE = 20;

/** Follows an item for a moment. */
export class EntityTaskPopupComponent extends TemporaryVisibleComponent {
  parts!: EntityTaskInfoComponent;
  /** Shows it over the plane that waits on the board, or takes it away. */
  toggle: (on: boolean) => void = () => {};

  /** Without an item it goes. */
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

/** The pop-up over a plane, with the parts that it still needs. */
export function deliveryPopUp(): EntityTaskPopupComponent {
  const parts = wantedParts();
  const node = callout({ name: 'delivery-pop-up', active: false }, parts.node);
  node.addComponent(BindPositionComponent, { offset: { x: 0, y: ABOVE } });
  // The tail stays with the item.
  node.child('bubble').addComponent(AlignByBoxComponent, { positionTrigger: node, x: screenWidth });
  const fade = { animated: true, showDuration: 0.2, hideDuration: 0.2, duration: 3 };
  return node.addComponent(EntityTaskPopupComponent, { parts, ...fade });
}

const isWaiting = (entity: Entity): boolean =>
  entity.type === 'delivery-1' && !entity.getEnabledComponent('timer');

type PopUp = Pick<EntityTaskPopupComponent, 'parts' | 'bindTarget'>;

const findPlane = (grids: readonly Grid[]): Entity | undefined =>
  grids.flatMap((grid) => grid.placed('task')).find(({ entity }) => isWaiting(entity))?.entity;

/** Only a plane that waits has anything to tell. */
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

/** Shows the pop-up over a plane that the player finds on the board or selects. A tutorial needs the room. */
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
