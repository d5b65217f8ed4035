import type { EventEmitter } from '#core/events/EventEmitter';
import type { Node } from '#engine/nodes/Node';
import { instantiate } from '#engine/scenes/prefabs';
import { scenes } from '#engine/scenes/scenes';
import type { I18N } from '../../i18n/I18N';
import type { TextKey } from '../../i18n/TextKeys';
import { DialogComponent, type DialogOptions, type DialogState } from '../../ui/dialogs/DialogComponent';
import { nextTap } from '../nextTap';
import type { ScenarioProducer, StepOf } from '../Scenario';
import type { ScenarioRun } from '../ScenarioRun';
import { describeTarget, type ScenarioTarget, type TargetResolver } from '../TargetResolver';

/** Emotions while a line is typed, and after it. */
interface Moods {
  readonly speech?: string;
  readonly complete?: string;
}

/** A hint has no speaker. */
export interface Speech {
  readonly speaker?: string;
  readonly emotion?: Moods;
}

export interface DialogEntry {
  /** The key of the text. Several lines have keys that end in ".0", ".1" and so on. */
  readonly translation?: TextKey;
  /** Who says it; a list has one for each line. */
  readonly speech?: string | Speech | readonly (string | Speech)[];
  /** Everybody who takes part. */
  readonly speakers?: Readonly<Record<string, { readonly emotion?: Moods }>>;
  readonly options?: DialogOptions;
}

declare module '../Scenario' {
  interface ScenarioSteps {
    dialog: {
      holder: ScenarioTarget;
      /** The prefab of the dialogue, which is created if the holder has none yet. */
      prefab?: string;
      id?: string;
      dialog?: DialogEntry | readonly DialogEntry[];
      duration?: number;
      /** The default is "close". */
      state?: DialogState;
      skippable?: boolean;
    };
  }
}

export interface DialogProducerOptions {
  readonly targetResolver: TargetResolver;
  readonly i18n: Pick<I18N<string>, 't'>;
  readonly eventEmitter?: EventEmitter;
  /**
   * Whether the dialogue shows one conversation over all steps until one closes it. When the player skips the
   * rest, its lines are still added, and the buttons of the dialogue end it.
   */
  readonly isChat?: boolean;
}

/** State that the steps of one dialogue share until it is closed. */
class Conversation {
  isShown = false;
  speechIndex = 0;
}

const { SHOW, HIDE, SPEECH, SKIP } = DialogComponent.Events;

/** Produces the steps of dialogues, in which the player continues by taps. */
export function dialogProducer(options: DialogProducerOptions): ScenarioProducer<'dialog'> {
  let shared = new Conversation();
  return (step, run) => async () => {
    const { holder: target, prefab, state = 'close' } = step;
    const holder = options.targetResolver.resolveTarget(target)[0];
    const dialog = holder?.findComponent(DialogComponent);
    // The dialogue is closed already.
    if (!dialog && !prefab && !step.dialog && (state === 'close' || state === 'end')) return;
    const conversation = options.isChat ? shared : new Conversation();
    let talk: Talk;
    try {
      if (!holder) throw new Error(`No place for a dialogue: ${describeTarget(target)}`);
      talk = new Talk(dialog ?? create(prefab, target), holder, { ...options, conversation, run });
    } catch (error) {
      if (state !== 'skip') throw error;
      // The scenario can continue without a hint, since the hand shows what to do, too.
      return console.warn('A hint is missing:', error);
    }
    await talk.begin(step);
    const speech = talk.speak(step, state);
    // The player may do what a hint says while it is typed.
    if (state === 'skip') return run.accompany(speech);
    await speech;
    if (state === 'close') shared = new Conversation();
  };
}

function create(prefab: string | undefined, target: ScenarioTarget): DialogComponent {
  if (!prefab) throw new Error(`No dialogue in its place: ${describeTarget(target)}`);
  return instantiate(prefab).need(DialogComponent);
}

interface TalkOptions extends DialogProducerOptions {
  readonly conversation: Conversation;
  readonly run: ScenarioRun;
}

/** One step of a conversation. */
class Talk {
  constructor(
    private readonly dialog: DialogComponent,
    private readonly holder: Node,
    private readonly options: TalkOptions,
  ) {}

  /** Resolves when the dialogue is visible. */
  async begin(step: StepOf<'dialog'>): Promise<void> {
    const { dialog } = this;
    if (step.id) dialog.setId(step.id);
    await this.#unlessSkipped(() => dialog.setSkippable(step.skippable ?? false));
    await this.#unlessSkipped(() => dialog.begin());
    const [first] = [step.dialog ?? []].flat();
    const opener = [first?.speech].flat()[0];
    const heroes = first?.speakers && Object.keys(first.speakers);
    const speaker = typeof opener === 'object' && opener.speaker;
    if (heroes) await this.#unlessSkipped(() => dialog.setHeroes(heroes));
    if (speaker) await this.#unlessSkipped(() => dialog.setSpeaker(speaker));
    await this.#show(step.duration);
    await this.#unlessSkipped(() => dialog.setState('show'));
  }

  async speak(step: StepOf<'dialog'>, state: DialogState): Promise<void> {
    const { dialog } = this;
    const entries = [step.dialog ?? []].flat();
    for (const entry of entries) await this.#say(entry, entry === entries.at(-1), state);
    if (state !== 'show') await this.#unlessSkipped(() => dialog.setState(state));
    if (state === 'end') await this.#end();
    if (state === 'close') await this.#hide(step.duration);
  }

  async #show(duration?: number): Promise<void> {
    const { dialog, holder } = this;
    const { conversation, run, eventEmitter } = this.options;
    const { node } = dialog;
    if (!conversation.isShown) eventEmitter?.announce(SHOW, dialog);
    conversation.isShown = true;
    if (node.parent === null) holder.addChild(node);
    node.active = true;
    run.drop('dialog', dialog);
    run.hold('dialog', dialog, () => {
      node.destroy();
      // The next dialogue must start a new conversation.
      Object.assign(conversation, new Conversation());
    });
    run.lift(node);
    await this.#unlessSkipped(() => dialog.show(duration));
  }

  async #hide(duration?: number): Promise<void> {
    const { dialog } = this;
    this.options.eventEmitter?.announce(HIDE, dialog);
    await dialog.hide(duration);
    this.options.run.drop('dialog', dialog);
    this.options.run.lower(dialog.node);
    dialog.node.destroy();
  }

  async #say(entry: DialogEntry, isLast: boolean, state: DialogState): Promise<void> {
    const { translation, speech, speakers, options } = entry;
    const { dialog } = this;
    if (speakers) await this.#unlessSkipped(() => dialog.setHeroes(Object.keys(speakers)));
    if (options) await this.#unlessSkipped(() => dialog.setOptions(options));
    if (!translation || speech === undefined) return;
    const lines = [speech].flat();
    let isCutOff = false;
    for (const [i, line] of lines.entries()) {
      if (i > 0) await this.#tap();
      const wasSkipped = dialog.isSkipAll;
      await this.#speak(line, Array.isArray(speech) ? `${translation}.${i}` : translation, speakers);
      isCutOff = !wasSkipped && dialog.isSkipAll;
    }
    if (isLast && state !== 'stay') await this.#end();
    // After skipping the last line itself, the player has nothing left to read, and should not have to tap again.
    if (state !== 'skip' && !isCutOff) await this.#tap();
  }

  async #speak(line: string | Speech, key: string, speakers: DialogEntry['speakers'] = {}): Promise<void> {
    const { dialog } = this;
    const { conversation, eventEmitter, i18n } = this.options;
    const speaker = typeof line === 'string' ? line : line.speaker;
    const own = typeof line === 'string' ? undefined : line.emotion;
    const moods = own ?? (speaker === undefined ? undefined : speakers[speaker]?.emotion);
    const everybody = async (when: keyof Moods) => {
      for (const [hero, { emotion }] of Object.entries(speakers))
        if (emotion?.[when]) await dialog.setHeroEmotion(hero, emotion[when]);
    };
    await this.#unlessSkipped(() => everybody('speech'));
    await this.#unlessSkipped(() => dialog.setSpeaker(speaker));
    if (moods?.speech) await this.#unlessSkipped(() => dialog.setEmotion(moods.speech!));
    dialog.setSpeechIndex(conversation.speechIndex++);
    if (!dialog.isSkipAll) eventEmitter?.announce(SPEECH, dialog);
    await this.#unlessSkipped(() => dialog.setSpeech(i18n.t(key)));
    if (moods?.complete) await this.#unlessSkipped(() => dialog.setEmotion(moods.complete!));
    await this.#unlessSkipped(() => everybody('complete'));
  }

  async #end(): Promise<void> {
    const { dialog } = this;
    if (dialog.isSkipAll) this.options.eventEmitter?.announce(SKIP, dialog);
    await this.#unlessSkipped(() => dialog.end());
  }

  async #tap(): Promise<void> {
    const { dialog } = this;
    if (dialog.isSkipAll) return;
    const { closeButtons, node } = dialog;
    const own = closeButtons.length > 0 ? closeButtons : [node];
    await nextTap(this.options.isChat ? own : [scenes.current.child('Canvas')]);
  }

  /** In a chat, skipped lines are added, too. */
  async #unlessSkipped(act: () => unknown): Promise<void> {
    if (this.options.isChat || !this.dialog.isSkipAll) await act();
  }
}
