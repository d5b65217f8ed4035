import type { InputType } from '#board/input/Input';
import type { InputData } from '#board/input/InputData';
import { ActivationInputHandler } from '#board/systems/activation-system/ActivationInputHandler';
import { UnlockByResourceInputHandler } from '#board/systems/lock-system/UnlockByResourceInputHandler';
import { SelectEntityProbabilityInputHandler } from '#board/systems/probability-system/SelectEntityProbabilitySystem';
import { SaleInputHandler } from '#board/systems/sale-system/SaleInputHandler';
import { EntityTaskInputHandler } from '#board/systems/task-system/EntityTaskInputHandler';
import { TranslatedView } from '#framework/i18n/TranslatedView';
import { MergeLockTypes } from '../boardNames';
import type { EntitySaleStrategy } from '../sale/entitySaleStrategies';
import {
  ActivateEntityInfoState,
  BubblePinInfoState,
  EntitySpriteInfoState,
  HelpEntityInfoState,
  LockEntityInfoState,
  LockTimerInfoState,
  OpenEntityInfoState,
  RemoveEntityInfoState,
  SaleEntityInfoState,
  UndoSaleEntityInfoState,
} from './buttonInfoStates';
import type { ShowEntityInfo } from './entityInfoReactions';
import type { ItemSpot } from './EntityInfoState';
import { EntityTaskInfoState } from './EntityTaskInfoState';
import { createHintLabel, type HintOptions } from './hints';
import type { InfoPanel } from './infoPanel';
import { firstOf, type InfoTree, showInfo, shown } from './infoTree';
import {
  deliveryLabel,
  LabelEntityInfoState,
  noTaskLabel,
  TimerEntityInfoState,
  unlockLabel,
} from './textInfoStates';

export interface EntityInfoOptions extends HintOptions {
  readonly panel: InfoPanel;
  readonly saleStrategy: EntitySaleStrategy;
  /** Sends an input to the board. */
  readonly input: (type: InputType, data?: InputData) => unknown;
  /** Opens the window about an item and its line. */
  readonly showLine: (type: string) => unknown;
  /** Asks the player whether to burst the bubble. */
  readonly removeBubble: (spot: ItemSpot) => unknown;
}

/** Returns the function that fills the panel. */
export function createEntityInfo(options: EntityInfoOptions): ShowEntityInfo {
  const { panel } = options;
  const tree = createInfoTree(options);
  const translated = panel.node.addComponent(TranslatedView);
  return (data) => {
    translated.fill = () => {
      showInfo(tree, data);
      panel.arrange();
    };
    translated.fill();
  };
}

/** Of the branches below the root, only the first one that applies is shown. The last one always applies. */
function createInfoTree({
  panel,
  saleStrategy,
  input,
  showLine,
  removeBubble,
  ...hintOptions
}: EntityInfoOptions): InfoTree {
  const { infoProducer, i18n } = hintOptions;
  const label = (text: ConstructorParameters<typeof LabelEntityInfoState>[0]) =>
    new LabelEntityInfoState(text);
  const unlock = () => input(UnlockByResourceInputHandler.INPUT_TYPE);
  const sell = () => input(SaleInputHandler.INPUT_TYPE_SALE);
  const help = shown(
    panel.help,
    new HelpEntityInfoState({ infoProducer, i18n, click: ({ entity }) => showLine(entity.type) }),
  );

  const travelling = shown(
    panel.unlock,
    new LockEntityInfoState({ locks: [MergeLockTypes.Task], click: unlock }),
    shown(panel.unlock.caption, label(unlockLabel)),
    shown(panel.hint, label('merge.delivery_timer')),
    shown(panel.journey, new TimerEntityInfoState()),
  );
  const sold = shown(
    panel.undo,
    new UndoSaleEntityInfoState(() => input(SaleInputHandler.INPUT_TYPE_UNDO_SALE)),
    shown(panel.undo.caption, label('undo')),
    shown(panel.sold, new EntitySpriteInfoState(showLine)),
    shown(panel.hint, label('merge.item_sold')),
  );
  const delivery = shown(
    panel.parts,
    new EntityTaskInfoState({
      collect: (data) => input(EntityTaskInputHandler.INPUT_TYPE_COLLECT_TASK_PART, data),
      help: showLine,
    }),
    shown(panel.hint, label(deliveryLabel)),
    help,
  );
  const common = shown(
    panel.hint,
    label(createHintLabel(hintOptions)),
    shown(
      panel.unlock,
      new LockEntityInfoState({ click: unlock }),
      shown(panel.unlock.caption, label(unlockLabel)),
      shown(
        panel.time,
        new LockTimerInfoState({
          hideTimerOn: { componentKeys: ['tutorialTarget'], entityTypes: ['delivery-1'] },
        }),
      ),
      shown(panel.pin, new BubblePinInfoState({ click: removeBubble })),
    ),
    shown(
      panel.activate,
      new ActivateEntityInfoState({
        click: () => input(ActivationInputHandler.INPUT_TYPE_ACTIVATE),
      }),
      shown(panel.activate.caption, label('activate')),
    ),
    shown(
      panel.open,
      new OpenEntityInfoState({
        click: (spot) =>
          input(SelectEntityProbabilityInputHandler.INPUT_TYPE_SELECT_ENTITY_PROBABILITY, spot),
      }),
      shown(panel.open.caption, label('activate')),
    ),
    shown(
      panel.remove,
      new RemoveEntityInfoState({ saleStrategy, click: sell }),
      shown(panel.remove.caption, label('remove')),
    ),
    shown(
      panel.sale,
      new SaleEntityInfoState({ saleStrategy, click: sell }),
      shown(panel.sale.caption, label('sale')),
    ),
    shown(panel.hint, label(noTaskLabel)),
    help,
  );
  return firstOf(travelling, sold, delivery, common);
}
