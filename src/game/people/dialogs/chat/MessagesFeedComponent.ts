import type { ScrollView } from '#engine/controls/ScrollView';
import { Widget } from '#engine/layout/Widget';
import { Component } from '#engine/nodes/Component';
import type { Node } from '#engine/nodes/Node';
import { Skeleton } from '#engine/skeleton/Skeleton';
import type { DialogComponent } from '#framework/ui/dialogs/DialogComponent';
import { FreezeSpeakerControllerComponent } from './FreezeSpeakerControllerComponent';
import { MessageChatDialogComponent } from './MessageChatDialogComponent';

/** The seconds in which a message disappears at the upper edge. */
const FADE = 0.2;

/**
 * Places the messages of a chat one below the other. Its height grows gradually, so that new messages slide into view.
 * Afterwards the player can scroll. The origin of a message is at its upper edge.
 */
export class MessagesFeedComponent extends Component {
  static override readonly requires = [Widget];

  /** Messages outside of this node are inactive. */
  viewBoxNode: Node | null = null;
  scrollView: ScrollView | null = null;
  /** Whether the scroll view is never higher than its parent. */
  limitScrollByParent = false;
  /** The share of the missing height that is added each second. */
  scrollSpeed = 20;
  messageSpacing = 55;
  paddingBottom = 45;
  dialogComponent: DialogComponent | null = null;

  override onLoad(): void {
    this.node.on('child-added', this.#take, this);
    for (const message of this.node.children) message.on('size', this.#place, this);
    this.#place();
    if (!this.scrollView) return;
    this.node.on('size', this.#fitView, this);
    this.scrollView.node.parent?.on('size', this.#fitView, this);
    this.#fitView();
  }

  override update(dt: number): void {
    this.#grow(dt);
    const { viewBoxNode: view } = this;
    if (!view) return;
    for (const message of this.node.children) {
      this.#see(message, view);
      if (message.getComponent(MessageChatDialogComponent)) fade(message, isCut(message, view) ? 0 : 255, dt);
    }
  }

  get #feedHeight(): number {
    return this.node.children.reduce(
      (sum, { height }) => sum + height + this.messageSpacing,
      this.paddingBottom,
    );
  }

  #take(message: Node): void {
    message.on('size', this.#place, this);
    this.#place();
    if (this.dialogComponent?.isSkipAll) freeze(message);
    const { scrollView } = this;
    if (!scrollView) return;
    scrollView.enabled = false;
    if (scrollView.offset.y < scrollView.maxOffset.y) void scrollView.scrollToPart({ x: 0, y: 0 });
  }

  #place(): void {
    let y = 0;
    for (const message of this.node.children) {
      message.position = { x: 0, y };
      y -= message.height + this.messageSpacing;
    }
  }

  #grow(dt: number): void {
    const height = this.#feedHeight;
    const gap = Math.floor(height - this.node.height);
    if (gap === 0) {
      if (this.scrollView) this.scrollView.enabled = true;
      return;
    }
    // A slow frame closes the whole gap, but does not go beyond it: the feed would jump back.
    const share = Math.min(1, dt * this.scrollSpeed);
    this.node.height = gap > 0 ? this.node.height + gap * share : height;
    this.node.need(Widget).updateAlignment();
  }

  #fitView(): void {
    const { node: view } = this.scrollView!;
    const room = this.limitScrollByParent ? (view.parent?.height ?? Infinity) : Infinity;
    view.height = Math.min(this.node.height, room) + 1;
  }

  #see(message: Node, viewBox: Node): void {
    const isVisible = meets(message, viewBox);
    if (!isVisible && !message.active) return;
    for (const { node } of message.findComponents(Skeleton)) node.active = isVisible;
    if (isVisible) {
      message.active = true;
      return;
    }
    freeze(message);
    const speech = message.getComponent(MessageChatDialogComponent);
    // The text of an inactive message would not be typed, and the conversation would wait for it.
    if (speech?.isShown && !speech.isTyping) message.active = false;
  }
}

function freeze(message: Node): void {
  for (const controller of message.findComponents(FreezeSpeakerControllerComponent)) controller.freeze(true);
}

/**
 * Returns whether the upper edge of the view cuts off more than a hat. Such a message fades out as a whole: what is left of
 * a name and a text would look like a fault.
 */
function isCut(message: Node, view: Node): boolean {
  const { y } = message.placeIn(view, { x: 0, y: (1 - message.anchorY) * message.height });
  return y - (1 - view.anchorY) * view.height > message.height / 3;
}

/** Brings the opacity closer to its goal. */
function fade(node: Node, goal: number, dt: number): void {
  const step = (255 * dt) / FADE;
  node.opacity += Math.max(-step, Math.min(step, goal - node.opacity));
}

/** Returns whether the rectangles of two nodes overlap. */
function meets(node: Node, other: Node): boolean {
  const [left, bottom] = [-node.anchorX * node.width, -node.anchorY * node.height];
  const low = node.placeIn(other, { x: left, y: bottom });
  const high = node.placeIn(other, { x: left + node.width, y: bottom + node.height });
  const { width, height, anchorX, anchorY } = other;
  return (
    high.x >= -anchorX * width &&
    low.x <= (1 - anchorX) * width &&
    high.y >= -anchorY * height &&
    low.y <= (1 - anchorY) * height
  );
}
