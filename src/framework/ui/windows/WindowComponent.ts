import { EventEmitter, type EventId, type EventsOf } from '#core/events/EventEmitter';
import { frames } from '#engine/frames';
import { Layout } from '#engine/layout/Layout';
import { Component, type ComponentType } from '#engine/nodes/Component';
import type { Node } from '#engine/nodes/Node';
import { easings } from '#engine/runs/easings';
import { to } from '#engine/runs/steps';
import type { Configured } from '#engine/scenes/ComponentPrefab';
import type { Slot, SlotFields, WindowFields } from './WindowEntry';
import type { WindowLayoutComponent } from './WindowLayoutComponent';

/**
 * Where the layout of a slot is placed: in a node, or in the layout of another slot, which must then be created first.
 */
export type WindowLayoutHolder = Node | Slot;

type LayoutSettings = Configured<WindowLayoutComponent> & SlotFields;

/** All settings of the window, from the catalogue and from its opening. */
export interface WindowSettings extends WindowFields {
  readonly layouts?: { readonly [Place in Slot]?: LayoutSettings };
}

/**
 * A window, on the root of its prefab. It never closes by itself, but emits events that ask for it. The
 * action that has opened the window closes it.
 */
export class WindowComponent<Told extends EventId = EventId> extends Component {
  /** Emitted when the window should be closed. */
  static readonly EVENT_CLOSE = 1;
  static readonly EVENT_SHOW = 2;
  static readonly EVENT_SHOWN = 3;
  static readonly EVENT_HIDE = 4;
  static readonly EVENT_HIDDEN = 5;
  /** Emitted when a touch beside the window has ended. */
  static readonly EVENT_TOUCH_END = 'touchEnd';

  buttonClose: Node | null = null;
  layoutHolders: { readonly [Place in Slot]?: WindowLayoutHolder } = {};
  /** The scale at the begin of the opening and at the end of the closing. */
  minScale = { x: 0, y: 0 };
  /** Seconds. */
  scaleDuration = 0.25;

  /** Events of the window and of its controls. */
  readonly events = new EventEmitter<EventsOf<typeof WindowComponent> | Told>();
  readonly #layouts = new Map<string, WindowLayoutComponent>();
  #key = '';
  #settings: WindowSettings = {};
  #isShowed = false;
  #leave!: () => void;
  /** Resolves when the window has closed, or when its scene has ended. */
  readonly gone = new Promise<void>((resolve) => (this.#leave = resolve));

  /** The window's name in the catalogue. */
  get key(): string {
    return this.#key;
  }

  get hasOuterClose(): boolean {
    return this.#settings.outerClose ?? false;
  }

  get outlivesScene(): boolean {
    return this.#settings.outlivesScene ?? false;
  }

  /** Whether the window has been shown completely. */
  get isShowed(): boolean {
    return this.#isShowed;
  }

  initialize(key: string, settings: WindowSettings = {}): void {
    this.#key = key;
    this.#settings = settings;
    const { width, height, buttonClose, layouts = {} } = settings;
    this.node.setSize(width || this.node.width, height || this.node.height);
    if (buttonClose !== undefined) this.setButtonCloseActive(buttonClose);
    for (const [slot, options] of Object.entries(layouts) as [Slot, LayoutSettings][]) {
      if (!options.prefab) throw new Error(`Window "${key}" has no layout for its ${slot}`);
      const layout = options.prefab.create();
      layout.window = this;
      layout.initialize(options);
      this.setLayout(slot, layout);
      const holder = this.layoutHolders[slot];
      if (options.active === false && typeof holder === 'object') holder.active = false;
    }
    // `show` activates the node.
    this.node.active = false;
  }

  /** With a class, only a layout of that class is found. */
  getLayout<T extends WindowLayoutComponent>(slot: string, type: ComponentType<T>): T | null;
  getLayout(slot: string): WindowLayoutComponent | null;
  getLayout(slot: string, type?: ComponentType): WindowLayoutComponent | null {
    const layout = this.#layouts.get(slot) ?? null;
    return !type || layout instanceof type ? layout : null;
  }

  setLayout(slot: Slot, layout: WindowLayoutComponent | null): void {
    if (!layout) {
      this.#layouts.delete(slot);
      return;
    }
    this.#layouts.set(slot, layout);
    layout.window = this;
    const holder = this.layoutHolders[slot];
    const place = typeof holder === 'string' ? this.getLayout(holder)?.subLayout : holder;
    if (place) place.addChild(layout.node);
    else console.warn(`Not found ${holder ? 'subLayout' : 'layout holder'} by key: ${slot}`);
  }

  async show(): Promise<void> {
    if (this.#isShowed) return;
    await this.animateIn();
    // The scene may have changed meanwhile.
    this.#isShowed = this.isActive;
  }

  async hide(): Promise<void> {
    if (!this.#isShowed) return;
    await this.animateOut();
    this.#isShowed = false;
  }

  override onDisable(): void {
    this.#isShowed = false;
  }

  protected override onRelease(): void {
    this.#leave();
  }

  async emitEventClose(): Promise<void> {
    await this.events.emitToAll(WindowComponent.EVENT_CLOSE);
  }

  /** Called after a touch beside the window. */
  async emitOuterClose(): Promise<void> {
    if (this.hasOuterClose) await this.emitEventClose();
  }

  setButtonCloseActive(active: boolean): void {
    if (this.buttonClose) this.buttonClose.active = active;
  }

  /** Called when the content has changed its size. */
  updateTemplate(): void {}

  /** Plays the sound that the catalogue has under that key. */
  playSound(key: string): void {
    const { audio, audioEffectsPlayer } = this.#settings;
    const sound = audio?.[key];
    if (sound) audioEffectsPlayer?.play(sound);
  }

  protected async animateIn(): Promise<void> {
    const { node, minScale, scaleDuration } = this;
    this.playSound('open');
    Object.assign(node, { active: true, scaleX: minScale.x, scaleY: minScale.y, opacity: 0 });
    // Lets the new layouts update their sizes and positions first.
    await frames.nextFrame();
    for (const layout of node.findComponents(Layout)) layout.updateLayout();
    node.opacity = 255;
    await node.run(to(scaleDuration, { scaleX: 1, scaleY: 1 }, easings.backOut)).done;
  }

  protected async animateOut(): Promise<void> {
    const { node, minScale, scaleDuration } = this;
    this.playSound('close');
    await node.run(to(scaleDuration, { scaleX: minScale.x, scaleY: minScale.y }, easings.backIn)).done;
    node.active = false;
  }
}
