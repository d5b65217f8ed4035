import type { InstanceBuilderDI } from '#core/di/InstanceBuilderDI';
import type { Services } from '#core/di/Services';
import type { Action } from './Action';

/**
 * What each action is told when it runs, by its name: its options, or `null`. Each is declared beside its entry in a
 * table:
 *
 *     declare module '#framework/actions/ActionNames' {
 *       interface ActionNames {
 *         ShowItemLineWindow: { entityKey: string };
 *         LoadMergeScene: null;
 *       }
 *     }
 *
 * The compiler then names the action that the game's table lacks, and checks whoever runs one.
 */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type
export interface ActionNames {}
export type ActionName = keyof ActionNames;

/** An action that is one call: it gets the services, and what the action is told. */
export type ActionFunction<Told> = (services: Services, told: Told extends null ? object : Told) => unknown;

/** What runs under each name; a table of one subject has some of them. */
export type ActionTable = {
  readonly [Name in ActionName]: InstanceBuilderDI<Action> | ActionFunction<ActionNames[Name]>;
};

/** What follows the name in a call: the options, if the action has any. */
export type Told<Name extends ActionName> = Name extends unknown
  ? ActionNames[Name] extends null
    ? []
    : Partial<ActionNames[Name]> extends ActionNames[Name]
      ? [options?: ActionNames[Name]]
      : [options: ActionNames[Name]]
  : never;

/** The actions that run without being told anything. */
export type ReadyAction = { [Name in ActionName]: [] extends Told<Name> ? Name : never }[ActionName];

/** The actions that can read this. One that is told nothing ignores it. */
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
