import '#game/kit/pieces/spinner.prefab';
import { Inject } from '#core/di/Inject';
import type { Node } from '#engine/nodes/Node';
import { wait } from '#engine/runs/steps';
import { tree } from '#engine/scenes/tree';
import type { KeysOf } from '#framework/i18n/TextKeys';
import { WindowComponent } from '#framework/ui/windows/WindowComponent';
import { WindowFactory } from '#framework/ui/windows/WindowFactory';
import { helpWindowLayout } from '#game/kit/notices/helpWindowLayout';
import { button } from '#game/kit/pieces/buttons';
import { row } from '#game/kit/pieces/layouts';
import { item } from '#game/kit/pieces/pictures';
import { pressable } from '#game/kit/pieces/pressable';
import { text } from '#game/kit/pieces/texts';
import { greenButton, redButton } from '#game/kit/windows/buttons';
import { drawnLayout } from '#game/kit/windows/drawnLayout';
import { footer } from '#game/kit/windows/footer';
import { greenHeader } from '#game/kit/windows/headers';
import { templates, type WindowTable } from '#game/kit/windows/templates';
import type { Exhibit } from '../Exhibit';

const present = drawnLayout('windows/layouts/present', () => [
  item('magic-chest-2', 360),
  text('A touch anywhere closes it.', { size: 32, over: 'wood' }),
]);

/** The windows of this page need keys, so its texts are registered here. */
export const parcelTexts = {
  title: 'A parcel',
  question: 'The page is dark and deaf until you have an answer.',
  decline: 'Back to the sender',
  accept: 'Open',
  inside: 'Inside',
  another: 'Another parcel. The first window comes back when this one closes.',
  note: 'A touch beside this note closes it.',
  unpacked: 'Unpacked!',
};

declare module '#framework/i18n/TextKeys' {
  interface TextKeys {
    parcels: `parcel.${KeysOf<typeof parcelTexts>}`;
  }
}

const parcels = {
  Parcel: {
    parent: 'Common',
    layouts: {
      header: { title: 'parcel.title' },
      content: helpWindowLayout.with({ text: 'parcel.question' }),
      footer: footer({
        decline: redButton('parcel.decline', 'Decline'),
        accept: greenButton('parcel.accept', 'Accept'),
      }),
    },
  },
  Present: {
    parent: 'CommonClean',
    layouts: {
      header: greenHeader.with({ title: 'parcel.inside' }),
      content: helpWindowLayout.with({ text: 'parcel.another' }),
    },
  },
  Note: {
    parent: 'Stick',
    outerClose: true,
    layouts: { content: helpWindowLayout.with({ text: 'parcel.note' }) },
  },
  Celebration: {
    parent: 'FullscreenWithHeader',
    buttonClose: false,
    outerClose: true,
    layouts: {
      header: { title: 'parcel.unpacked' },
      content: present.with({}),
    },
  },
} satisfies WindowTable;

const factory = new WindowFactory({ windows: { ...templates, ...parcels } });
/** These services must have been opened by the page that shows the exhibit. */
const services = {
  get windows() {
    return Inject(services, 'WindowManager');
  },
  get backdrop() {
    return Inject(services, 'BackdropManager');
  },
  get locker() {
    return Inject(services, 'ScreenLocker');
  },
};

function open(name: keyof typeof parcels, place: Partial<Node> = {}): WindowComponent {
  const { windows } = services;
  const window = factory.create(name);
  Object.assign(window.node, place);
  const close = () => windows.close(window);
  for (const event of [WindowComponent.EVENT_CLOSE, 'Decline']) window.events.once(event, close);
  window.events.on('Accept', () => void open('Present'));
  void windows.open(window);
  return window;
}

/** Locks the screen for a while. A window that opens meanwhile can be touched only afterwards. */
async function lock(page: Node): Promise<void> {
  const { locker } = services;
  await locker.lock();
  open('Parcel');
  await page.run(wait(2)).done;
  await locker.unlock();
}

/** Highlights the node. Until it is touched, nothing else can be touched. */
async function point(node: Node): Promise<void> {
  const { backdrop } = services;
  await backdrop.show();
  backdrop.highlight(node);
  node.once('click', () => backdrop.hide());
}

export const window: Exhibit = {
  title: 'Windows',
  icon: 'resources/common/panel',
  hint: 'Each parcel opens another window. What is highlighted stays bright and can be touched.',
  build() {
    const places = [-190, 0, 190].map((x) => ({ x, y: -120 }));
    const [first, second, third] = [
      () => open('Parcel'),
      () => open('Note', { x: 0, y: -50 }),
      () => open('Celebration'),
    ].map((click, i) => item(`shipping-box-${i + 1}`, 150, places[i], pressable(click)));
    const page = tree('window', {}, first!, second!, third!);
    page.addChild(
      row(
        { gap: 20, y: 160 },
        button('Wait', { click: () => lock(page), width: 240 }),
        button('Point', { click: () => point(first!), width: 240, face: 'blue' }),
      ),
    );
    return page;
  },
};
