import type { DevConsoleCommand } from './DevConsoleCommand';

/** An entry of the testers' menu: it opens a submenu or, with a command, does something. */
export interface MenuItem {
  readonly title: string;
  readonly items?: MenuItems | MenuGenerator;
  readonly command?: DevConsoleCommand;
  /** Whether the menu leaves the screen before the command runs, or after. */
  readonly closeBefore?: boolean;
  readonly closeAfter?: boolean;
}

export type MenuItems = Readonly<Record<string, MenuItem>>;

/** Creates the entries of a menu each time it is shown. */
export interface MenuGenerator {
  generate(): MenuItems;
}

/** The keys that lead to a menu; none for the first one. */
export type MenuPath = readonly string[];

export function menuAt(root: MenuItems | MenuGenerator, path: MenuPath): MenuItems {
  return path.reduce((menu, key) => itemsOf(menu[key]?.items), itemsOf(root));
}

/** Entries whose submenu is empty are left out. */
export function shownEntries(menu: MenuItems): [key: string, item: MenuItem][] {
  return Object.entries(menu).filter(([, { items }]) => !items || Object.keys(itemsOf(items)).length > 0);
}

const itemsOf = (items: MenuItems | MenuGenerator = {}): MenuItems =>
  isGenerator(items) ? items.generate() : items;

export const isGenerator = (items: MenuItems | MenuGenerator): items is MenuGenerator =>
  typeof items.generate === 'function';
