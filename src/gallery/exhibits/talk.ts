import '#game/people/dialogs/chat/conversation.prefab';
import '#game/people/dialogs/cinema/cinema.prefab';
import '#game/people/dialogs/hint.prefab';
import { Inject } from '#core/di/Inject';
import type { Node } from '#engine/nodes/Node';
import { instantiate, type Prefab } from '#engine/scenes/prefabs';
import { aligned, tree } from '#engine/scenes/tree';
import { DialogComponent } from '#framework/ui/dialogs/DialogComponent';
import { UIController } from '#framework/ui/UIController';
import type { heroes } from '#game/people/dialogs/heroes';
import type { Emotion } from '#game/people/emotions';
import { buttons } from '../buttons';
import type { Exhibit } from '../Exhibit';
import { meeting } from '../meeting';

interface Line {
  readonly who: (typeof heroes)[number];
  readonly emotion: Emotion;
  readonly text: string;
}

const line = (who: Line['who'], emotion: Emotion, text: string): Line => ({ who, emotion, text });
const arrival = [
  line('radko', 'default', 'Here we are. This is Back-in-Five. People usually laugh now.'),
  line('mirta', 'default', 'One umbrella, black, left on a ferry. I hand it over and go home.'),
  line('radko', 'surprised', 'That umbrella? Where has it been all this time?'),
  line('mirta', 'default', 'Lost property, shelf nine. Nineteen years without a single visitor.'),
  line('radko', 'thinking', "Nineteen years, two months and a Sunday. I'm only guessing."),
  line('mirta', 'happy', 'Leave the meter on, please. Expected stay: short.'),
  line('radko', 'default', 'Waiting is the one thing this car does well.'),
  line('mirta', 'thinking', 'There is a sign on the gate. Under the dirt, presumably, there are words.'),
];
const parcel = [
  line('zuza', 'happy', "Parcel for this address! You're a person! You can sign! Over."),
  line('mirta', 'surprised', "I don't live here. I'm returning an umbrella."),
  line('radko', 'default', 'She never could watch a person just stand there.'),
];
const advice = [line('yola', 'happy', 'A second generator. Merge the two: the next one gives more.')];

/** Resolves at the next tap on one of the nodes. */
const tapOn = (...nodes: readonly Node[]): Promise<void> =>
  new Promise((resolve) => {
    const end = () => {
      for (const node of nodes) node.off('touch-end', end);
      resolve();
    };
    for (const node of nodes) node.on('touch-end', end, undefined, true);
  });

/** Highlights a dialogue and shows all lines in it, like a scenario. */
async function tell(holder: Node, prefab: Prefab | string, lines: readonly Line[]): Promise<void> {
  if (holder.findComponent(DialogComponent)) return;
  const node = instantiate(prefab);
  const dialog = node.need(DialogComponent);
  holder.addChild(node);
  const backdrop = Inject(node, 'BackdropManager');
  await backdrop.show();
  backdrop.highlight(node);
  await dialog.setSkippable(true);
  await dialog.begin();
  await dialog.show();
  await dialog.setState('show');
  for (const [i, { who, emotion, text }] of lines.entries()) {
    if (i > 0 && !dialog.isSkipAll) await tapOn(node);
    await dialog.setOptions({ position: who === 'mirta' ? 'right' : 'left' });
    await dialog.setHeroes([who === 'mirta' ? lines[i - 1]!.who : who, 'mirta']);
    await dialog.setSpeaker(who);
    await dialog.setEmotion(emotion);
    await dialog.setSpeech(text);
  }
  await dialog.end();
  await tapOn(...(dialog.closeButtons.length > 0 ? dialog.closeButtons : [node]));
  await dialog.hide();
  node.destroy();
  await backdrop.hide();
}

export const talk: Exhibit = {
  title: 'Dialogues',
  icon: 'resources/common/speech',
  hint: 'A tap completes the line, the next one goes on. The list can be pulled down to read it again.',
  build() {
    const place = aligned({ top: 0, bottom: 130, left: 0, right: 0 });
    const screen = tree('screen', {}, place);
    const stage = tree('stage', { y: -60 });
    const cinema = instantiate('dialogs/cinema');
    const bars = cinema.need(UIController);
    let isDark = false;
    const letterbox = () => {
      isDark = !isDark;
      return isDark ? bars.show() : bars.hide();
    };
    return tree(
      'talk',
      {},
      aligned({ top: 0, bottom: 0, left: 0, right: 0 }),
      cinema,
      buttons(
        { y: 300, width: 160 },
        {
          Talk: () => tell(screen, 'dialogs/chat/conversation', arrival),
          Meeting: () => tell(stage, meeting, parcel),
          Hint: () => tell(stage, 'dialogs/chat/hint', advice),
          Cinema: letterbox,
        },
      ),
      stage,
      screen,
    );
  },
};
