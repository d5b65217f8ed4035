import { DI } from '#core/di/DI';
import type { InstanceBuilderDI } from '#core/di/InstanceBuilderDI';
import { fresh } from '#core/di/plain';
import type { Services } from '#core/di/Services';
import type { Action } from './Action';
import type { ActionFunction } from './ActionNames';
import { FunctionAction } from './FunctionAction';

/** An entry of a table of actions, or a step of a sequence. */
export type ActionRow = InstanceBuilderDI<Action> | ActionFunction<never>;

const services = fresh((all: Services) => all);

export const builderOf = (row: ActionRow): InstanceBuilderDI<Action> =>
  typeof row === 'function'
    ? // The table has checked what the function is told.
      DI.instance(
        (told: object, all: Services) => new FunctionAction(() => row(all, told as never)),
        {},
        services,
      )
    : row;
