import { isRecord } from '#core/data/records';
import type { ConfigService } from '#framework/config/ConfigService';
import { ConfigServiceKeys } from '#game/values/documents/ConfigServiceConfig';
import { ConfigServiceLoader } from '#game/values/documents/ConfigServiceLoader';
import { type DocumentLoader, readJson, readJsonIfAny } from '#game/values/documents/JsonLoader';
import type { AdventureTask } from './AdventureTask';
import { readDay, readStories, type TaskDay } from './readTasks';

const BUNDLE = 'tasks';

/** A day without a document has no tasks. */
async function loadDay(day: number): Promise<TaskDay> {
  const document = await readJsonIfAny(BUNDLE, `days/${day}`, `${BUNDLE}/days/${day}`);
  return document === null ? { day, tasks: [], rewards: [] } : readDay(document);
}

/** Uploaded days replace single days of the game. */
export const createDayLoader = (configService: ConfigService): DocumentLoader<TaskDay> => ({
  async load(day) {
    const uploaded = configService.getValue(ConfigServiceKeys.Tasks);
    const days: readonly unknown[] = Array.isArray(uploaded) ? uploaded : [];
    const document = days.find((one) => isRecord(one) && Number(one.day) === Number(day));
    return document ? readDay(document) : loadDay(Number(day));
  },
});

export const createStoryLoader = (configService: ConfigService): DocumentLoader<readonly AdventureTask[]> =>
  new ConfigServiceLoader({
    configService,
    configKey: ConfigServiceKeys.MetaTasks,
    parser: readStories,
    defaultLoader: { load: async () => readStories(await readJson(BUNDLE, 'entity/tasks')) },
  });
