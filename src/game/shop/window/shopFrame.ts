import { TouchBlocker } from '#engine/input/TouchBlocker';
import type { Node } from '#engine/nodes/Node';
import { ComponentPrefab } from '#engine/scenes/ComponentPrefab';
import { aligned, has, picture, tree } from '#engine/scenes/tree';
import { CountableUserItemComponent } from '#framework/ui/user-items/CountableUserItemComponent';
import { FullscreenWindowComponent } from '#framework/ui/windows/FullscreenWindowComponent';
import type { WindowComponent } from '#framework/ui/windows/WindowComponent';
import { ButtonActionComponent } from '#game/kit/buttons/ButtonActionComponent';
import { EventComponent } from '#game/kit/buttons/EventComponent';
import { closeButton } from '#game/kit/pieces/buttons';
import { counter, plainCounter } from '#game/kit/pieces/counters';
import { column, covering, scrolling } from '#game/kit/pieces/layouts';
import { tiled } from '#game/kit/pieces/pictures';
import { signs } from '#game/kit/pieces/signs';
import { text } from '#game/kit/pieces/texts';
import { LifeSize } from '#game/kit/windows/LifeSize';
import { counted } from '#game/player/counters/playerCounters';
import { UIManagerComponent } from '#game/player/counters/UIManagerComponent';
import { lineWidth } from './shopLayout';

/** The largest scale of the goods, for wide screens. */
const LARGEST = 1.3;
/** On screens that are lower than this, the goods are not enlarged, so that more of them are visible. */
const LOW = 1000;
const MARGIN = 26;

/**
 * The window of the shop: a street stall with an awning. It has counters of its own, since it covers those of the
 * scene.
 */
export const shopFrame = new ComponentPrefab<WindowComponent>('windows/layouts/shop/window', () => {
  const content = column({ gap: 0 });
  const footer = tree('footer', {}, covering);
  const list = column({ gap: 0 }, tree('space', { width: 2, height: 62 }), content);
  const crystals = counter(
    signs.crystal,
    '',
    { name: 'crystals' },
    has(ButtonActionComponent, { action: 'FilterShopWindowContent' }),
    has(EventComponent, { sender: 'crystal' }),
    aligned({ left: 14, top: 2 }),
  );
  const energies = plainCounter(signs.energy, '', { name: 'energy' }, aligned({ left: 14, top: 74 }));
  const followed = (node: Node) =>
    node.addComponent(CountableUserItemComponent, { amountView: counted(node), autoSync: true });
  const buttonClose = closeButton({ click: () => window.emitEventClose() }, aligned({ right: 12, top: 12 }));
  const node = tree(
    'shop',
    {},
    tiled('windows/wallpaper', {}, covering, has(TouchBlocker)),
    scrolling(list, aligned({ left: 0, right: 0, top: 100, bottom: 0 })),
    tiled('windows/awning-red', { height: 148 }, aligned({ left: 0, right: 0, top: 0 })),
    picture(
      'windows/signboard',
      {},
      aligned({ top: 0, centerX: 0 }),
      text({ key: 'shop' }, { size: 50, over: 'wood', y: -6, width: 240, height: 60 }),
    ),
    energies,
    crystals,
    buttonClose,
    footer,
    has(UIManagerComponent, { widgets: { crystal: followed(crystals), energy: followed(energies) } }),
  );
  node.addComponent(LifeSize, { body: node, neededHeight: () => 0 });
  node.on('size', () => {
    const largest = Math.min(LARGEST, Math.max(1, node.height / LOW));
    list.scale = Math.min(largest, (node.width - 2 * MARGIN) / lineWidth(node.width));
  });
  const window = node.addComponent(FullscreenWindowComponent, {
    buttonClose,
    layoutHolders: { content, footer },
  });
  return window;
});
