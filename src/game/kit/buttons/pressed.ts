import type { EventSource } from '#core/events/EventSource';
import { scenes } from '#engine/scenes/scenes';
import { EventComponent } from './EventComponent';

/** The event of all `EventComponent`s in the scene that is running when this is called. Listeners get the component. */
export function pressed(): EventSource {
  const scene = scenes.current;
  return {
    on: (handler, context) => scene.on(EventComponent.EVENT, handler, context),
    off: (handler, context) => scene.off(EventComponent.EVENT, handler, context),
  };
}
