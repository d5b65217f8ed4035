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

/** By key; keys make up the path of a submenu, so that none contains a "/". */
export type MenuItems = Readonly<Record<string, MenuItem>>;

/** Makes a submenu anew each time it is opened. */
export interface MenuGenerator {
  generate(): MenuItems;
}
