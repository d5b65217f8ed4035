import type { Conversation, ConversationProvider } from '#game/people/conversations/ConversationProvider';
import type { AdventureTask } from './AdventureTask';

/** The subject of a conversation: a task, or a moment of the story by its name, such as "start_day_3". */
export type ConversationContext = AdventureTask | string | number;

/** Asks several providers in turn until one has the conversation. */
export class CompositeConversationProvider {
  constructor(
    private readonly providers: readonly Pick<ConversationProvider<ConversationContext>, 'getConversation'>[],
  ) {}

  getConversation(context: ConversationContext, index: number): Conversation | null {
    for (const provider of this.providers) {
      const conversation = provider.getConversation(context, index);
      if (conversation) return conversation;
    }
    return null;
  }
}
