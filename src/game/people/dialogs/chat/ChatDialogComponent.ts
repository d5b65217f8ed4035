import type { Node } from '#engine/nodes/Node';
import { instantiate, type Prefab } from '#engine/scenes/prefabs';
import { scenes } from '#engine/scenes/scenes';
import { DialogComponent, type DialogOptions } from '#framework/ui/dialogs/DialogComponent';
import { AppearanceAnimationComponent } from '#game/kit/appearance/AppearanceAnimationComponent';
import { MessageChatDialogComponent } from './MessageChatDialogComponent';

/** The side of the screen for a message. */
export const MessagePosition = { Left: 'left', Right: 'right' } as const;
export type MessagePosition = (typeof MessagePosition)[keyof typeof MessagePosition];

/** Shows a conversation as a chat: each line is a new message below the earlier ones. */
export class ChatDialogComponent extends DialogComponent {
  /** Emitted on the chat's node, with the new message. */
  static readonly EVENT_MESSAGE_ADDED = 'EVENT_MESSAGE_ADDED';

  messageInPrefab: Prefab | null = null;
  /** The prefab for messages on the left side. */
  messageOutPrefab: Prefab | null = null;
  messagesNode: Node | null = null;
  buttonSkipAll: Node | null = null;
  buttonNext: Node | null = null;
  /** An area around the button that also takes its taps while the button is visible. */
  nextReach: Node | null = null;
  /** A sign that asks for a tap. It appears when the whole line can be read. */
  tapSign: Node | null = null;

  #canvas: Node | null = null;
  #message: MessageChatDialogComponent | null = null;
  #speaker = '';
  #emotion = 'default';
  #position: MessagePosition = MessagePosition.Left;
  #isSkipAll = false;
  #isEnded = false;

  /** The messages, oldest first. */
  get chatEntries(): readonly Node[] {
    return this.messagesNode?.children ?? [];
  }

  override get isSkipAll(): boolean {
    return this.#isSkipAll && !this.#isEnded;
  }

  override get isEnded(): boolean {
    return this.#isEnded;
  }

  override get closeButtons(): readonly Node[] {
    if (!this.#isEnded) return [];
    return [this.buttonSkipAll, this.buttonNext].filter((button) => button !== null);
  }

  override onLoad(): void {
    // The button is still hidden, so a tap at its place must complete the text instead.
    if (this.buttonNext) this.buttonNext.touchPaused = true;
  }

  override onEnable(): void {
    this.messagesNode?.on('child-added', this.#tell, this);
    if (this.#isEnded) return;
    this.#canvas = scenes.find('Canvas');
    this.#canvas?.on('touch-end', this.skipSpeech, this);
  }

  override onDisable(): void {
    this.messagesNode?.off('child-added', this.#tell, this);
    this.#leaveCanvas();
  }

  override async setSpeaker(key = ''): Promise<void> {
    if (key !== this.#speaker) this.#emotion = 'default';
    this.#speaker = key;
  }

  /** The emotion applies to the next message. */
  override async setEmotion(emotion: string): Promise<void> {
    this.#emotion = emotion;
  }

  override async setOptions({ position }: DialogOptions): Promise<void> {
    if (position) this.#position = position;
  }

  override async setSkippable(isSkippable: boolean): Promise<void> {
    if (this.buttonSkipAll) this.buttonSkipAll.active = isSkippable;
  }

  override async setSpeech(text: string): Promise<void> {
    const message = this.#addMessage();
    void message.show();
    const typed = message.setText(text);
    if (this.isSkipAll) message.skip();
    await typed;
    this.#askForTap(!this.#isSkipAll);
  }

  async skipSpeech(): Promise<void> {
    this.#message?.skip();
  }

  /** Adds all remaining lines at once, without waiting for taps. */
  async skipAll(): Promise<void> {
    this.#isSkipAll = true;
    await this.skipSpeech();
  }

  override async end(): Promise<void> {
    this.#isEnded = true;
    this.#askForTap(false);
    this.#leaveCanvas();
    this.showNextButton();
  }

  showNextButton(): void {
    if (!this.buttonNext) return;
    this.buttonNext.touchPaused = false;
    if (this.nextReach) this.nextReach.active = true;
    void this.buttonNext.getComponent(AppearanceAnimationComponent)?.show();
  }

  override async hide(duration?: number): Promise<void> {
    const leaving = [...this.chatEntries, ...(this.buttonNext ? [this.buttonNext] : [])];
    const animations = leaving.flatMap((node) => node.findComponents(AppearanceAnimationComponent));
    await Promise.all(animations.map((animation) => animation.hide()));
    await super.hide(duration);
  }

  #askForTap(isWaiting: boolean): void {
    if (this.tapSign) this.tapSign.active = isWaiting;
  }

  #addMessage(): MessageChatDialogComponent {
    const prefab = this.#position === MessagePosition.Left ? this.messageOutPrefab : this.messageInPrefab;
    if (!prefab) throw new Error('Message prefab is not set');
    const node = instantiate(prefab);
    const message = node.getComponent(MessageChatDialogComponent);
    if (!message) throw new Error('MessageChatDialogComponent not found');
    message.speaker.setSpeaker(this.#speaker);
    this.#message = message;
    this.#askForTap(false);
    this.messagesNode?.addChild(node);
    if (this.#emotion) void message.speaker.setEmotion(this.#emotion);
    return message;
  }

  #tell(message: Node): void {
    this.node.emit(ChatDialogComponent.EVENT_MESSAGE_ADDED, message);
  }

  #leaveCanvas(): void {
    this.#canvas?.off('touch-end', this.skipSpeech, this);
    this.#canvas = null;
  }
}
