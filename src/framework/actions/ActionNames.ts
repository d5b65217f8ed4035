import type { InstanceBuilderDI } from '#core/di/InstanceBuilderDI';
import type { Services } from '#core/di/Services';
import type { Action } from './Action';

/**
 * The options of each action by its name, or `null` for none. They are declared beside the action's entry in a table:
 *
 *     declare module '#framework/actions/ActionNames' {
 *       interface ActionNames {
 *         ShowItemLineWindow: { entityKey: string };
 *         LoadMergeScene: null;
 *       }
 *     }
 *
 * The compiler then reports an action that is missing in the game's table, and checks the options of each call.
 */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type
export interface ActionNames {}
export type ActionName = keyof ActionNames;

/** An action that is written as a function of the services and of the action's options. */
export type ActionFunction<Told> = (services: Services, told: Told extends null ? object : Told) => unknown;

/** Actions by name. The table of one subject contains some of them. */
export type ActionTable = {
  readonly [Name in ActionName]: InstanceBuilderDI<Action> | ActionFunction<ActionNames[Name]>;
};

/** What follows the name when an action is run: its options, if it has any. */
export type Told<Name extends ActionName> = Name extends unknown
  ? ActionNames[Name] extends null
    ? []
    : Partial<ActionNames[Name]> extends ActionNames[Name]
      ? [options?: ActionNames[Name]]
      : [options: ActionNames[Name]]
  : never;

/** The actions that can run without options. */
export type ReadyAction = { [Name in ActionName]: [] extends Told<Name> ? Name : never }[ActionName];

/** The actions that accept this information. An action without options ignores it. */
export type ActionFor<Information> = Information extends null
  ? ReadyAction
  : {
      [Name in ActionName]: ActionNames[Name] extends null
        ? Name
        : Information extends ActionNames[Name]
          ? Name
          : never;
    }[ActionName];

/** An action with its options, for tables and scenarios. */
export type ActionCall =
  | { readonly action: ReadyAction; readonly options?: undefined }
  | {
      [Name in ActionName]: ActionNames[Name] extends null
        ? never
        : { readonly action: Name; readonly options: ActionNames[Name] };
    }[ActionName];
