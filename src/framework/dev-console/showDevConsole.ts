import { inBackground } from '../inBackground';
import type { DevConsole } from './DevConsole';
import { DevConsolePanel } from './DevConsolePanel';
import { isGenerator } from './MenuItem';

const LOOK = `position: fixed; left: 0; top: 40%; width: 30px; height: 48px; padding: 0; border: 0;
  border-radius: 0 12px 12px 0; background: #241a3399; color: #fff; font: 16px monospace`;

/** Adds the button of the testers' menu to the page, if the menu is available. */
export function showDevConsole({ isAvailable, items }: DevConsole): void {
  const hasMenu = isGenerator(items) || Object.keys(items).length > 0;
  if (!isAvailable || !hasMenu) return;
  const button = document.createElement('button');
  button.style.cssText = LOOK;
  button.textContent = '>_';
  button.ariaLabel = 'Menu for testers';
  button.onclick = () => {
    button.disabled = true;
    inBackground(new DevConsolePanel(items).show().finally(() => (button.disabled = false)));
  };
  document.body.append(button);
}
