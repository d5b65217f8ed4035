import type { Component } from '#engine/nodes/Component';
import type { ComponentPrefab, OptionsOf } from '#engine/scenes/ComponentPrefab';
import type { FooterWindowLayoutComponent } from './FooterWindowLayoutComponent';
import type { WindowComponent } from './WindowComponent';
import type { Slot, SlotFields, WindowFields } from './WindowEntry';
import type { WindowLayoutComponent } from './WindowLayoutComponent';

/**
 * The layouts of each window by its name, which the game takes from its catalogue with `WindowsOf`. They tell the
 * compiler what an open window contains.
 */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type
export interface Windows {}

export type WindowName = keyof Windows;

export type Layouts = { readonly [Place in Slot]?: WindowLayoutComponent };

/** The names of the windows that have at least these layouts, and no buttons with other events. */
export type WindowNameWith<Needed extends Layouts> = {
  [Name in WindowName]: Windows[Name] extends Needed
    ? [ToldBy<Windows[Name]>] extends [ToldBy<Needed>]
      ? Name
      : never
    : never;
}[WindowName];

/** A window with known layouts. */
export type WindowWith<Known extends Layouts> = {
  getLayout<Place extends keyof Known>(slot: Place): Known[Place];
} & WindowComponent<ToldBy<Known>>;

/** The events that the buttons of a window emit. */
export type ToldBy<Known extends Layouts> = Known extends {
  readonly footer: FooterWindowLayoutComponent<infer Event>;
}
  ? Event
  : never;

/** Options for creating a window. They override the catalogue. */
export interface WindowOptions<Known extends Layouts = Layouts> extends WindowFields {
  readonly layouts?: {
    readonly [Place in keyof Known]?: Partial<OptionsOf<Component & Known[Place]>> & SlotFields;
  };
}

/** The layouts of each window of a catalogue: its own, and those of its parent. */
export type WindowsOf<Catalogue> = {
  [Name in keyof Catalogue]: LayoutsOf<Entries<Parent<Catalogue, Name>> & Entries<Catalogue[Name]>>;
};
type Parent<Catalogue, Name extends keyof Catalogue> = Catalogue[Name] extends { parent: infer Key }
  ? Catalogue[Key & keyof Catalogue]
  : unknown;
type Entries<Entry> = Entry extends { layouts: infer Entries } ? Entries : unknown;
type LayoutsOf<Entries> = {
  [Place in keyof Entries]: Entries[Place] extends {
    prefab: ComponentPrefab<infer Layout extends WindowLayoutComponent>;
  }
    ? Layout
    : never;
};
