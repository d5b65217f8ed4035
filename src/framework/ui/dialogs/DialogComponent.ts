import { Component } from '#engine/nodes/Component';
import type { Node } from '#engine/nodes/Node';

/** What follows the last line: "close" takes the dialogue away, all others leave it in sight. */
export type DialogState = 'show' | 'close' | 'stay' | 'skip' | 'end';

/** How one entry of a dialogue is presented. */
export interface DialogOptions {
  readonly position?: 'left' | 'right';
}

/**
 * A view in which people of the story talk. A scenario drives it by these calls alone, each after the one before has
 * settled; a view overrides those that mean something to it.
 */
export class DialogComponent extends Component {
  /** Told on the application's emitter, with the dialogue. */
  static readonly Events = {
    SHOW: Symbol('dialog show'),
    HIDE: Symbol('dialog hide'),
    /** A line begins. */
    SPEECH: Symbol('dialog speech'),
    /** The player has skipped the rest. */
    SKIP: Symbol('dialog skip'),
  } as const;

  #id: string | undefined;
  #speechIndex: number | undefined;

  /** Names the conversation. */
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

  /** If there are any, the player goes on by one of these instead of by a tap on the dialogue. */
  get closeButtons(): readonly Node[] {
    return [];
  }

  /** Whether the player may skip the rest. */
  async setSkippable(_isSkippable: boolean): Promise<void> {}

  /** Called before the dialogue is shown. */
  async begin(): Promise<void> {}

  /** Who takes part in the next entry. */
  async setHeroes(_keys: readonly string[]): Promise<void> {}

  /** Who speaks the next line; a hint has no speaker. */
  async setSpeaker(_key?: string): Promise<void> {}

  /** Of the speaker. */
  async setEmotion(_emotion: string): Promise<void> {}

  async setHeroEmotion(_key: string, _emotion: string): Promise<void> {}

  async setOptions(_options: DialogOptions): Promise<void> {}

  /** Resolves when the whole text can be read. */
  async setSpeech(_text: string): Promise<void> {}

  async setState(_state: DialogState): Promise<void> {}

  /** Seconds; without them, a view takes its own time. */
  async show(_duration?: number): Promise<void> {}

  async hide(_duration?: number): Promise<void> {}

  /** The last line has been shown. */
  async end(): Promise<void> {}
}
