import type { Spot } from '#board/entities/Spot';
import type { Services } from '#core/di/Services';
import { ScenarioManager } from '#framework/scenarios/ScenarioManager';
import { TargetResolver } from '#framework/scenarios/TargetResolver';
import type { TargetKey } from '#framework/ui/TargetComponent';
import { sceneParts, sceneSteps, type SceneStepServices } from '#game/actions/scenarios/sceneSteps';
import {
  itemTargets,
  keyed,
  keyTargets,
  named,
  orderTargets,
  sceneHolders,
} from '#game/actions/scenarios/targets';
import type { BoardParts, BoardScreen } from '../assembly/BoardSurroundings';
import { EntityChanges } from './EntityChanges';
import { gridTargets } from './gridTargets';
import { MergeTutorialConfig } from './MergeTutorialConfig';
import { TargetCondition, WindowCondition } from './ScreenStepConditions';
import { TutorialPlayer } from './TutorialPlayer';
import {
  entityProducer,
  offerProducer,
  scrollViewProducer,
  tutorialStepProducer,
  waitTargetProducer,
} from './tutorialProducers';

export interface TutorialServices
  extends SceneStepServices, Pick<Services, 'BackdropManager' | 'MetaGameManager'> {
  /** Acts as if the player had touched an item. */
  readonly touch: (spot: Spot) => void;
}

export interface BoardTutorials {
  readonly scenarios: ScenarioManager;
  readonly player: TutorialPlayer;
  readonly screen: Pick<BoardScreen, 'Tutorials' | 'ScreenConditions'>;
}

/** Prepares the tutorials of a board to be played on its screen. */
export function openTutorials(board: BoardParts, services: TutorialServices): BoardTutorials {
  const { world, componentFactory, EntityFinder: entityFinder } = board;
  const { WindowManager: windowManager } = services;
  const inWindow = (key: TargetKey) => () =>
    keyed(key, windowManager.getCurrentWindow()?.node).find((node) => node.activeInHierarchy);
  const targetResolver = new TargetResolver([
    orderTargets,
    sceneHolders,
    gridTargets(world, entityFinder),
    named({
      inventorySlot: inWindow('inventorySlot'),
      buyInventorySlot: inWindow('buyInventorySlot'),
      buyButton: inWindow('buyButton'),
    }),
    sceneParts(services),
    keyTargets,
    itemTargets,
  ]);
  const entityChanges = new EntityChanges({ world, componentFactory, entityFinder });
  const scenarios = new ScenarioManager(
    {
      ...sceneSteps(services, targetResolver),
      entity: entityProducer(entityChanges),
      tutorialStep: tutorialStepProducer({ world, entityFinder, touch: services.touch }),
      waitTarget: waitTargetProducer(targetResolver),
      scrollView: scrollViewProducer(targetResolver),
      offer: offerProducer(() => services.MetaGameManager.getCurrentMetaGame()?.getModule('offers')),
    },
    services.BackdropManager,
  );
  return {
    scenarios,
    player: new TutorialPlayer({ world, scenarios }),
    screen: {
      Tutorials: MergeTutorialConfig,
      ScreenConditions: {
        window: new WindowCondition({ windowManager }),
        target: new TargetCondition({ targetResolver }),
        moneyDashActiveState: {
          check: () => {
            const event = services.MetaGameManager.getCurrentMetaGame()?.getModule('moneyDash');
            return ['pre_active', 'active'].includes(event?.getCurrentStateKey() ?? '');
          },
        },
      },
    },
  };
}
