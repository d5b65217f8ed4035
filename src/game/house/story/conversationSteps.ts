import type { DialogEntry } from '#framework/scenarios/producers/dialogs';
import type { ScenarioConfig, ScenarioStep } from '#framework/scenarios/Scenario';
import type { Conversation, Dialog } from '#game/people/conversations/ConversationProvider';
import type { CompositeConversationProvider } from '../tasks/CompositeConversationProvider';
import { companyOf } from './company';
import type { MapPointResolver, StepBuilder, StoryContext } from './StoryContext';

const HOLDER = 'dialog';
const undim = { type: 'backdrop', action: 'hide' } as const;

const isSide = (position?: string): position is 'left' | 'right' =>
  position === 'left' || position === 'right';

/** Speakers and listeners go back to "idle" after the line. */
function entryOf({ translation, speaker, characters }: Dialog): DialogEntry {
  const moodOf = (key: string) => {
    const speech = characters[key]?.emotion;
    return { ...(speech !== undefined && { speech }), complete: 'idle' };
  };
  const listeners = Object.keys(characters).map(
    (key) => [key, key === speaker ? {} : { emotion: moodOf(key) }] as const,
  );
  const position = characters[speaker]?.position;
  return {
    translation,
    speech: { speaker, emotion: moodOf(speaker) },
    speakers: Object.fromEntries(listeners),
    options: isSide(position) ? { position } : {},
  };
}

interface ShowOptions {
  readonly prefab: string;
  /** A hint stays visible while the player follows it. */
  readonly isHint?: boolean;
}

/** Seconds for which the camera moves until it shows everybody. */
const GATHERING = 0.8;

/** Moves all speakers who have a point at the place there, and turns them towards its subject. */
const gather = (
  { dialogs }: Conversation,
  points: MapPointResolver,
  context: StoryContext,
  path?: string,
): ScenarioStep[] => {
  const place = points.resolve({ path, target: 'camera' }, context);
  const near = companyOf(dialogs, (who) => points.resolve({ path, target: who }, context));
  return [
    ...near.people.map((to): ScenarioStep => ({
      type: 'mapObject',
      target: to.target!,
      to,
      ...(place && { direction: place }),
    })),
    ...(place ? [{ type: 'mapCamera', target: place, near, duration: GATHERING } as const] : []),
  ];
};

export type Conversations = Pick<CompositeConversationProvider, 'getConversation'>;

export interface ConversationStepOptions {
  readonly conversations: Conversations;
  readonly points: MapPointResolver;
}

/**
 * The options of a conversation step. Any other word is the place of the talk, if that is not the place of the task.
 */
const WORDS = ['keep', 'skippable'];

/** Shows the conversation whose number is the target of the step. */
const show =
  (
    { conversations, points }: ConversationStepOptions,
    { prefab, isHint = false }: ShowOptions,
  ): StepBuilder =>
  ({ target, options = [] }, context): ScenarioConfig => {
    const conversation = conversations.getConversation(context, Number(target) - 1);
    if (!conversation || conversation.dialogs.length === 0) {
      // The player could not close an empty conversation.
      console.warn(`No dialogs for target '${target}'`);
      return [];
    }
    const state = options.includes('keep') ? 'stay' : isHint ? 'skip' : 'close';
    return [
      gather(
        conversation,
        points,
        context,
        options.find((option) => !WORDS.includes(option)),
      ),
      [
        { type: 'backdrop', action: 'show' },
        {
          type: 'dialog',
          id: conversation.id,
          prefab,
          holder: HOLDER,
          state,
          dialog: conversation.dialogs.map(entryOf),
          skippable: conversation.skippable || options.includes('skippable'),
          ...(isHint && { duration: 0 }),
        },
      ],
      ...(state === 'close' ? [[undim]] : []),
    ];
  };

const close = { type: 'dialog', holder: HOLDER, state: 'close' } as const;

/** Steps of conversations and hints. */
export const conversationSteps = (options: ConversationStepOptions) =>
  ({
    'show-conversation': show(options, { prefab: 'dialogs/chat/conversation' }),
    'hide-conversation': () => [[close], [undim]],
    'end-conversation': () => [[{ type: 'dialog', holder: HOLDER, state: 'end' }]],
    'show-hint': show(options, { prefab: 'dialogs/chat/hint', isHint: true }),
    'hide-hint': () => [[{ ...close, duration: 0 }], [undim]],
  }) satisfies Readonly<Record<string, StepBuilder>>;
