import { Component } from '#engine/nodes/Component';
import type { Node } from '#engine/nodes/Node';

/** What happens after the last line: "close" removes the dialogue, all others keep it. */
export type DialogState = 'show' | 'close' | 'stay' | 'skip' | 'end';

/** How one entry of a dialogue is presented. */
export interface DialogOptions {
  readonly position?: 'left' | 'right';
}

/**
 * Base of all views of conversations. Scenarios call these methods one after another. Subclasses override
 * those that they need.
 */
export class DialogComponent extends Component {
  /** Announced on the application's emitter, with the dialogue. */
  static readonly Events = {
    SHOW: Symbol('dialog show'),
    HIDE: Symbol('dialog hide'),
    /** A new line begins. */
    SPEECH: Symbol('dialog speech'),
    /** The player has skipped the rest. */
    SKIP: Symbol('dialog skip'),
  } as const;

  #id: string | undefined;
  #speechIndex: number | undefined;

  /** Sets the id of the conversation. */
  setId(id: string): void {
    this.#id = id;
  }

  getId(): string | undefined {
    return this.#id;
  }

  /** The number of the line that is being shown, from 0. */
  setSpeechIndex(index: number): void {
    this.#speechIndex = index;
  }

  getSpeechIndex(): number | undefined {
    return this.#speechIndex;
  }

  /** Whether the player has chosen to skip the rest. */
  get isSkipAll(): boolean {
    return false;
  }

  get isEnded(): boolean {
    return false;
  }

  /** Buttons by which the player continues. Without any, a tap on the dialogue continues. */
  get closeButtons(): readonly Node[] {
    return [];
  }

  /** Whether the player may skip the rest. */
  async setSkippable(_isSkippable: boolean): Promise<void> {}

  /** Called before the dialogue is shown. */
  async begin(): Promise<void> {}

  /** Sets who takes part in the next entry. */
  async setHeroes(_keys: readonly string[]): Promise<void> {}

  /** Sets the speaker of the next line. A hint has none. */
  async setSpeaker(_key?: string): Promise<void> {}

  /** Sets the emotion of the speaker. */
  async setEmotion(_emotion: string): Promise<void> {}

  async setHeroEmotion(_key: string, _emotion: string): Promise<void> {}

  async setOptions(_options: DialogOptions): Promise<void> {}

  /** Resolves when the whole text can be read. */
  async setSpeech(_text: string): Promise<void> {}

  async setState(_state: DialogState): Promise<void> {}

  /** Seconds; without them, a view takes its own time. */
  async show(_duration?: number): Promise<void> {}

  async hide(_duration?: number): Promise<void> {}

  /** Called after the last line. */
  async end(): Promise<void> {}
}
