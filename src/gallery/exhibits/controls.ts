import { colour } from '#content/palette';
import { asset } from '#engine/assets/bundles';
import { Button } from '#engine/controls/Button';
import { EditBox } from '#engine/controls/EditBox';
import { WebView } from '#engine/controls/WebView';
import { Label } from '#engine/drawing/Label';
import { ProgressBar } from '#engine/drawing/ProgressBar';
import { Sprite } from '#engine/drawing/Sprite';
import type { Node } from '#engine/nodes/Node';
import { easings } from '#engine/runs/easings';
import { to } from '#engine/runs/steps';
import { Tween } from '#engine/runs/Tween';
import { has, picture, tree } from '#engine/scenes/tree';
import { button } from '#game/kit/pieces/buttons';
import { text } from '#game/kit/pieces/texts';
import type { Exhibit } from '../Exhibit';

const [WIDTH, RIM] = [620, 5];

function progressBar(): ProgressBar {
  const bar = picture('resources/common/bar-green', { x: RIM - WIDTH / 2, anchorX: 0, height: 28 });
  const groove = picture('resources/common/bar-back', { y: 270, width: WIDTH, height: 38 }, bar);
  return groove.addComponent(ProgressBar, { bar, totalLength: WIDTH - 2 * RIM, progress: 0.3 });
}

function nameBox(): Node {
  const greeting = text('', { y: -74 });
  const size = { width: WIDTH - 60, height: 60 };
  const placeholder = tree(
    'placeholder',
    { ...size, color: colour('inkSoft') },
    has(Label, {
      string: 'What is your name?',
      fontSize: 34,
      overflow: 'clamp',
      horizontalAlign: 'left',
    }),
  );
  const entry = tree('entry', { ...size, color: colour('ink') });
  const placeholderLabel = placeholder.need(Label);
  const box = entry.addComponent(EditBox, { placeholderLabel, fontSize: 34, maxLength: 24 });
  box.ended.push(() => (greeting.need(Label).string = box.string && `Good morning, ${box.string}!`));
  return picture(
    'resources/common/inset',
    { y: 170, width: WIDTH, height: 84 },
    placeholder,
    entry,
    greeting,
  );
}

/** A switch that disables the other buttons. */
function lock(others: readonly Node[]): Node {
  const node = picture('resources/common/toggle-on', { x: 240, y: 380 }, has(Button));
  let isOn = true;
  node.on('click', () => {
    isOn = !isOn;
    node.need(Sprite).frame = asset(`resources/common/toggle-${isOn ? 'on' : 'off'}`, 'texture');
    for (const other of others) other.need(Button).interactable = isOn;
  });
  return node;
}

export const controls: Exhibit = {
  title: 'Controls',
  icon: 'resources/common/settings',
  hint: 'Buttons move the bar, the switch greys them out. The page below is a real web page.',
  build() {
    const meter = progressBar();
    const move = (step: number) => () =>
      new Tween(meter)
        .add(to(0.4, { progress: Math.max(0, Math.min(1, meter.progress + step)) }, easings.cubicOut))
        .start();
    const movers = [
      button('Less', { click: move(-0.2), width: 200, x: -200, y: 380, face: 'orange' }),
      button('More', { click: move(0.2), width: 200, x: 20, y: 380 }),
    ];
    const page = tree(
      'page',
      { width: WIDTH - 40, height: 400 },
      has(WebView, { url: new URL('/licences.txt', location.href).href }),
    );
    return tree(
      'controls',
      {},
      ...movers,
      lock(movers),
      meter.node,
      nameBox(),
      picture('resources/common/card-cream', { y: -230, width: WIDTH, height: 450 }, page),
    );
  },
};
