import { isRecord } from '#core/data/records';
import type { Services } from '#core/di/Services';
import { now } from '#core/time/now';
import { ActionManager } from '#framework/actions/ActionManager';
import type { ActionTable } from '#framework/actions/ActionNames';
import { currentPresenter } from '#game/kit/presenters/currentPresenter';
import type { EntityLocation } from '#game/merge/boardNames';
import { ConfigServiceKeys } from '#game/values/documents/ConfigServiceConfig';
import { ProgressGetter } from '#game/values/getters/ProgressGetter';
import { system } from '#system/system';

declare module '#framework/actions/ActionNames' {
  interface ActionNames {
    ExportProgress: null;
    ExportProgressWithConfig: null;
    ImportProgress: null;
    /** Replaces a document of the game by one of the tester's, from the next start on. */
    UploadConfig: { configKey: ConfigServiceKeys };
    ImportConfig: { tableId: ConfigServiceKeys };
    ResetConfigValue: { configKey: ConfigServiceKeys | readonly ConfigServiceKeys[] };
    /** Without a location, the inventory is cleared, too. */
    ClearGrid: { location?: EntityLocation };
    ShowTaskDialog: null;
    /** The number of days before today. */
    SetLoginDate: { value: number };
    ToggleDisplayStats: null;
    DebugActionManager: null;
  }
}

const DAY = 86_400_000;

/** Lets the tester choose a JSON file. */
async function readFile(): Promise<unknown> {
  const file = await system.pickFile();
  if (!file) throw new Error('Not uploaded');
  return JSON.parse(await file.text());
}

async function storedProgress({ Autosave, Storage }: Services): Promise<Record<string, unknown>> {
  // Modules that do not announce their changes, such as that of an open board, are saved now.
  await Autosave.save();
  return new ProgressGetter({ storage: Storage }).get();
}

async function exportProgress(services: Services): Promise<void> {
  const progress = await storedProgress(services);
  const name = `progress-${new Date(now()).toISOString()}.json`;
  system.saveFile(new File([JSON.stringify(progress, null, 2)], name, { type: 'text/json;charset=utf-8' }));
}

async function uploadConfig(
  { ActionManager, ConfigService }: Services,
  configKey: ConfigServiceKeys,
): Promise<void> {
  ConfigService.setValue(configKey, await readFile());
  await ActionManager.run('LoadStartScene');
}

/**
 * Actions with which testers save, load and change a game. They end with a restart, after which the change is visible.
 */
export const DevActionConfig = {
  ExportProgress: exportProgress,
  ExportProgressWithConfig: exportProgress,
  async ImportProgress(services) {
    const { ActionManager, ServiceGateway, Storage } = services;
    const progress = await readFile();
    if (!isRecord(progress)) throw new Error('This file holds no progress');
    // A whole game has the player's items and some modules. Any other file replaces only the parts that it contains.
    const isWhole = 'user.items' in progress && Object.keys(progress).some((key) => key.startsWith('meta.'));
    const rest = isWhole ? {} : await storedProgress(services);
    // The import goes to the backend, and the device loads it from there at the next start. If the device wrote it
    // first and the backend did not answer, part of the import would be lost.
    await ServiceGateway.put('/progress/import', { ...rest, ...progress });
    // The backend does not store the uploaded documents, so the device does.
    for (const key of Object.values(ConfigServiceKeys))
      if (progress[key]) await Storage.setItem(key, progress[key]);
    await ActionManager.run('LoadStartScene');
  },
  UploadConfig: (services, { configKey }) => uploadConfig(services, configKey),
  ImportConfig: (services, { tableId }) => uploadConfig(services, tableId),
  async ResetConfigValue({ ActionManager, ConfigService }, { configKey }) {
    for (const key of [configKey].flat()) ConfigService.resetValue(key);
    await ActionManager.run('LoadStartScene');
  },
  async ClearGrid({ ActionManager, MetaGameManager: { modules }, SceneManager }, { location }) {
    // An open board would write its items back.
    await SceneManager.getCurrentSceneComponent()?.release();
    for (const id of [...modules.entities.getEntityIds(location)]) modules.entities.deleteEntity(id);
    modules.entities.sync();
    await ActionManager.run('LoadStartScene');
  },
  async ShowTaskDialog({ MetaGameManager: { modules }, StoryTeller }) {
    const task = modules.tasks.getFirstAvailableTask();
    if (!task) return;
    const step = { type: 'show-conversation', target: '1' };
    await currentPresenter('TaskScenario')?.play([
      ['talk', (run) => StoryTeller.prepare(step, task, run).run()],
    ]);
  },
  SetLoginDate({ UserManager }, { value }) {
    UserManager.getCurrentUser().lastLoginAt = new Date(now() - value * DAY);
  },
  ToggleDisplayStats: () => (system.stats = !system.stats),
  DebugActionManager({ ActionManager: actions }) {
    actions.events.on(ActionManager.EVENT_AFTER_ACTION, () =>
      console.log('uncompleted actions', actions.getRunningActions()),
    );
  },
} satisfies Partial<ActionTable>;
