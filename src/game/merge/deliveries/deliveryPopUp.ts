import { FunctionAnimation } from '#board/animations/FunctionAnimation';
import type { Entity } from '#board/entities/Entity';
import { reaction, type ReactionTable } from '#board/systems/game-action/reaction';
import { GridDataLoader } from '#board/systems/load/GridDataLoader';
import { SelectionSystem } from '#board/systems/selection-system/SelectionSystem';
import { TutorialSystem } from '#board/systems/tutorial-system/TutorialSystem';
import { nodeOf } from '#board/view/nodeOf';
import type { Node } from '#engine/nodes/Node';
import { callout } from '#game/kit/pieces/callout';
import { BindPositionComponent } from '#game/kit/alignment/BindPositionComponent';
import { TemporaryVisibleComponent } from '#game/kit/visibility/VisibleComponent';
import type { EntityTaskInfoState } from '../panel/EntityTaskInfoState';
import { wantedParts } from '../panel/infoPanel';
import type { EntityTaskInfoComponent } from '../panel/views';

/** From the middle of the item. */
const ABOVE = 126;

/** Follows an item for a moment. */
export class EntityTaskPopupComponent extends TemporaryVisibleComponent {
  parts!: EntityTaskInfoComponent;

  /** Without an item it goes. */
  set bindTarget(item: Node | null) {
    const bind = this.node.need(BindPositionComponent);
    bind.bindNode = item;
    if (item) bind.offset = { x: this.#stayInSight(item), y: ABOVE };
    void (item ? this.show() : this.hide());
  }

  /** Keeps the pop-up on the screen. Returns by how much its tail must be shifted to point at the item. */
  #stayInSight(item: Node): number {
    const { node } = this;
    if (!node.parent) return 0;
    const room = Math.max(0, (node.parent.width - node.width) / 2 - 8);
    const { x } = item.placeIn(node.parent);
    const aside = Math.min(Math.max(x, -room), room) - x;
    node.child('callout-tail').x = -aside;
    return aside;
  }
}

/** The pop-up over a plane, with the parts that it still needs. */
export function deliveryPopUp(): EntityTaskPopupComponent {
  const parts = wantedParts();
  const node = callout({ name: 'delivery-pop-up', active: false }, parts.node);
  node.addComponent(BindPositionComponent);
  const fade = { animated: true, showDuration: 0.2, hideDuration: 0.2, duration: 3 };
  return node.addComponent(EntityTaskPopupComponent, { parts, ...fade });
}

const isWaiting = (entity: Entity): boolean =>
  entity.type === 'delivery-1' && !entity.getEnabledComponent('timer');

/** Shows the pop-up over a plane that the player finds on the board or selects. A tutorial needs the room. */
export function deliveryPopUpReactions(
  popUp: Pick<EntityTaskPopupComponent, 'parts' | 'bindTarget'>,
  state: EntityTaskInfoState,
): ReactionTable[number] {
  const showOver = (find: () => Entity | null | undefined) => {
    const show = () => {
      const entity = find();
      const isShown =
        entity && isWaiting(entity) && state.update(popUp.parts, { input: '', cellEntity: entity });
      popUp.bindTarget = isShown ? nodeOf(entity) : null;
    };
    return [[{ animation: new FunctionAnimation(show) }]];
  };
  return [
    reaction(SelectionSystem.STATE_SELECTION, {
      build: (selections) => showOver(() => selections.at(-1)?.entity),
    }),
    reaction(GridDataLoader.stateOf('tiles'), {
      build: (grids) =>
        showOver(
          () => grids.flatMap((grid) => grid.placed('task')).find(({ entity }) => isWaiting(entity))?.entity,
        ),
    }),
    reaction(TutorialSystem.STATE_START_TUTORIAL_STEP, { build: () => showOver(() => null) }),
  ];
}
