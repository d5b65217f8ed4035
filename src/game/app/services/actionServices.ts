import { DI, type ServiceTable } from '#core/di/DI';
import { ObjectFactory } from '#core/di/ObjectFactory';
import { one } from '#core/di/plain';
import type { Action } from '#framework/actions/Action';
import { ActionManager } from '#framework/actions/ActionManager';
import { type ActionRow, builderOf } from '#framework/actions/builderOf';
import { proxy, ProxyAction } from '#framework/actions/ProxyAction';
import { SequenceAction } from '#framework/actions/SequenceAction';
import { ActionConfig } from '../ActionConfig';

const actionManager = DI.cfg('ActionManager');
const actions = Object.fromEntries(
  Object.entries<ActionRow>(ActionConfig).map(([name, row]) => [name, builderOf(row)]),
);

/** Services that run actions, and the two actions that call others by name. */
export const actionServices = {
  ActionManager: one(({ ActionFactory }) => new ActionManager(ActionFactory)),
  ActionFactory: DI.instance(ObjectFactory<Action>, DI.self(), DI.raw(actions)),
  SequenceAction: DI.partial(SequenceAction, { actionManager, di: DI.self() }),
  ProxyAction: DI.partial(ProxyAction, { actionManager }),
  StartAction: proxy('Start'),
  StartGameAction: proxy('StartGame'),
} satisfies ServiceTable;
