import type { WindowEntry } from '#framework/ui/windows/WindowEntry';
import { cleanWindow, commonWindow, fullscreenWindow, panelWindow, stickWindow } from './frames';
import { fullscreenHeader, header, panelHeader } from './headers';

/** Templates that windows name as their `parent`. */
export const templates = {
  Common: { prefab: commonWindow, layouts: { header: header.with({}) } },
  CommonClean: { prefab: cleanWindow, layouts: { header: header.with({}) } },
  Fullscreen: { prefab: fullscreenWindow },
  FullscreenWithHeader: { prefab: fullscreenWindow, layouts: { header: fullscreenHeader.with({}) } },
  Panel: { prefab: panelWindow, layouts: { header: panelHeader.with({}) } },
  Stick: { prefab: stickWindow, buttonClose: false },
} satisfies Readonly<Record<string, WindowEntry<never>>>;

/** The type for the windows of one subject: `export const taskWindows = { … } satisfies WindowTable`. */
export type WindowTable = Readonly<Record<string, WindowEntry<keyof typeof templates>>>;
