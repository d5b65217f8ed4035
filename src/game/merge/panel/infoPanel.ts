import { Label } from '#engine/drawing/Label';
import { Sprite } from '#engine/drawing/Sprite';
import { Layout } from '#engine/layout/Layout';
import type { Node } from '#engine/nodes/Node';
import { has, type Part, picture, tree } from '#engine/scenes/tree';
import { LateTapFilter } from '#framework/ui/LateTapFilter';
import { TimerComponent } from '#framework/ui/TimerComponent';
import { ignoresDoubleTaps, paysOnce } from '#game/kit/buttons/DoubleTapFilter';
import { EventComponent } from '#game/kit/buttons/EventComponent';
import { EventScreenActions } from '#game/kit/buttons/EventScreenActions';
import { ignoresLateTaps } from '#game/kit/buttons/ignoresLateTaps';
import { bar } from '#game/kit/pieces/bars';
import { bareButton, type ButtonFace } from '#game/kit/pieces/buttons';
import { row, shrunkInto } from '#game/kit/pieces/layouts';
import { tag } from '#game/kit/pieces/marks';
import { icon } from '#game/kit/pieces/pictures';
import { pressable } from '#game/kit/pieces/pressable';
import { signs } from '#game/kit/pieces/signs';
import { paragraph, text, type Words } from '#game/kit/pieces/texts';
import {
  ButtonEntityInfoComponent,
  ClickableEntityInfoComponent,
  CommonEntityInfoViewComponent,
  EntityTaskInfoComponent,
  EntityTaskPartInfoComponent,
  HelpEntityInfoComponent,
  ItemEntityInfoComponent,
  TimerEntityInfoComponent,
} from './views';

const { EntityInfoUnlock, EntityInfoSale, EntityInfoRemove, EntityInfoActivate, EntityInfoUndoSale } =
  EventScreenActions;

const BUTTON = 148;
/**
 * The widths of the buttons "Sell" and "Remove". Most items have one of them, and it must leave space for their names.
 */
const SALE_BUTTON = 120;
const REMOVE_BUTTON = 136;
const ITEM = 88;
/** The size of a wanted item. A delivery can ask for up to four of them. */
const PART = { width: 82, height: 88 };
const MOST_PARTS = 4;
const GAP = 6;
/** The height of a line below the name. */
const LINE = 26;
/** The smallest letters of a hint that leaves a line to the name. */
const LEAST_HINT = 20;

declare module '#game/kit/buttons/EventComponent' {
  interface Senders {
    /** Analytics uses this misspelt name for the button that bursts a bubble. */
    bubble: 'entity_info_buuble_pin_button';
  }
}

/** A label whose key is set by the first update. */
const later: Words = { key: '' };

/** A button of the panel. Its two lines make it as high as the panel. */
function panelButton(
  key: string,
  face: ButtonFace,
  sender: EventScreenActions,
  parts: readonly Part[],
  width = BUTTON,
): ButtonEntityInfoComponent {
  const caption = { name: 'caption', size: 24, over: face, width: width - 32, height: 32 };
  return bareButton(
    face,
    { name: `${key}-button`, width, height: 92 },
    text(later, caption, has(CommonEntityInfoViewComponent)),
    row(
      { gap: 4, y: -11 },
      icon(signs.crystal, 38, { name: 'sign' }),
      text('', { size: 31, over: face }),
      shrunkInto(width - 36),
    ),
    has(EventComponent, { sender }),
    ...parts,
  ).addComponent(ButtonEntityInfoComponent);
}

const itemPicture = (): Node => tree('item', { y: 4 }, has(Sprite));

const wantedPart = (): Node =>
  picture(
    'board/plate-open',
    { name: 'part', ...PART },
    pressable(),
    itemPicture(),
    text('', { name: 'count', size: 24, over: 'ink', y: -28, x: 14 }),
    icon(signs.tick, 34, { name: 'tick', x: 28, y: 28 }),
    has(EventComponent, { sender: EventScreenActions.EntityInfoTaskPart }),
    has(EntityTaskPartInfoComponent),
  );

/** Creates the row of items that a delivery asks for. */
export const wantedParts = (): EntityTaskInfoComponent =>
  tree(
    'parts',
    {},
    has(Layout, { type: 'horizontal', resizeMode: 'container', spacingX: 2 }),
    ...Array.from({ length: MOST_PARTS }, wantedPart),
  ).addComponent(EntityTaskInfoComponent);

/** Creates the row with the level, the name and the sign for more information. */
const heading = (): Node =>
  tree(
    'heading',
    { anchorX: 0 },
    has(Layout, { type: 'horizontal', resizeMode: 'container', spacingX: GAP }),
    icon(signs.level, 42, { name: 'level' }, text('', { size: 22, over: 'blue' })),
    text('', { name: 'name', size: 28 }),
    icon('resources/common/round-info', 34, { name: 'more' }),
  );

/** Turns the text of the node into a countdown. With `discharge` 3, it shows hours, minutes and seconds. */
function countdown(node: Node, discharge: 2 | 3): TimerEntityInfoComponent {
  node.addComponent(TimerComponent, { label: node.need(Label), discharge });
  return node.addComponent(TimerEntityInfoComponent);
}

/** For buttons that cost crystals or the item, and that take the place of another one. */
const costly = [ignoresLateTaps, paysOnce];

const createViews = () => ({
  help: tree(
    'entity-info-help-button',
    {},
    pressable(),
    heading(),
    paragraph('', { name: 'rest', size: 23, isQuiet: true, width: 100, height: LINE }),
  ).addComponent(HelpEntityInfoComponent),
  hint: paragraph(later, { name: 'hint', width: 100, height: 51 }).addComponent(
    CommonEntityInfoViewComponent,
  ),
  time: countdown(tag('', { name: 'timer', sign: signs.clock, height: 38 }), 2),
  journey: countdown(bar(0, { name: 'journey', width: 290, words: '' }), 3),
  sold: tree('sold', { width: ITEM, height: ITEM }, pressable(), itemPicture()).addComponent(
    ItemEntityInfoComponent,
  ),
  parts: wantedParts(),
  unlock: panelButton('unlock', 'green', EntityInfoUnlock, costly),
  // It waits longer, because it can take the place of the price that the player has just paid for the item.
  sale: panelButton('sale', 'blue', EntityInfoSale, [has(LateTapFilter), paysOnce], SALE_BUTTON),
  remove: panelButton('remove', 'red', EntityInfoRemove, costly, REMOVE_BUTTON),
  activate: panelButton('activate', 'green', EntityInfoActivate, [ignoresDoubleTaps]),
  open: panelButton('open', 'green', EntityInfoActivate, [ignoresDoubleTaps]),
  undo: panelButton('undo', 'orange', EntityInfoUndoSale, [ignoresLateTaps, ignoresDoubleTaps]),
  pin: bareButton(
    'red',
    { name: 'pin-button', width: ITEM, height: 92 },
    icon('merge/images/board/bubble', 64, { y: 4 }),
    // This sender differs from that of "Remove", because the button only opens a question.
    has(EventComponent, { sender: 'entity_info_buuble_pin_button' }),
  ).addComponent(ClickableEntityInfoComponent),
});

type Views = ReturnType<typeof createViews>;

/** Places the buttons on the right, and gives the remaining space to the texts. */
function arrangeViews(node: Node, views: Views): void {
  const { help, hint, time, journey, sold, parts, unlock, activate, open, sale, remove, undo, pin } = views;
  const { width, height } = node;
  for (const layout of node.findComponents(Layout)) layout.updateLayout();
  let right = width / 2 - 12;
  for (const { node: button } of [unlock, activate, open, sale, remove, undo, pin, parts]) {
    if (!button.active) continue;
    button.position = { x: right - button.width / 2, y: 2 };
    right -= button.width + GAP;
  }
  const left = 18 - width / 2 + (sold.node.active ? ITEM : 0);
  // Without buttons, texts keep the same distance from both edges.
  const room = Math.min(right - 2, width / 2 - 18) - left;
  const middle = left + room / 2;
  // A name and two lines of text have a height of 86.
  const top = 48 + Math.min(0, height / 2 - 60);
  const hasName = help.node.active;

  sold.node.position = { x: left - ITEM / 2 - 2, y: 0 };
  // Beside a name and two buttons, there is no space for the time. It then replaces the hint, which the buttons make
  // clear.
  const isBelow = time.node.active && help.node.active && room < 300;
  time.node.scale = isBelow ? Math.min(1, room / time.node.width) : 1;
  time.node.position = isBelow
    ? { x: left + (time.node.width * time.node.scale) / 2, y: top - 60 }
    : { x: left + room - time.node.width / 2, y: top - 15 };
  Object.assign(journey.node, { x: middle, y: -20, width: Math.min(290, room) });
  Object.assign(help.node, { x: middle, width: room, height });
  const rest = help.fit(room - (time.node.active && !isBelow ? time.node.width + GAP : 0));
  help.node.child('heading').position = { x: -room / 2, y: top - 17 };

  const lines = hasName
    ? { fontSize: 23, lineHeight: LINE, verticalAlign: 'top' as const }
    : { fontSize: 26, lineHeight: 30, verticalAlign: 'center' as const };
  const hintLabel = hint.node.need(Label);
  Object.assign(hintLabel, lines);
  const box = hasName ? { y: top - 35, height: 51 } : { y: top, height: journey.node.active ? 40 : 86 };
  Object.assign(hint.node, { x: left + 2, width: room, ...box, opacity: isBelow ? 0 : 255 });

  // What the heading has no space for stands below it, if the hint is short enough for the last line.
  const restNode = help.node.child('rest');
  restNode.active = hasName && hint.node.active && !time.node.active && rest !== '';
  if (!restNode.active) return;
  restNode.need(Label).string = rest;
  Object.assign(restNode, { x: 2 - room / 2, y: box.y, width: room, height: LINE });
  Object.assign(hint.node, { y: box.y - LINE, height: LINE });
  if (hintLabel.actualFontSize >= LEAST_HINT) return;
  restNode.active = false;
  Object.assign(hint.node, box);
}

export type InfoPanel = ReturnType<typeof infoPanel>;

/** The panel about the selected item: name and hints on the left, buttons on the right. */
export function infoPanel() {
  const views = createViews();
  const node = picture(
    'board/sheet',
    { name: 'entity-info' },
    ...Object.values(views).map((view) => view.node),
  );
  const arrange = () => arrangeViews(node, views);
  node.on('size', arrange);
  return { node, arrange, ...views };
}
