import { isRecord } from '#core/data/records';
import type { I18N, Translations } from '#framework/i18n/I18N';
import type { TextKey } from '#framework/i18n/TextKeys';
import type { DocumentKey, DocumentLoader } from '#game/values/documents/JsonLoader';

export interface Character {
  readonly emotion?: string;
  readonly position?: string;
}

/** One line of a conversation. */
export interface Dialog {
  readonly translation: TextKey;
  readonly speaker: string;
  /** The emotion of each person who is visible during this line, by name. */
  readonly characters: Readonly<Record<string, Character>>;
}

export interface Conversation {
  readonly id: string;
  readonly skippable: boolean;
  readonly dialogs: readonly Dialog[];
}

/** A conversation as it is written in its document. */
interface WrittenConversation extends Omit<Conversation, 'dialogs'> {
  /** Here, `translation` is a key of the document's own texts. */
  readonly dialogs: readonly (Omit<Dialog, 'translation'> & { readonly translation: string })[];
}

/** The first parts of the keys under which texts of conversations are registered. */
export type StoryTopic = 'meta_dialogs' | 'meta_tasks' | 'meta_entity_tasks';

/** The place of the conversations about one subject. */
export interface ConversationPlace {
  /** The key of the document that contains them. */
  readonly set: DocumentKey;
  /** The id of the task, for documents that contain the conversations of several tasks. */
  readonly taskId?: number;
}

export interface ConversationProviderOptions<Context> {
  readonly conversations: DocumentLoader<unknown>;
  /** The tables of texts by language. */
  readonly translations: DocumentLoader<Readonly<Record<string, Translations>>>;
  readonly i18n: Pick<I18N, 'registerLanguage'>;
  /** The first part of the keys under which the texts are registered. */
  readonly textRoot: StoryTopic;
  readonly placeOf: (context: Context) => ConversationPlace | null;
}

/** Loads documents of conversations and their translations, and finds single conversations in them. */
export class ConversationProvider<Context> {
  readonly #sets = new Map<string, unknown>();

  constructor(private readonly options: ConversationProviderOptions<Context>) {}

  /** Loads a document and its translations. */
  async load(set: DocumentKey): Promise<void> {
    const { conversations, translations, i18n, textRoot } = this.options;
    const [document, texts] = await Promise.all([conversations.load(set), translations.load(set)]);
    for (const [language, table] of Object.entries(texts))
      i18n.registerLanguage(language, table, `${textRoot}.${set}`);
    this.#sets.set(String(set), document);
  }

  /** Returns `null` if there is no such conversation, or if its document is not loaded. The first one has index 0. */
  getConversation(context: Context, index: number): Conversation | null {
    const place = this.options.placeOf(context);
    if (!place) return null;
    const { set, taskId } = place;
    const document = this.#sets.get(String(set));
    const list = taskId === undefined ? document : isRecord(document) && document[taskId];
    const conversation = Array.isArray(list) ? (list[index] as WrittenConversation | undefined) : undefined;
    if (!conversation) return null;
    const root = `${this.options.textRoot}.${set}${taskId === undefined ? '' : '.dialogs'}` as const;
    const dialogs = conversation.dialogs.map((dialog) => ({
      ...dialog,
      translation: `${root}.${dialog.translation}` as const,
    }));
    return { ...conversation, dialogs };
  }
}
