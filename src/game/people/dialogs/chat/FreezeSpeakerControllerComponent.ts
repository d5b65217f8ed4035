import { Component } from '#engine/nodes/Component';
import type { Node } from '#engine/nodes/Node';
import type { SpeakerComponent } from '#framework/ui/dialogs/SpeakerComponent';
import { SpineSpeakerComponent } from '#framework/ui/dialogs/SpineSpeakerComponent';
import { ChatControlSpeakerComponent } from './ChatControlSpeakerComponent';

const speakerOf = (message: Node): SpeakerComponent | null =>
  message.getComponent(ChatControlSpeakerComponent)?.currentSpeaker ?? null;

/** Stops the animated portrait of a message when there are newer messages. */
export class FreezeSpeakerControllerComponent extends Component {
  /** How many of the newest messages keep their portraits moving. */
  activeSpeakerCount = 1;
  /** Otherwise only messages with a speaker count. */
  reactToAnyMessage = true;

  override onEnable(): void {
    this.node.on('sibling-order', this.#onOrder, this);
  }

  override onDisable(): void {
    this.node.off('sibling-order', this.#onOrder, this);
  }

  /** The figure stops at the end of a cycle; `force` stops it at once, however new its message is. */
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
