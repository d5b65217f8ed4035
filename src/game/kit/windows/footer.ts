import { ComponentPrefab, type Configured } from '#engine/scenes/ComponentPrefab';
import { FooterWindowLayoutComponent } from '#framework/ui/windows/FooterWindowLayoutComponent';
import { row } from '../pieces/layouts';
import type { WindowButton } from './buttons';
import type { WindowButtonEvent } from './WindowButtonEvent';

/** A row with space for two buttons of the usual size. */
const prefab = new ComponentPrefab('resources/windows/footer', () => {
  const controlHolder = row({ gap: 16 });
  return controlHolder.addComponent(FooterWindowLayoutComponent<never>, { controlHolder });
});

/** Defines the buttons of a window by name, from left to right. */
export const footer = <Event extends WindowButtonEvent>(
  controls: Readonly<Record<string, WindowButton<Event>>>,
): Configured<FooterWindowLayoutComponent<Event>> => prefab.with({ controls });
