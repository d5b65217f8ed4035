import type { Spot } from '#board/entities/Spot';
import type { Services } from '#core/di/Services';
import type { Node } from '#engine/nodes/Node';
import { scenes } from '#engine/scenes/scenes';
import { dialogProducer } from '#framework/scenarios/producers/dialogs';
import {
  actionProducer,
  eventProducer,
  waitProducer,
  windowProducer,
} from '#framework/scenarios/producers/flow';
import {
  backdropProducer,
  cursorProducer,
  highlightProducer,
  inputProducer,
} from '#framework/scenarios/producers/guidance';
import { ScenarioManager } from '#framework/scenarios/ScenarioManager';
import { TargetResolver } from '#framework/scenarios/TargetResolver';
import { keyed, keyTargets, named, orderTargets, sceneHolders } from '../../scenarios/targets';
import type { BoardParts, BoardScreen } from '../assembly/BoardSurroundings';
import { EntityChanges } from './EntityChanges';
import { gridTargets } from './gridTargets';
import { MergeTutorialConfig } from './MergeTutorialConfig';
import { TargetCondition, WindowCondition } from './ScreenStepConditions';
import { TutorialPlayer } from './TutorialPlayer';
import { entityProducer, offerProducer, tutorialStepProducer, waitTargetProducer } from './tutorialProducers';

type Needed = Pick<
  Services,
  'ActionManager' | 'BackdropManager' | 'EventEmitter' | 'I18N' | 'MetaGameManager' | 'WindowManager'
>;

export interface TutorialServices extends Needed {
  /** Touches an item for the player. */
  readonly touch: (spot: Spot) => void;
}

export interface BoardTutorials {
  readonly player: TutorialPlayer;
  readonly screen: Pick<BoardScreen, 'Tutorials' | 'ScreenConditions'>;
}

/** Lets the tutorials of a board be played on its screen. */
export function openTutorials(board: BoardParts, services: TutorialServices): BoardTutorials {
  const { world, componentFactory, EntityFinder: entityFinder } = board;
  const { BackdropManager, EventEmitter, I18N, WindowManager: windowManager } = services;
  const window = (): Node | undefined => windowManager.getCurrentWindow()?.node;
  const inWindow = (key: string) => () => keyed(key, window()).find((node) => node.activeInHierarchy);
  const targetResolver = new TargetResolver([
    orderTargets,
    sceneHolders,
    gridTargets(world, entityFinder),
    named({
      currentWindow: window,
      inventorySlot: inWindow('inventorySlot'),
      buyInventorySlot: inWindow('buyInventorySlot'),
      buyButton: inWindow('buyButton'),
      backdrop: () => scenes.find('Canvas/backdrop'),
      canvas: () => scenes.find('Canvas'),
    }),
    keyTargets,
  ]);
  const entityChanges = new EntityChanges({ world, componentFactory, entityFinder });
  const scenarios = new ScenarioManager(
    {
      wait: waitProducer,
      event: eventProducer(EventEmitter),
      action: actionProducer(services.ActionManager),
      window: windowProducer(windowManager),
      backdrop: backdropProducer,
      highlight: highlightProducer(targetResolver),
      input: inputProducer(targetResolver),
      cursor: cursorProducer(targetResolver),
      dialog: dialogProducer({ targetResolver, translate: (key) => I18N.t(key) }),
      entity: entityProducer(entityChanges),
      tutorialStep: tutorialStepProducer({ world, entityFinder, touch: services.touch }),
      waitTarget: waitTargetProducer(targetResolver),
      offer: offerProducer(() => services.MetaGameManager.getCurrentMetaGame()?.getModule('offers')),
    },
    BackdropManager,
  );
  return {
    player: new TutorialPlayer({ world, scenarios }),
    screen: {
      Tutorials: MergeTutorialConfig,
      ScreenConditions: {
        window: new WindowCondition({ windowManager }),
        target: new TargetCondition({ targetResolver }),
        moneyDashActiveState: {
          check: () =>
            services.MetaGameManager.getCurrentMetaGame()?.getModule('moneyDash').getCurrentStateKey() ===
            'active',
        },
      },
    },
  };
}
