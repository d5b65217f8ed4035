import type { ReadyAction } from '#framework/actions/ActionNames';
import type { ScenarioConfig } from '#framework/scenarios/Scenario';

const run = (action: ReadyAction): ScenarioConfig => [[{ type: 'action', run: { action } }]];

/** Scenario steps that show or hide the hand that points at orders. */
export const hintScenarios = {
  showTaskHelp: run('ShowTasksHelp'),
  hideTaskHelp: run('HideTasksHelp'),
  showMetaTaskHelp: run('ShowMetaTaskHelp'),
  hideMetaTaskHelp: run('HideMetaTaskHelp'),
} satisfies Readonly<Record<string, ScenarioConfig>>;
