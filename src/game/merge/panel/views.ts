import type { PicturePath } from '#engine/assets/PicturePaths';
import { Button } from '#engine/controls/Button';
import { Label } from '#engine/drawing/Label';
import { ProgressBar } from '#engine/drawing/ProgressBar';
import { Layout } from '#engine/layout/Layout';
import { Component } from '#engine/nodes/Component';
import { I18NLabel } from '#framework/i18n/I18NLabel';
import { TimerComponent } from '#framework/ui/TimerComponent';
import { EventComponent } from '#game/kit/buttons/EventComponent';
import { itemPath } from '#game/kit/pieces/itemPath';
import { exchangePicture, fitPicture } from '#game/kit/pieces/pictures';
import type { Click } from '#game/kit/pieces/pressable';
import type { Translated } from '#game/kit/pieces/texts';

/** A part of the info panel. It is active while one of the panel's states fills it. */
export abstract class EntityInfoViewComponent extends Component {}

export class CommonEntityInfoViewComponent extends EntityInfoViewComponent {
  setText({ key, params }: Translated): void {
    this.node.need(I18NLabel).setString(key, params);
  }
}

/** Updates itself every frame, since the board only reports the start and the end of a timer. */
export class TimerEntityInfoComponent extends EntityInfoViewComponent {
  #getProgress = () => 0;

  setTime(getTime: () => number): void {
    this.node.need(TimerComponent).setTimer({ getTime });
  }

  /** `getProgress` returns a number from 0 to 1. */
  setProgress(getProgress: () => number): void {
    this.#getProgress = getProgress;
    this.#draw();
    this.schedule(this.#draw, 0.3);
  }

  readonly #draw = (): void => void (this.node.need(ProgressBar).progress = this.#getProgress());
}

export class ClickableEntityInfoComponent extends EntityInfoViewComponent {
  /** Sets the type of the item, which is reported to analytics with each press. */
  setSubject(type: string): void {
    const press = this.node.getComponent(EventComponent);
    if (press) press.properties = { item_id: type };
  }

  setOnClick(click: Click | null): void {
    const button = this.node.need(Button);
    button.clicks = click ? [click] : [];
    button.interactable = click !== null;
  }
}

export interface ButtonDetails {
  /** The path of the picture beside the amount. */
  readonly sign: PicturePath;
  readonly amount: string;
}

const SIGN = 38;

/** A button of the panel, with an optional price. */
export class ButtonEntityInfoComponent extends ClickableEntityInfoComponent {
  get caption(): CommonEntityInfoViewComponent {
    return this.node.need(CommonEntityInfoViewComponent);
  }

  /** Sets the price, the reward or the duration on the button. Without details, the caption fills the button. */
  setDetails(details: ButtonDetails | null): void {
    const row = this.node.child('row');
    row.active = details !== null;
    Object.assign(this.caption.node, details ? { y: 21, scale: 1 } : { y: 5, scale: 1.12 });
    if (!details) return;
    fitPicture(row.child('sign'), details.sign, SIGN);
    row.need(Label).string = details.amount;
  }
}

/** The smallest scale at which the text can be read well. */
const LEAST_SCALE = 0.8;

/** The item's name and level. A click opens more information. */
export class HelpEntityInfoComponent extends ClickableEntityInfoComponent {
  #name = '';
  #level = 0;

  setName(name: string, level = 0): void {
    this.#name = name;
    this.#level = level;
  }

  /**
   * Shortens the text until it fits: first from "Workbench, stands firm" to "Workbench", then by hiding the sign for
   * more information. The level stays. Returns what has been left out of the name.
   */
  fit(room: number): string {
    if (this.#write(this.#name, true, room)) return '';
    const [noun = '', ...rest] = this.#name.split(', ');
    if (!this.#write(noun, true, room)) this.#write(noun, false, room);
    return rest.join(', ');
  }

  /** Returns whether the text is large enough to be read well. */
  #write(name: string, hasMore: boolean, room: number): boolean {
    const heading = this.node.child('heading');
    const level = heading.child('level');
    level.active = this.#level > 0;
    level.need(Label).string = String(this.#level);
    heading.child('name').need(Label).string = name;
    heading.child('more').active = hasMore;
    heading.need(Layout).updateLayout();
    heading.scale = Math.min(1, room / heading.width);
    // Beside the longest list of a delivery, there is no space for a name.
    heading.opacity = heading.scale < LEAST_SCALE / 2 ? 0 : 255;
    return heading.scale >= LEAST_SCALE;
  }
}

const ITEM = 76;

export class ItemEntityInfoComponent extends ClickableEntityInfoComponent {
  setItem(type: string): void {
    fitPicture(this.node.child('item'), itemPath(type), ITEM);
  }
}

export const PartState = { Active: 0, Available: 1, Complete: 2 } as const;
export type PartState = (typeof PartState)[keyof typeof PartState];

/** An item that a delivery asks for. */
export class EntityTaskPartInfoComponent extends ItemEntityInfoComponent {
  setLabel(text: string): void {
    this.node.child('count').need(Label).string = text;
  }

  setState(state: PartState): void {
    exchangePicture(this.node, state === PartState.Active ? 'board/plate-open' : 'board/plate-done');
    this.node.child('tick').active = state === PartState.Complete;
  }
}

export class EntityTaskInfoComponent extends EntityInfoViewComponent {
  get partViews(): EntityTaskPartInfoComponent[] {
    return this.node.findComponents(EntityTaskPartInfoComponent);
  }
}
