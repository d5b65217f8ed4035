import { DI, type ServiceTable } from '#core/di/DI';
import { ObjectFactory } from '#core/di/ObjectFactory';
import { one } from '#core/di/plain';
import type { Action } from '#framework/actions/Action';
import { ActionCaller } from '#framework/actions/ActionCaller';
import { ActionManager } from '#framework/actions/ActionManager';
import { proxy, ProxyAction } from '#framework/actions/ProxyAction';
import { SequenceAction } from '#framework/actions/SequenceAction';
import { Actions } from '#game/actions/Actions';
import { actionTable } from '../actionTable';

const actionManager = DI.cfg('ActionManager');

/** Services that run actions, and those from which the tables of actions derive them. */
export const actionServices = {
  ActionManager: one(({ ActionFactory }) => new ActionManager(ActionFactory)),
  ActionFactory: DI.instance(ObjectFactory<Action>, DI.self(), DI.raw(actionTable)),
  ActionCaller: DI.partial(ActionCaller, { actionManager }),
  SequenceAction: DI.partial(SequenceAction, { actionManager, di: DI.self() }),
  ProxyAction: DI.partial(ProxyAction, { actionManager }),
  StartAction: proxy(Actions.Start),
  StartGameAction: proxy(Actions.StartGame),
} satisfies ServiceTable;
