import { BubbleTimerViewComponent } from '#board/view/BubbleTimerViewComponent';
import type { EntityDecorator } from '#board/view/EntityRenderer';
import { MergeSuggestViewComponent } from '#board/view/MergeSuggestViewComponent';
import { TimerBarViewComponent } from '#board/view/TimerBarViewComponent';
import { UnlockByEntityViewComponent } from '#board/view/UnlockByEntityViewComponent';
import { WebViewComponent } from '#board/view/WebViewComponent';
import { asset } from '#engine/assets/bundles';
import type { PictureIn, PicturePath } from '#engine/assets/PicturePaths';
import { Label } from '#engine/drawing/Label';
import { ParticleSystem } from '#engine/drawing/ParticleSystem';
import { ProgressBar } from '#engine/drawing/ProgressBar';
import type { Node } from '#engine/nodes/Node';
import { easings } from '#engine/runs/easings';
import { by, forever, seq } from '#engine/runs/steps';
import { has, picture, tree } from '#engine/scenes/tree';
import { tag } from '#game/kit/pieces/marks';
import { icon, item } from '#game/kit/pieces/pictures';
import { text } from '#game/kit/pieces/texts';
import { ShakeTweenComponent } from '#game/kit/tweens/TweenComponent';
import { type MergeDecoratorType, MergeDecoratorTypes as Type, MergeLockTypes as Lock } from '../boardNames';
import { glow } from './effects/glow';

const art = (name: PictureIn<'merge/images/board'>): PicturePath => `merge/images/board/${name}`;

/** The `zIndex` of marks below and above the picture of an item, which has 0. */
const UNDER = -1;
const [OVER, TOP] = [1, 2];

const bar = (
  name: string,
  face: 'green' | 'gold',
  fields: Partial<Node>,
): { node: Node; meter: ProgressBar } => {
  const filling = picture(art(`bar-${face}`), { x: -34, anchorX: 0, height: 14 });
  const node = picture(art('bar-back'), { name, width: 76, height: 20, zIndex: TOP, ...fields }, filling);
  return { node, meter: node.addComponent(ProgressBar, { bar: filling, totalLength: 68 }) };
};

const sign =
  (
    type: MergeDecoratorType,
    picture: PictureIn<'merge/images/board'>,
    size: number,
    fields: Partial<Node>,
  ): EntityDecorator =>
  (view) =>
    view.addDecorator(type, icon(art(picture), size, { zIndex: TOP, ...fields }));

/** Creates a decorator on first use, hidden. */
const hidden =
  (type: MergeDecoratorType, build: () => Node): EntityDecorator =>
  (view) =>
    view.addDecorator(type, () => Object.assign(build(), { active: false }));

const web: EntityDecorator = (view, entity) => {
  const build = () => {
    const node = icon(art('web'), 94, { zIndex: OVER, active: false });
    node.addComponent(WebViewComponent, { sprite: view.sprite });
    return node;
  };
  view.addDecorator(Type.Web, build);
  if (entity.getEnabledComponent('lock')?.type === Lock.Web)
    view.getDecorator(Type.Web)?.need(WebViewComponent).show();
};

const timer: EntityDecorator = (view) =>
  view.addDecorator(Type.Timer, () => {
    const { node, meter } = bar('timerBar', 'green', { y: -35, active: false });
    const clock = icon(art('clock'), 34, { x: -34, y: 2 });
    node.addChild(clock);
    node.addComponent(TimerBarViewComponent, { bar: meter, icon: clock });
    return node;
  });

const bubble: EntityDecorator = (view, entity) => {
  view.addDecorator(Type.Bubble, () => {
    const sphere = icon(art('bubble'), 112);
    const left = tag('', { size: 28, width: 70, height: 44, y: -44 });
    const node = tree('bubble', { zIndex: OVER, active: false }, sphere, left);
    const label = left.need(Label);
    node.addComponent(BubbleTimerViewComponent, {
      bubble: sphere,
      label,
      sprite: view.sprite,
      item: view.node,
    });
    return node;
  });
  if (entity.getEnabledComponent('lock')?.type === Lock.Bubble)
    view.getDecorator(Type.Bubble)?.need(BubbleTimerViewComponent).show();
};

const suggestion = (): Node => {
  const ring = icon(art('ring'), 128);
  const sparks = tree('sparks');
  const light = sparks.addComponent(ParticleSystem, {
    frame: asset(art('glint'), 'texture'),
    total: 20,
    emissionRate: 12,
    life: 0.8,
    startSize: 26,
    endSize: 8,
    startRadius: 36,
    endRadius: 74,
  });
  return tree(
    'mergeSuggest',
    { zIndex: UNDER },
    has(MergeSuggestViewComponent, { ring, sparks: light }),
    ring,
    sparks,
  );
};

/** Marks the last level of a line, except for items that cannot be stored or that skip a timer. */
const maxLevel: EntityDecorator = (view, entity) => {
  const has = (key: 'inventoryItem' | 'merge' | 'reduceUnlockByResource') =>
    entity.getComponent(key) !== null;
  if (has('inventoryItem') && !has('merge') && !has('reduceUnlockByResource'))
    view.addDecorator(Type.MaxLevel, icon(art('max-level'), 36, { x: 29, y: 30, zIndex: TOP }));
};

const boxWeb: EntityDecorator = (view, entity) => {
  const box = entity.getEnabledComponent('boxWeb');
  if (box) view.addDecorator(Type.BoxWeb, icon(art(`box-web-${box.value}`), 94, { zIndex: OVER }));
};

const lockByLevel: EntityDecorator = (view, entity) => {
  const level = entity.getEnabledComponent('level');
  if (!level) return;
  const [x = 0, y = 0] = entity.getEnabledComponent('offset')?.value ?? [];
  const label = text(String(level.value), { size: 30, over: 'blue', y: 2 });
  view.addDecorator(Type.LockByLevel, picture(art('level'), { x: -96 * x, y: -96 * y, zIndex: TOP }, label));
};

/** Shows for a moment which item must be handed in to unlock this one. */
const lockByEntity: EntityDecorator = (view, entity) => {
  const wanted = entity.getEnabledComponent('unlockByEntity')?.entitiesToUnlockIds ?? [];
  const hint = tree(
    'lockByEntity',
    { active: false, opacity: 0, y: 44, zIndex: TOP },
    icon(art('bubble'), 76),
    ...wanted.slice(0, 1).map((type) => item(type, 52)),
  );
  view.addDecorator(Type.LockByEntity, hint);
  hint.addComponent(UnlockByEntityViewComponent).updateState(entity);
};

const deliveryArrow = (): Node => {
  const arrow = icon(art('arrow'), 36, { y: 38, zIndex: TOP });
  const hop = [by(0.4, { y: 8 }, easings.sineInOut), by(0.4, { y: -8 }, easings.sineInOut)];
  arrow.run(forever(seq(...hop)));
  return arrow;
};

/** A light behind a delivery for which the board has items, and behind one that has returned. */
const deliveryShine: EntityDecorator = (view, entity) => {
  const active = !entity.hasEnabledComponent('task');
  view.addDecorator(Type.DeliveryShine, icon(art('glow'), 130, { zIndex: UNDER, active }));
};

/** The position of the mark of a generator. */
const corner = { x: -29, y: -28, zIndex: TOP };

/** The mark of a generator that costs no energy. It shakes now and then. */
const freeTaps = (): Node =>
  icon(art('sparkles'), 38, corner, has(ShakeTweenComponent, { interval: 2.4, runOnLoad: true }));

const byItself = (): Node => {
  const mark = icon(art('turning'), 38, corner);
  mark.run(forever(by(6, { angle: -360 })));
  return mark;
};

const nothing: EntityDecorator = () => {};

/** The decorators of an item, by type. The item's render component lists those that it has. */
export const itemMarks: Readonly<Record<MergeDecoratorType, EntityDecorator>> = {
  [Type.Web]: web,
  [Type.Timer]: timer,
  [Type.Bubble]: bubble,
  [Type.MergeSuggest]: hidden(Type.MergeSuggest, suggestion),
  [Type.MaxLevel]: maxLevel,
  [Type.BoxWeb]: boxWeb,
  [Type.LockByLevel]: lockByLevel,
  [Type.LockByEntity]: lockByEntity,
  [Type.Lightning]: sign(Type.Lightning, 'lightning', 38, corner),
  [Type.GeneratorAnim]: (view) => view.addDecorator(Type.GeneratorAnim, freeTaps()),
  [Type.AutoGenerator]: (view) => view.addDecorator(Type.AutoGenerator, byItself()),
  [Type.ClosedChest]: sign(Type.ClosedChest, 'lock', 34, { x: 28, y: -26 }),
  [Type.Attention]: hidden(Type.Attention, () => icon(art('attention'), 34, { x: 30, y: 30, zIndex: TOP })),
  /** The mark of an item that an order asks for. */
  [Type.Task]: hidden(Type.Task, () => icon(art('check'), 36, { x: 30, y: -29, zIndex: TOP })),
  [Type.Delivery]: hidden(Type.Delivery, () => icon(art('check'), 36, { x: 30, y: -29, zIndex: TOP })),
  [Type.Progress]: hidden(Type.Progress, () => bar('progressBar', 'gold', { y: -37 }).node),
  [Type.DeliveryArrow]: hidden(Type.DeliveryArrow, deliveryArrow),
  [Type.DeliveryShine]: deliveryShine,
  [Type.Sprite]: nothing,
  [Type.Cell]: nothing,
  /** A light behind an item that has just landed in its cell. */
  [Type.Glow]: (view) => view.addDecorator(Type.Glow, glow),
  [Type.Generator]: nothing,
  [Type.AutoGeneratorAnim]: nothing,
};
