import { FunctionAnimation } from '#board/animations/FunctionAnimation';
import type { Entity } from '#board/entities/Entity';
import { reaction, type ReactionTable } from '#board/systems/game-action/reaction';
import { SelectionSystem } from '#board/systems/selection-system/SelectionSystem';
import { nodeOf } from '#board/view/nodeOf';
import type { Node } from '#engine/nodes/Node';
import { callout } from '../../kit/callout';
import { BindPositionComponent } from '../../ui/alignment/BindPositionComponent';
import { TemporaryVisibleComponent } from '../../ui/visibility/VisibleComponent';
import type { EntityTaskInfoState } from '../panel/EntityTaskInfoState';
import { wantedParts } from '../panel/infoPanel';
import type { EntityTaskInfoComponent } from '../panel/views';

/** Follows an item for a moment. */
export class EntityTaskPopupComponent extends TemporaryVisibleComponent {
  parts!: EntityTaskInfoComponent;

  /** Without a node it goes. */
  set bindTarget(node: Node | null) {
    this.node.need(BindPositionComponent).bindNode = node;
    void (node ? this.show() : this.hide());
  }
}

/** Over the plane that waits for parts: what it still asks for. */
export function deliveryPopUp(): EntityTaskPopupComponent {
  const parts = wantedParts();
  const node = callout({ name: 'delivery-pop-up', active: false }, parts.node);
  node.addComponent(BindPositionComponent, { offset: { x: 0, y: 126 } });
  const fade = { animated: true, showDuration: 0.2, hideDuration: 0.2, duration: 3 };
  return node.addComponent(EntityTaskPopupComponent, { parts, ...fade });
}

const isWaiting = (entity: Entity): boolean =>
  entity.type === 'delivery-1' && !entity.getEnabledComponent('timer');

/** Shows the pop-up over a plane that the player selects. */
export const deliveryPopUpReaction = (
  popUp: EntityTaskPopupComponent,
  state: EntityTaskInfoState,
): ReactionTable[number][number] =>
  reaction(SelectionSystem.STATE_SELECTION, {
    build(selections) {
      const entity = selections.at(-1)?.entity;
      const isShown = entity
        ? isWaiting(entity) && state.update(popUp.parts, { input: '', cellEntity: entity })
        : false;
      const show = () => void (popUp.bindTarget = isShown && entity ? nodeOf(entity) : null);
      return [[{ animation: new FunctionAnimation(show) }]];
    },
  });
