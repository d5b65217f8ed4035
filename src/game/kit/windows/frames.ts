import type { Node } from '#engine/nodes/Node';
import { ComponentPrefab } from '#engine/scenes/ComponentPrefab';
import { aligned, has, tree } from '#engine/scenes/tree';
import { FullscreenWindowComponent } from '#framework/ui/windows/FullscreenWindowComponent';
import { WindowComponent } from '#framework/ui/windows/WindowComponent';
import { BindPositionComponent } from '../alignment/BindPositionComponent';
import { closeButton } from '../pieces/buttons';
import { callout } from '../pieces/callout';
import { column, covering, whenSized } from '../pieces/layouts';
import { exchangePicture } from '../pieces/pictures';
import { panel, wall } from '../pieces/windowFrame';
import { CLOSE } from './headers';
import { LifeSize } from './LifeSize';

/** The node for a layout. It has the size of the layout, and is inactive while it is empty. */
function holder(fields: Partial<Node> = {}): Node {
  const node = column({ gap: 0, active: false, ...fields });
  node.on('child-added', () => (node.active = true));
  return node;
}

/** Creates the window around a body whose height depends on its content. */
const around = (body: Node): Node => tree('window', {}, body, has(LifeSize, { body }));

/** Creates a window with a header, a body and an optional drawer below it. */
const house = (name: string, body: typeof wall): ComponentPrefab<WindowComponent> =>
  new ComponentPrefab(`windows/templates/common/${name}`, () => {
    const [header, content, footer, leftSide] = [holder(), holder(), holder(), holder({ x: -330 })];
    const outFooter = holder({ zIndex: -1 });
    const buttonClose = closeButton({ ...CLOSE, click: () => window.emitEventClose() });
    const top = tree('top', { zIndex: 1 }, header, buttonClose);
    whenSized(header, () => top.setSize(header.width, header.height));
    const middle = body(content, footer);
    middle.addChild(leftSide);
    const window = around(column({ gap: -48 }, top, middle, outFooter)).addComponent(WindowComponent, {
      buttonClose,
      layoutHolders: { header, content, footer, outFooter, leftSide },
    });
    return window;
  });

export const commonWindow = house('window', wall);

/** A window with a simple body, for rewards. */
export const cleanWindow = house('clean-window', (...content) => {
  const body = wall(...content);
  exchangePicture(body, 'resources/common/panel');
  return body;
});

/** A window that can open before the pictures of the others are loaded. The start of the game waits for its answer. */
export const panelWindow = new ComponentPrefab('resources/windows/panel', () => {
  const [header, content, footer] = [holder(), holder(), holder()];
  return around(panel({}, header, content, footer)).addComponent(WindowComponent, {
    layoutHolders: { header, content, footer },
  });
});

/**
 * A window without a body. Its layouts are above the dim scene: at the top, in the middle and at the bottom of the
 * screen.
 */
export const fullscreenWindow = new ComponentPrefab('windows/templates/fullscreen/window', () => {
  const header = holder();
  const content = tree('content', {}, covering);
  const footer = holder();
  const corner = aligned({ right: 12, top: 12 });
  const buttonClose = closeButton({ click: () => window.emitEventClose() }, corner);
  const node = tree(
    'window',
    {},
    content,
    tree('top', {}, aligned({ top: 200, centerX: 0 }), header),
    tree('foot', {}, aligned({ bottom: 120, centerX: 0 }), footer),
    buttonClose,
  );
  const window = node.addComponent(FullscreenWindowComponent, {
    buttonClose,
    layoutHolders: { header, content, footer },
  });
  return window;
});

/** The smallest distance between the tail of a callout and its corners. */
const CORNER = 48;

/** A window that points at a node. The tip of its tail is at the position of the window. */
export const stickWindow = new ComponentPrefab('windows/templates/stick/window', () => {
  const content = holder();
  const body = callout({}, content);
  const bubble = body.child('bubble');
  const node = tree('window', {}, has(BindPositionComponent), body);
  // The window can only use the space above its tail.
  const neededHeight = (room: number) => ((bubble.y + bubble.height) * room) / Math.max(1, room / 2 - node.y);
  const lifeSize = node.addComponent(LifeSize, { body, neededHeight });
  /** Moves the window to the middle of the screen, as far as its tail allows. */
  const arrange = () => {
    lifeSize.fit();
    const reach = Math.max(0, bubble.width / 2 - CORNER);
    bubble.x = -Math.max(-reach, Math.min(reach, node.x / body.scale));
  };
  bubble.on('size', arrange);
  node.on('position', arrange);
  return node.addComponent(WindowComponent, { layoutHolders: { content } });
});
