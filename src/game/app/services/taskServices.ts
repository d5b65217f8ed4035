import type { ServiceTable } from '#core/di/DI';
import { one } from '#core/di/plain';
import type { Services } from '#core/di/Services';
import { AdventureTask, TypeTask } from '#game/house/tasks/AdventureTask';
import {
  CompositeConversationProvider,
  type ConversationContext,
} from '#game/house/tasks/CompositeConversationProvider';
import type { TaskDay } from '#game/house/tasks/readTasks';
import { TaskConfig } from '#game/house/tasks/TaskConfig';
import { createDayLoader, createStoryLoader } from '#game/house/tasks/taskLoaders';
import {
  type ConversationPlace,
  ConversationProvider,
  type StoryTopic,
} from '#game/people/conversations/ConversationProvider';
import { I18NLoader } from '#game/people/conversations/I18NLoader';
import {
  type ConfigServiceKeys,
  ConfigServiceKeys as Keys,
} from '#game/values/documents/ConfigServiceConfig';
import { ConfigServiceLoader } from '#game/values/documents/ConfigServiceLoader';
import { JsonLoader, type JsonParser, keyDayDataParser } from '#game/values/documents/JsonLoader';

type Provider = ConversationProvider<ConversationContext>;

declare module '#core/di/Services' {
  interface Services {
    /** The tasks of the house, by day. */
    TaskConfig: TaskConfig<TaskDay>;
    /**
     * The tasks for which the board makes a piece. Each key loads all of these tasks, but only the texts of its own
     * one.
     */
    MetaTaskConfig: TaskConfig<readonly AdventureTask[]>;
    /** Conversations that do not belong to a task. */
    MetaConversationProvider: Provider;
    TaskConversationProvider: Provider;
    MetaTaskConversationProvider: Provider;
    CompositeConversationProvider: CompositeConversationProvider;
  }
}

const asItIs: JsonParser<unknown> = (document) => document;

interface ConversationSource {
  readonly bundle: string;
  readonly path: string;
  /** The key of uploaded documents that replace these conversations. */
  readonly conversations: ConfigServiceKeys;
  readonly parser?: JsonParser<unknown>;
  readonly texts: string;
  readonly translations: ConfigServiceKeys;
  readonly textRoot: StoryTopic;
  readonly placeOf: (context: ConversationContext) => ConversationPlace | null;
}

const conversationsOf = (source: ConversationSource) =>
  one(({ ConfigService: configService, I18N }: Services) => {
    const { bundle, path, conversations, parser = keyDayDataParser, texts, translations } = source;
    return new ConversationProvider({
      i18n: I18N,
      textRoot: source.textRoot,
      placeOf: source.placeOf,
      conversations: new ConfigServiceLoader({
        configService,
        configKey: conversations,
        parser,
        defaultLoader: new JsonLoader({ bundle, path, template: '{metaId}', parser: asItIs }),
      }),
      translations: new ConfigServiceLoader({
        configService,
        configKey: translations,
        parser: (document, key) => ({ ...(keyDayDataParser(document, key) as object | null) }),
        defaultLoader: new I18NLoader(texts),
      }),
    });
  });

const scenarioLoader = ({ ConfigService: configService }: Services) =>
  new ConfigServiceLoader({
    configService,
    configKey: Keys.Scenarios,
    parser: asItIs,
    defaultLoader: new JsonLoader({ bundle: 'tasks', path: 'scenarios/scenarios', parser: asItIs }),
  });

/** The tasks of the house, and what people say about them. */
export const taskServices = {
  TaskConfig: one(
    (services) =>
      new TaskConfig({
        task: createDayLoader(services.ConfigService),
        scenario: scenarioLoader(services),
        conversation: services.TaskConversationProvider,
      }),
  ),
  MetaTaskConfig: one(
    (services) =>
      new TaskConfig({
        task: createStoryLoader(services.ConfigService),
        scenario: scenarioLoader(services),
        conversation: services.MetaTaskConversationProvider,
      }),
  ),
  MetaConversationProvider: conversationsOf({
    bundle: 'common',
    path: 'conversations/{metaId}',
    conversations: Keys.MetaConversations,
    texts: 'conversations',
    translations: Keys.MetaTranslates,
    textRoot: 'meta_dialogs',
    placeOf: (context) => (context instanceof AdventureTask ? null : { set: context }),
  }),
  TaskConversationProvider: conversationsOf({
    bundle: 'tasks',
    path: 'conversations/{metaId}',
    conversations: Keys.TaskConversations,
    texts: 'tasks',
    translations: Keys.TaskTranslates,
    textRoot: 'meta_tasks',
    placeOf: (context) =>
      context instanceof AdventureTask && context.day !== undefined
        ? { set: context.day, taskId: context.id }
        : null,
  }),
  MetaTaskConversationProvider: conversationsOf({
    bundle: 'tasks',
    path: 'entity/conversations',
    conversations: Keys.MetaTaskConversations,
    parser: asItIs,
    texts: 'entity-tasks',
    translations: Keys.MetaTaskTranslates,
    textRoot: 'meta_entity_tasks',
    placeOf: (context) =>
      context instanceof AdventureTask && context.type === TypeTask.MetaEntity
        ? { set: context.id, taskId: context.id }
        : null,
  }),
  CompositeConversationProvider: one(
    ({ MetaConversationProvider, MetaTaskConversationProvider, TaskConversationProvider }) =>
      new CompositeConversationProvider([
        MetaConversationProvider,
        MetaTaskConversationProvider,
        TaskConversationProvider,
      ]),
  ),
} satisfies ServiceTable;
