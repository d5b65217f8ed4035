import type { InputType } from '#board/input/Input';
import type { InputData } from '#board/input/InputData';
import { EntityPoolInputHandler, EntityPoolSystem } from '#board/systems/entity-pool-system/EntityPoolSystem';
import { reaction, type ReactionTable } from '#board/systems/game-action/reaction';
import { PopUpMessageSystem } from '#board/systems/pop-up-message-system/PopUpMessageSystem';
import { CompleteTimerInputHandler } from '#board/systems/timer-system/CompleteTimerSystem';
import type { Node } from '#engine/nodes/Node';
import type { I18N } from '#framework/i18n/I18N';
import { Actions } from '../../actions/Actions';
import type { BoardParts } from '../assembly/BoardSurroundings';
import { PopUpMessageControllerComponent, popUpMessages } from '../messages/popUpMessages';
import { createEntityInfo } from '../panel/createEntityInfo';
import { entityInfoReactions } from '../panel/entityInfoReactions';
import { type InfoPanel, infoPanel } from '../panel/infoPanel';
import { createSaleStrategy } from '../sale/createSaleStrategy';
import { EntityStorageViewComponent, storage } from '../storage/EntityStorageViewComponent';
import { SpitOutEntityAnimationBuilder } from './emitAnimations';

/** What stands around the board and follows it. */
export interface BesideBoard {
  readonly panel: InfoPanel;
  readonly storage: Node;
  readonly messages: Node;
}

export function besideBoard(): BesideBoard {
  const storageNode = storage();
  return {
    panel: infoPanel(),
    storage: storageNode,
    messages: popUpMessages({ storage: storageNode }),
  };
}

export interface BesideBoardServices {
  readonly i18n: I18N;
  /** Hands the board an input. */
  input(type: InputType, data?: InputData, options?: { ignoreValidate?: boolean }): void;
  runAction(name: Actions, options: object): void;
}

/** Connects what stands beside a board to it. Returns the reactions by which it follows the board. */
export function followBoard(
  { panel, storage, messages }: BesideBoard,
  board: BoardParts,
  { i18n, input, runAction }: BesideBoardServices,
): ReactionTable {
  const storageView = storage.need(EntityStorageViewComponent);
  storageView.init(board.MetaModules.entityPool, () =>
    input(EntityPoolInputHandler.INPUT_TYPE_POP_ENTITY, { gridKey: 'tiles' }),
  );
  const showInfo = createEntityInfo({
    panel,
    i18n,
    infoProducer: board.EntityInfoProducer,
    entityFinder: board.EntityFinder,
    saleStrategy: createSaleStrategy(board.MetaModules.entities, board.Documents.entities),
    input,
    showLine: (entityKey) => runAction(Actions.ShowEntityLineWindow, { entityKey }),
    removeBubble: (spot) =>
      runAction(Actions.ShowRemoveBubbleWindow, {
        imageKey: spot.entity.type,
        acceptCallback: () =>
          input(CompleteTimerInputHandler.INPUT_TYPE_COMPLETE_TIMER, spot, { ignoreValidate: true }),
      }),
  });
  return [
    [
      reaction(EntityPoolSystem.STATE_POP_ENTITY, {
        build() {
          void storageView.updateState();
          return [];
        },
      }),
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
    entityInfoReactions(board.world, showInfo),
  ];
}
