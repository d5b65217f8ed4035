import type { GameActionBuilder } from '#board/systems/game-action/GameActionBuilder';
import type { PopUpMessage } from '#board/systems/pop-up-message-system/PopUpMessageSystem';
import { Component } from '#engine/nodes/Component';
import type { Node } from '#engine/nodes/Node';
import { has, tree } from '#engine/scenes/tree';
import { tag } from '#game/kit/pieces/marks';
import type { MessagePlace } from '../boardNames';
import { PopUpMessageViewComponent } from './PopUpMessageViewComponent';

type Views = Readonly<Partial<Record<string, PopUpMessageViewComponent>>>;

/** Shows each message with the view of its type, or with the default one. The board does not wait for messages. */
export class PopUpMessageControllerComponent extends Component implements GameActionBuilder<PopUpMessage> {
  views: Views = {};

  readonly build = (messages: readonly PopUpMessage[]) => {
    for (const message of messages) (this.views[message.type] ?? this.views.default)?.show(message);
    return [];
  };
}

const messageView = (holder: Node | null): PopUpMessageViewComponent =>
  tag({ key: '' }, { name: 'message', size: 30, height: 64, active: false }).addComponent(
    PopUpMessageViewComponent,
    { holder },
  );

/**
 * Creates the short messages that explain why a touch had no effect. Types in `holders` are shown over that node, all
 * others over their item.
 */
export function popUpMessages(holders: Readonly<Partial<Record<MessagePlace, Node>>>): Node {
  const views: Views = {
    default: messageView(null),
    ...Object.fromEntries(Object.entries(holders).map(([type, holder]) => [type, messageView(holder)])),
  };
  const nodes = Object.values(views).flatMap((view) => view?.node ?? []);
  return tree('messages', {}, has(PopUpMessageControllerComponent, { views }), ...nodes);
}
