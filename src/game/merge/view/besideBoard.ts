import type { InputType } from '#board/input/Input';
import type { InputData } from '#board/input/InputData';
import { EntityPoolInputHandler, EntityPoolSystem } from '#board/systems/entity-pool-system/EntityPoolSystem';
import { atOnce, reaction, type ReactionTable } from '#board/systems/game-action/reaction';
import { PopUpMessageSystem } from '#board/systems/pop-up-message-system/PopUpMessageSystem';
import { EntityTaskInputHandler } from '#board/systems/task-system/EntityTaskInputHandler';
import { CompleteTimerInputHandler } from '#board/systems/timer-system/CompleteTimerSystem';
import type { Node } from '#engine/nodes/Node';
import type { ActionName, Told } from '#framework/actions/ActionNames';
import type { I18N } from '#framework/i18n/I18N';
import type { BoardParts } from '../assembly/BoardSurroundings';
import {
  deliveryPopUp,
  deliveryPopUpReactions,
  type EntityTaskPopupComponent,
  followDeliveries,
} from '../deliveries/deliveryPopUp';
import { PopUpMessageControllerComponent, popUpMessages } from '../messages/popUpMessages';
import { createEntityInfo } from '../panel/createEntityInfo';
import { entityInfoReactions } from '../panel/entityInfoReactions';
import { EntityTaskInfoState } from '../panel/EntityTaskInfoState';
import { type InfoPanel, infoPanel } from '../panel/infoPanel';
import { createSaleStrategy } from '../sale/createSaleStrategy';
import { EntityStorageViewComponent, storage } from '../storage/EntityStorageViewComponent';
import { SpitOutEntityAnimationBuilder } from './emitAnimations';

/** The parts of the screen around the board that follow its states. */
export interface BesideBoard {
  readonly panel: InfoPanel;
  readonly storage: Node;
  readonly messages: Node;
  readonly deliveries: EntityTaskPopupComponent;
}

export function besideBoard(inventory: Node): BesideBoard {
  const storageNode = storage();
  return {
    panel: infoPanel(),
    storage: storageNode,
    messages: popUpMessages({ storage: storageNode, inventory }),
    deliveries: deliveryPopUp(),
  };
}

export interface BesideBoardServices {
  readonly i18n: I18N;
  /** Sends an input to the board. */
  input(type: InputType, data?: InputData, options?: { ignoreValidate?: boolean }): void;
  runAction<Name extends ActionName>(name: Name, ...told: Told<Name>): void;
}

/** Connects these parts to a board, and returns their reactions. */
export function followBoard(
  { panel, storage, messages, deliveries }: BesideBoard,
  board: BoardParts,
  { i18n, input, runAction }: BesideBoardServices,
): ReactionTable {
  const storageView = storage.need(EntityStorageViewComponent);
  storageView.init(board.MetaModules.entityPool, () =>
    input(EntityPoolInputHandler.INPUT_TYPE_POP_ENTITY, { gridKey: 'tiles' }),
  );
  const showLine = (entityKey: string) => runAction('ShowEntityLineWindow', { entityKey });
  const delivery = new EntityTaskInfoState({
    collect: (data) => input(EntityTaskInputHandler.INPUT_TYPE_COLLECT_TASK_PART, data),
    help: showLine,
  });
  followDeliveries(deliveries, delivery, board.world);
  const showInfo = createEntityInfo({
    panel,
    i18n,
    infoProducer: board.EntityInfoProducer,
    entityFinder: board.EntityFinder,
    saleStrategy: createSaleStrategy(board.MetaModules.entities, board.Documents.entities),
    input,
    showLine,
    removeBubble: (spot) =>
      runAction('ShowRemoveBubbleWindow', {
        imageKey: spot.entity.type,
        acceptCallback: () =>
          input(CompleteTimerInputHandler.INPUT_TYPE_COMPLETE_TIMER, spot, { ignoreValidate: true }),
      }),
  });
  return [
    [
      atOnce(EntityPoolSystem.STATE_POP_ENTITY, () => void storageView.updateState()),
      reaction(
        EntityPoolSystem.STATE_POP_ENTITY,
        new SpitOutEntityAnimationBuilder(storageView.entitySprite, {
          maxScaleFactor: 1.36,
          minScaleFactor: 1,
          opacity: 255,
        }),
      ),
      reaction(PopUpMessageSystem.STATE_SHOW_MESSAGE, messages.need(PopUpMessageControllerComponent)),
    ],
    deliveryPopUpReactions(deliveries, delivery),
    entityInfoReactions(board.world, showInfo),
  ];
}
