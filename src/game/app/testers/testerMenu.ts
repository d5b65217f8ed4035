import type { Services } from '#core/di/Services';
import type { ActionCall } from '#framework/actions/ActionNames';
import { ActionDevConsoleCommand, CallbackDevConsoleCommand } from '#framework/dev-console/DevConsoleCommand';
import type { MenuItem, MenuItems } from '#framework/dev-console/MenuItem';
import { EntityLocation } from '#game/merge/boardNames';
import { ConfigServiceKeys, unreadDocuments } from '#game/values/documents/ConfigServiceConfig';

/** The menu for testers, apart from the menus of the modules. */
export function testerMenu({
  ActionManager: actionManager,
  MetaGameManager,
  ScenarioManager: scenarios,
}: Services): MenuItems {
  const run = (title: string, call: ActionCall): MenuItem => ({
    title,
    command: new ActionDevConsoleCommand({ actionManager, ...call }),
    closeBefore: true,
  });
  // A faulty document that a tester has uploaded can keep the game from starting. The menu must work even then, since
  // it can remove the document.
  const scenario = MetaGameManager.getCurrentMetaGame()?.modules.scenario;
  const named = Object.entries(scenario?.getScenarios() ?? {}).map(([title, scenario]) => [
    title,
    {
      title,
      command: new CallbackDevConsoleCommand({ callback: () => scenarios.play(scenario) }),
      closeBefore: true,
    },
  ]);
  const read = Object.values(ConfigServiceKeys).filter((configKey) => !unreadDocuments.includes(configKey));
  const documents = read.map((configKey) => [
    configKey,
    {
      title: configKey,
      items: {
        upload: run('Upload', { action: 'UploadConfig', options: { configKey } }),
        reset: run("Back to the game's own", { action: 'ResetConfigValue', options: { configKey } }),
      },
    },
  ]);
  return {
    export: run('Save the game as a file', { action: 'ExportProgress' }),
    import: run('Load a game from a file', { action: 'ImportProgress' }),
    begin: run('Begin as a new player', { action: 'ResetProgress' }),
    clear: run('Clear the board', { action: 'ClearGrid', options: { location: EntityLocation.Grid } }),
    documents: { title: 'Documents', items: Object.fromEntries(documents) as MenuItems },
    language: {
      title: 'Language',
      items: {
        en: run('English', { action: 'SetLocale', options: { locale: 'en' } }),
        ru: run('Russian', { action: 'SetLocale', options: { locale: 'ru' } }),
      },
    },
    scenarios: { title: 'Scenarios', items: Object.fromEntries(named) as MenuItems },
    talk: run('Talk about the first task', { action: 'ShowTaskDialog' }),
    stats: run('Frames per second', { action: 'ToggleDisplayStats' }),
    actions: run('Log the actions that still run', { action: 'DebugActionManager' }),
  };
}
