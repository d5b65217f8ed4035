import type { ComponentKey } from '#board/entities/ComponentTypes';
import type { Entity } from '#board/entities/Entity';
import { SaleInputHandler } from '#board/systems/sale-system/SaleInputHandler';
import { entityTimes } from '#board/view/entityTimes';
import type { I18N } from '#framework/i18n/I18N';
import { DurationFormatter } from '#framework/ui/formatters/DurationFormatter';
import { AFTER_PRESS, LateTapFilter } from '#framework/ui/LateTapFilter';
import { DoubleTapFilter } from '#game/kit/buttons/DoubleTapFilter';
import { signs } from '#game/kit/pieces/signs';
import { runtimeWords } from '#game/kit/pieces/texts';
import { type MergeLockType, MergeLockTypes } from '../boardNames';
import type { IEntityInfoProducer } from '../info/EntityInfoProducer';
import type { EntitySaleStrategy } from '../sale/entitySaleStrategies';
import type { EntityInfoStateData, IEntityInfoState, ItemSpot } from './EntityInfoState';
import type {
  ButtonDetails,
  ButtonEntityInfoComponent,
  ClickableEntityInfoComponent,
  HelpEntityInfoComponent,
  ItemEntityInfoComponent,
  TimerEntityInfoComponent,
} from './views';

interface ClickOptions {
  /** Called with the item that the panel shows. */
  readonly click: (spot: ItemSpot) => unknown;
}

/** A button for some of the items that the player can select. */
abstract class ClickInfoState<
  View extends ClickableEntityInfoComponent,
  Options extends ClickOptions = ClickOptions,
> implements IEntityInfoState<View> {
  constructor(protected readonly options: Options) {}

  readonly update = (view: View, { cell, cellEntity: entity }: EntityInfoStateData): boolean => {
    if (!cell || !entity || !this.fill(view, entity)) return false;
    view.setSubject(entity.type);
    view.setOnClick(() => this.options.click({ cell, entity }));
    return true;
  };

  /** Returns whether the state applies. */
  protected abstract fill(view: View, entity: Entity): boolean;
}

const price = (resource: string, amount: number): ButtonDetails => ({
  sign: `resources/user-items/${resource}`,
  amount: String(amount),
});

interface LockOptions extends ClickOptions {
  /** The types of locks to which the state applies. By default, all locks that have a price. */
  readonly locks?: readonly MergeLockType[];
}

/** Offers to pay for opening a lock. */
export class LockEntityInfoState extends ClickInfoState<ButtonEntityInfoComponent, LockOptions> {
  protected override fill(view: ButtonEntityInfoComponent, entity: Entity): boolean {
    const { locks = [] } = this.options;
    const type = entity.getEnabledComponent('lock')?.type;
    if (type === undefined || (locks.length > 0 && !locks.some((lock) => lock === type))) return false;
    const cost = entity.getEnabledComponent('unlockByResource')?.getUnlockResource(type);
    if (!cost) return false;
    view.setDetails(price(cost.type, cost.amount));
    // The chest of the tutorial costs nothing, and the hand asks for two taps in the same place.
    const isFree = cost.amount === 0;
    view.node.need(LateTapFilter).enabled = !isFree;
    view.node.need(DoubleTapFilter).duration = isFree ? AFTER_PRESS : Infinity;
    return true;
  }
}

export interface LockTimerOptions {
  readonly hideTimerOn: {
    readonly componentKeys: readonly ComponentKey[];
    readonly entityTypes: readonly string[];
  };
}

/** Shows the time until a lock opens by itself, or its bubble bursts. */
export class LockTimerInfoState implements IEntityInfoState<TimerEntityInfoComponent> {
  constructor(private readonly options: LockTimerOptions) {}

  readonly update = (
    view: TimerEntityInfoComponent,
    { cellEntity: entity }: EntityInfoStateData,
  ): boolean => {
    const { componentKeys, entityTypes } = this.options.hideTimerOn;
    if (!entity || entityTypes.includes(entity.type)) return false;
    if (componentKeys.some((key) => entity.hasEnabledComponent(key))) return false;
    const getSeconds = () => Math.floor(getLockTimeLeft(entity) / 1000);
    if (getSeconds() <= 0) return false;
    view.setTime(getSeconds);
    return true;
  };
}

/** For a generator in a bubble, this is the time until the bubble bursts, not until the generator is recharged. */
function getLockTimeLeft(entity: Entity): number {
  const isBubble = entity.getEnabledComponent('lock')?.type === MergeLockTypes.Bubble;
  const charge = isBubble ? null : entity.getEnabledComponent('charge');
  const timer = entity.getEnabledComponent('timer');
  return timer ? entityTimes(timer, charge).timeLeft : 0;
}

export class BubblePinInfoState extends ClickInfoState<ClickableEntityInfoComponent> {
  protected override fill(_view: ClickableEntityInfoComponent, entity: Entity): boolean {
    return entity.getEnabledComponent('lock')?.type === MergeLockTypes.Bubble;
  }
}

/** Offers to open a closed chest. */
export class ActivateEntityInfoState extends ClickInfoState<ButtonEntityInfoComponent> {
  protected override fill(view: ButtonEntityInfoComponent, entity: Entity): boolean {
    // If the player must choose the content first, `OpenEntityInfoState` shows another button.
    if (entity.hasEnabledComponent('selectableEntityProbability')) return false;
    const activation = entity.getEnabledComponent('activation');
    if (!activation || activation.isActivated) return false;
    if (entity.getEnabledComponent('uniqueActivation')?.isRestricted) return false;
    const seconds = getActivationSeconds(entity);
    view.setDetails(seconds ? { sign: signs.clock, amount: DurationFormatter.format(seconds, 2) } : null);
    return true;
  }
}

/** The chest of the tutorial has an endless timer. The panel shows this number of seconds instead. */
const TUTORIAL_DURATION = 420;

function getActivationSeconds(entity: Entity): number {
  const duration = entity.getEnabledComponent('lockOnActivate')?.lockCreator.timer?.duration ?? 0;
  const isEndless = duration === Number.MAX_VALUE && entity.hasEnabledComponent('tutorialTarget');
  return isEndless ? TUTORIAL_DURATION : duration / 1000;
}

/** Offers to choose the content of the item. */
export class OpenEntityInfoState extends ClickInfoState<ButtonEntityInfoComponent> {
  protected override fill(view: ButtonEntityInfoComponent, entity: Entity): boolean {
    if (!entity.hasEnabledComponent('selectableEntityProbability')) return false;
    view.setDetails(null);
    return true;
  }
}

interface SaleOptions extends ClickOptions {
  readonly saleStrategy: EntitySaleStrategy;
}

export class SaleEntityInfoState extends ClickInfoState<ButtonEntityInfoComponent, SaleOptions> {
  protected override fill(view: ButtonEntityInfoComponent, entity: Entity): boolean {
    const sale = entity.getEnabledComponent('sale');
    if (!sale || sale.cost <= 0 || !this.options.saleStrategy.checkAvaliable(entity)) return false;
    view.setDetails(price(sale.resource, sale.cost));
    return true;
  }
}

/** Offers to throw away an item that cannot be sold. */
export class RemoveEntityInfoState extends ClickInfoState<ButtonEntityInfoComponent, SaleOptions> {
  protected override fill(view: ButtonEntityInfoComponent, entity: Entity): boolean {
    const isFree = entity.getEnabledComponent('sale')?.cost === 0;
    if (!isFree || !this.options.saleStrategy.checkAvaliable(entity)) return false;
    view.setDetails(null);
    return true;
  }
}

export class UndoSaleEntityInfoState implements IEntityInfoState<ButtonEntityInfoComponent> {
  constructor(private readonly click: () => unknown) {}

  readonly update = (view: ButtonEntityInfoComponent, { input, sold }: EntityInfoStateData): boolean => {
    if (input !== SaleInputHandler.INPUT_TYPE_SALE || !sold) return false;
    view.setSubject(sold.type);
    view.setDetails(null);
    view.setOnClick(this.click);
    return true;
  };
}

/** Shows the item that was just sold. */
export class EntitySpriteInfoState implements IEntityInfoState<ItemEntityInfoComponent> {
  constructor(private readonly help: (type: string) => unknown) {}

  readonly update = (view: ItemEntityInfoComponent, { sold }: EntityInfoStateData): boolean => {
    if (!sold) return false;
    view.setItem(sold.type);
    view.setOnClick(() => this.help(sold.type));
    return true;
  };
}

interface HelpOptions extends ClickOptions {
  readonly infoProducer: IEntityInfoProducer;
  readonly i18n: Pick<I18N, 't'>;
}

/** Shows the name of the item, which opens its item line. */
export class HelpEntityInfoState extends ClickInfoState<HelpEntityInfoComponent, HelpOptions> {
  protected override fill(view: HelpEntityInfoComponent, entity: Entity): boolean {
    if (!entity.hasEnabledComponent('selection')) return false;
    const { infoProducer, i18n } = this.options;
    const { key, params } = runtimeWords(infoProducer.getEntityLabel(entity.type) ?? entity.type);
    view.setName(i18n.t(key, params), infoProducer.getEntityConfig(entity.type)?.level);
    return true;
  }
}
