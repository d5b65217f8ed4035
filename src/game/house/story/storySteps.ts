import { screen } from '#engine/screen';
import type { DialogEntry } from '#framework/scenarios/producers/dialogs';
import type { Conversation, Dialog } from '../../conversations/ConversationProvider';
import type { TaskStep } from '../../tasks/TaskConfig';
import type { Story, Tell } from './StoryTeller';

/** Makes a step ready, and notes what it leaves behind. */
type Prepare = (step: TaskStep, story: Story) => Tell | null;

/** Seconds that the camera takes, unless the step says otherwise. */
const LOOK = 1.2;
/** Wide screens see enough from nearby. */
const zooms = (): Readonly<Record<string, number>> => ({
  ...{ default: 50, in: 100 },
  out: screen.frame.width < screen.frame.height ? 35 : 0,
});

const CHAT = { holder: 'dialog', prefab: 'dialogs/chat/conversation' };

const seconds = (text: string | undefined, usual = 0): number => (text === undefined ? usual : Number(text));

/** Somebody comes to a point, which has their own name unless the step gives another. */
const move: Prepare = ({ target: who, options: [path, name, duration] = [] }, story) => {
  if (who === undefined) return null;
  const { people, objects } = story.game;
  const point = story.point(name ?? who, path) ?? undefined;
  objects.changePoint(who, point);
  return () => people.move(who, point, seconds(duration));
};

/** What somebody looks like while they say a line. */
const lineOf = ({ translation, speaker, characters }: Dialog): DialogEntry => {
  const { emotion, position } = characters[speaker] ?? {};
  const moods = (speech?: string) => ({ ...(speech && { speech }), complete: 'idle' });
  const others = Object.entries(characters).map(([who, character]) => [
    who,
    who === speaker ? {} : { emotion: moods(character.emotion) },
  ]);
  return {
    translation,
    speakers: Object.fromEntries(others) as NonNullable<DialogEntry['speakers']>,
    speech: { speaker, emotion: moods(emotion) },
    options: position === 'left' || position === 'right' ? { position } : {},
  };
};

/** Whoever has something to say is there. */
function gather({ dialogs }: Conversation, story: Story): Tell {
  const { people, objects } = story.game;
  const speakers = [...new Set(dialogs.map(({ speaker }) => speaker))];
  const ways = speakers.flatMap((who) => {
    const point = story.point(who);
    if (!point) return [];
    objects.changePoint(who, point);
    return [() => people.move(who, point)];
  });
  return () => Promise.all(ways.map((go) => go()));
}

/** People talk, the map behind them in the dark. A conversation that is missing is left out. */
const talk: Prepare = ({ target, options = [] }, story) => {
  const conversation = story.game.conversations.getConversation(story.about, Number(target) - 1);
  if (!conversation) {
    console.warn(`No dialogs for target '${target}'`);
    return null;
  }
  const come = gather(conversation, story);
  return async (run) => {
    await come(run);
    await run.dim();
    const dialog = conversation.dialogs.map(lineOf);
    const { id, skippable } = conversation;
    const step = { ...CHAT, id, dialog, skippable: skippable || options.includes('skippable') };
    await story.game.talk({ type: 'dialog', ...step }, run)();
    await run.undim();
  };
};

/** By the names that the pages use. */
export const storySteps: Readonly<Partial<Record<string, Prepare>>> = {
  'move-camera': ({ target = '$currentPath', options: [name, duration] = [] }, story) => {
    const { camera, objects } = story.game;
    const point = name === undefined ? target : story.point(name, target);
    if (!point) return null;
    if (typeof point !== 'string') objects.changePoint('camera', point);
    return () => camera.scrollToTarget(point, seconds(duration, LOOK));
  },
  'follow-camera': ({ target }, { game }) =>
    target === undefined ? null : () => game.camera.followToTarget(target),
  zoom:
    ({ options: [name = 'default', duration] = [] }, { game }) =>
    () =>
      game.camera.setZoom(zooms()[name] ?? 50, seconds(duration, LOOK)),
  'move-object': move,
  'spawn-object': (step, story) => {
    const { target: who } = step;
    const place = move({ ...step, options: step.options?.slice(0, 2) ?? [] }, story);
    if (who === undefined || !place) return null;
    return async (run) => {
      await story.game.people.spawn(who);
      await place(run);
    };
  },
  'hide-object': ({ target: who }, { game }) => {
    if (who === undefined) return null;
    game.objects.remove(who);
    return () => game.people.hide(who);
  },
  'rotate-object': ({ target: who, options: [path, name] = [] }, story) => {
    if (who === undefined) return null;
    const { people, objects } = story.game;
    const towards = story.point(name ?? who, path) ?? path;
    objects.changeRotate(who, towards);
    return () => people.rotate(who, towards);
  },
  'change-object': ({ target, options: [state] = [] }, { game, task }) => {
    const states =
      target !== undefined && state !== undefined ? { [target]: Number(state) } : task?.entityStates;
    return states ? () => game.mapManager.change(states) : null;
  },
  'show-conversation': talk,
  'task-reward': (_, { game, task }) => {
    if (!task) return null;
    game.rewards.hold(task.rewards);
    return () => game.rewards.pay(task.rewards);
  },
};
