import type { IGetter } from '#core/getters/IGetter';
import type { Node } from '#engine/nodes/Node';
import { instantiate, type Prefab } from '#engine/scenes/prefabs';
import type { ICondition } from '../conditions/ICondition';
import { MetaModule } from '../meta-game/MetaModule';
import type { Presenter } from '../presenters/Presenter';
import type { WidgetEvent, WidgetUpdateHandler } from './widgetUpdateHandlers';

export interface EventWidgetPresenterOptions {
  /** If this is a path, its bundle must be open. */
  readonly prefab: Prefab | string;
  /** The parent of the widget. The widget is not shown as long as there is none. */
  readonly holderGetter: IGetter<Node | null>;
  readonly eventGetter: IGetter<WidgetEvent | null>;
  /** Fills the widget. */
  readonly updateHandler?: WidgetUpdateHandler;
  /** An additional condition for showing the widget. The event must be available in any case. */
  readonly condition?: ICondition;
  /** Whether the widget follows the event, or only `update`. */
  readonly updateOnEvent?: boolean;
}

declare module '../presenters/Presenters' {
  interface Presenters {
    TournamentWidget: EventWidgetPresenter;
    MoneyDashWidget: EventWidgetPresenter;
    MoneyDashOfferWidget: EventWidgetPresenter;
  }
}

/** Shows an event of limited time on the screen for as long as the player can take part. */
export class EventWidgetPresenter implements Presenter {
  readonly #options: EventWidgetPresenterOptions;
  readonly #event: WidgetEvent | null;
  #widget: Node | null = null;
  #isShown = false;

  constructor(options: EventWidgetPresenterOptions) {
    this.#options = options;
    this.#event = options.eventGetter.get();
  }

  async init(): Promise<void> {
    this.#toggle();
    this.#event?.events.on(MetaModule.EVENT_CHANGE, this.#toggle, this);
  }

  isAvailable(): boolean {
    return (this.#event?.isAvailable() ?? false) && (this.#options.condition?.check() ?? true);
  }

  /** Returns the widget even while it is hidden. */
  getWidget(): Node | null {
    return this.#widget;
  }

  async update(): Promise<void> {
    if (this.#widget && this.#event) await this.#options.updateHandler?.onUpdate(this.#widget, this.#event);
  }

  /** The widget itself is destroyed with the scene. */
  release(): void {
    this.#event?.events.remove(MetaModule.EVENT_CHANGE, null, this);
    this.#options.updateHandler?.onRelease?.();
  }

  #toggle(): void {
    const { holderGetter } = this.#options;
    const isAvailable = this.isAvailable();
    if (isAvailable === this.#isShown) return;
    if (isAvailable) {
      const holder = holderGetter.get();
      if (holder) this.#show(holder);
    } else {
      this.#widget?.detach();
      this.#isShown = false;
    }
  }

  #show(holder: Node): void {
    const { prefab, updateHandler, updateOnEvent = true } = this.#options;
    const event = this.#event;
    if (!event) return;
    const widget = (this.#widget = instantiate(prefab));
    holder.addChild(widget);
    event.events.remove(MetaModule.EVENT_CHANGE, this.update, this);
    if (updateOnEvent) event.events.on(MetaModule.EVENT_CHANGE, this.update, this);
    updateHandler?.onInit?.(widget, event);
    this.#isShown = true;
  }
}
