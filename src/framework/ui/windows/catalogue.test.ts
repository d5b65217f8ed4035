import { expect, test, vi } from 'vitest';
import { engine } from '#engine/engine';
import type { Component } from '#engine/nodes/Component';
import { Node } from '#engine/nodes/Node';
import { connectBundles } from '#engine/scenes/bundlePort';
import { ComponentPrefab } from '#engine/scenes/ComponentPrefab';
import { reported, testRoot } from '#engine/testing/world';
import { settle } from '#system/testing/settle';
import { ButtonControlComponent } from '../controls/ButtonControlComponent';
import { FooterWindowLayoutComponent } from './FooterWindowLayoutComponent';
import { WindowComponent } from './WindowComponent';
import type { WindowEntry } from './WindowEntry';
import { WindowFactory } from './WindowFactory';
import { WindowLayoutComponent } from './WindowLayoutComponent';

connectBundles({ open: vi.fn(), get: (name) => (name === 'windows' ? {} : null) });

/** Keeps the content that it gets. */
class Note extends WindowLayoutComponent<{
  text: string;
  lines: readonly string[];
  style: { size?: number; face?: string };
}> {
  get told() {
    return this.options;
  }
}

const prefab = <T extends Component>(build: (node: Node) => T) =>
  new ComponentPrefab('windows/test', () => build(new Node()));
const note = prefab((node) => node.addComponent(Note));
const footer = prefab((node) => node.addComponent(FooterWindowLayoutComponent, { controlHolder: node }));
const button = prefab((node) => node.addComponent(ButtonControlComponent));
const frame = prefab((node) => {
  const [header, content] = [new Node('header'), new Node('content')];
  return node.addComponent(WindowComponent, { layoutHolders: { header, content, footer: header } });
});

const windows: Record<string, WindowEntry> = {
  Template: {
    prefab: frame,
    buttonClose: false,
    layouts: { content: note.with({ text: 'nothing yet', lines: ['a', 'b'], style: { size: 30 } }) },
  },
  Child: {
    parent: 'Template',
    outerClose: true,
    layouts: {
      footer: footer.with({ controls: { play: button.with({ events: { click: 'Play' } }) } }),
      content: note.with({ lines: ['c'], style: { face: 'red' } }),
    },
  },
  Orphan: { parent: 'Nobody' },
  Elsewhere: { prefab: new ComponentPrefab('shop/window', () => new Node().addComponent(WindowComponent)) },
};
const factory = new WindowFactory({ windows });

test('a window is told what its entry says over its parent, and what its caller says over both', () => {
  const before = JSON.stringify(windows);
  const window = factory.create('Child', { layouts: { content: { text: 'now' } } });
  const told = (of: WindowComponent) => of.getLayout('content', Note)?.told;
  expect(told(window)).toMatchObject({ text: 'now', lines: ['c'], style: { size: 30, face: 'red' } });
  expect([window.key, window.hasOuterClose, window.getLayout('footer', Note)]).toEqual(['Child', true, null]);
  expect(told(factory.create('Child'))?.text).toBe('nothing yet');
  expect(JSON.stringify(windows)).toBe(before);
});

test.each([
  ['Tournament', 'Not found window path by key: Tournament'],
  ['Orphan', 'Not found parent window path by key: Nobody'],
  ['Elsewhere', 'Bundle "shop" not found'],
])('%s cannot be built', (key, message) => expect(() => factory.create(key)).toThrow(message));

test('a button tells the window of one click at a time, also after what followed has failed', async () => {
  const window = factory.create('Child');
  const play = window.getLayout('footer', FooterWindowLayoutComponent)!.getControl('play')!;
  testRoot().addChild(play.node);
  await engine.step(0);
  let end = () => {};
  const played = vi.fn(() => new Promise<void>((_, reject) => (end = () => reject(new Error('no board')))));
  window.events.on('Play', played);
  const click = async () => {
    play.node.emit('click');
    await settle();
    return played.mock.calls.length;
  };
  expect([await click(), await click(), play.interactable]).toEqual([1, 1, false]);
  end();
  await vi.waitFor(() => expect(reported.splice(0)).toEqual([new Error('no board')]));
  expect(await click()).toBe(2);
});
