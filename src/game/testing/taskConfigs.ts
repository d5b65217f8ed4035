import { AssetError } from '#engine/assets/AssetError';
import { readDay, readStories } from '#game/house/tasks/readTasks';
import { TaskConfig } from '#game/house/tasks/TaskConfig';
import { readContent } from './readContent';

const common = {
  scenario: { load: async () => readContent('tasks/scenarios/scenarios') },
  conversation: { load: async () => {} },
};

function read(path: string): unknown {
  const document = readContent(path);
  if (!document) throw new AssetError({ kind: 'failed', path });
  return document;
}

/** Loads the tasks and stories of the game, but without conversations. */
export const createTaskConfigs = () => ({
  days: new TaskConfig({ ...common, task: { load: async (day) => readDay(read(`tasks/days/${day}`)) } }),
  stories: new TaskConfig({
    ...common,
    task: { load: async () => readStories(read('tasks/entity/tasks')) },
  }),
});
