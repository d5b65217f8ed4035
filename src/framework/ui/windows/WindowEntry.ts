import type { ComponentPrefab, Configured } from '#engine/scenes/ComponentPrefab';
import type { HeaderOptions } from './HeaderWindowLayoutComponent';
import type { WindowComponent } from './WindowComponent';
import type { WindowLayoutComponent } from './WindowLayoutComponent';

/** The parts of a window, each with a layout of its own. */
export type Slot = 'header' | 'content' | 'footer' | 'outFooter' | 'leftSide';

export interface SoundPlayer {
  play(sound: string): void;
}

/** Settings of a window. */
export interface WindowFields {
  /** Sounds by event: "open" or "close". */
  readonly audio?: Readonly<Record<string, string>>;
  readonly audioEffectsPlayer?: SoundPlayer;
  /** The size of the node. A width or height of 0 is ignored. */
  readonly width?: number;
  readonly height?: number;
  /** Whether the window's own close button is visible. */
  readonly buttonClose?: boolean;
  /** A touch beside the window asks it to close. */
  readonly outerClose?: boolean;
  /** The vertical position of the body in a full-screen window. */
  readonly align?: 'top' | 'center' | 'bottom';
  /**
   * Whether the window must be answered: if the scene changes before that, it opens again in the next one.
   */
  readonly outlivesScene?: boolean;
}

export interface SlotFields {
  /** Whether the node for this layout is visible. */
  readonly active?: boolean;
}

type LayoutEntry = Configured<WindowLayoutComponent> & SlotFields;

/** A window in the catalogue. Fields that are not given are taken from its parent. */
export interface WindowEntry<Parent extends string = string> extends WindowFields {
  readonly prefab?: ComponentPrefab<WindowComponent>;
  readonly parent?: Parent;
  readonly layouts?: {
    /** Options without a prefab are for the parent's header. */
    readonly header?: HeaderOptions | LayoutEntry;
  } & { readonly [Place in Exclude<Slot, 'header'>]?: LayoutEntry };
}
