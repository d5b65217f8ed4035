import { Component } from '#engine/nodes/Component';
import type { Node } from '#engine/nodes/Node';
import type { SpeakerComponent } from '#framework/ui/dialogs/SpeakerComponent';
import { SpineSpeakerComponent } from '#framework/ui/dialogs/SpineSpeakerComponent';
import { ChatControlSpeakerComponent } from './ChatControlSpeakerComponent';

const speakerOf = (message: Node): SpeakerComponent | null =>
  message.getComponent(ChatControlSpeakerComponent)?.currentSpeaker ?? null;

/** Stops the moving portrait of a message when newer ones have been added. */
export class FreezeSpeakerControllerComponent extends Component {
  /** The number of the newest messages whose portraits move. */
  activeSpeakerCount = 1;
  /** Whether all newer messages count. Otherwise only those with a speaker do. */
  reactToAnyMessage = true;

  override onEnable(): void {
    this.node.on('sibling-order', this.#onOrder, this);
  }

  override onDisable(): void {
    this.node.off('sibling-order', this.#onOrder, this);
  }

  /** Stops the portrait at the end of its present cycle. With `force`, it stops at once, even if its message is new. */
  freeze(force = false): void {
    const speaker = speakerOf(this.node);
    if (!(speaker instanceof SpineSpeakerComponent)) return;
    if (force) speaker.breakLoop();
    else if (this.#isOld) speaker.freeze();
  }

  get #isOld(): boolean {
    const messages = this.node.parent?.children ?? [];
    const counted = this.reactToAnyMessage ? messages : messages.filter(speakerOf);
    return this.node.siblingIndex < counted.length - this.activeSpeakerCount;
  }

  #onOrder(): void {
    this.freeze();
  }
}
