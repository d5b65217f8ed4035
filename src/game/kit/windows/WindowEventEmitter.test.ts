import { expect, test } from 'vitest';
import { Node } from '#engine/nodes/Node';
import { WindowComponent } from '#framework/ui/windows/WindowComponent';
import { WindowFactory } from '#framework/ui/windows/WindowFactory';
import { WindowManager } from '#framework/ui/windows/WindowManager';
import { WindowEventEmitter } from './WindowEventEmitter';

test('every event of the front window is heard once, even if the window was moved to another scene', () => {
  const windowManager = new WindowManager(new WindowFactory({ windows: {} }));
  const windowEvents = new WindowEventEmitter(windowManager);
  const heard: string[] = [];
  for (const event of ['Click', 'Turn'])
    windowEvents.on(event, (what) => void heard.push(`${event} ${what}`));
  const [front, back] = ['front', 'back'].map((name) => new Node(name).addComponent(WindowComponent));
  const tell = (event: string) => {
    for (const window of [front!, back!]) window.events.announce(event, window.node.name);
  };
  windowManager.announce(WindowManager.EVENT_SHOW, back);
  windowManager.announce(WindowManager.EVENT_HIDE, back);
  for (const _ of ['scene', 'next scene']) windowManager.announce(WindowManager.EVENT_SHOW, front);
  tell('Click');
  tell('Turn');
  expect(heard).toEqual(['Click front', 'Turn front']);
});
