import type { Texture } from 'pixi.js';
import type { Button } from '#engine/controls/Button';
import type { Label } from '#engine/drawing/Label';
import { LabelOutline } from '#engine/drawing/LabelOutline';
import { Sprite } from '#engine/drawing/Sprite';
import type { Layout } from '#engine/layout/Layout';
import type { ComponentPrefab } from '#engine/scenes/ComponentPrefab';
import { I18NLabel } from '../../i18n/I18NLabel';
import type { TextKey } from '../../i18n/TextKeys';
import type { IconComponent } from '../IconComponent';
import { ControlComponent, type ControlOptions } from './ControlComponent';

/** How a button looks. Values that are not given stay unchanged, except for the picture. */
export interface ButtonStyle {
  readonly style: string;
  readonly interactable?: boolean;
  /** Key of an icon. */
  readonly icon?: string;
  /** Colour of the text's outline. */
  readonly color?: number;
  readonly spriteFrame?: Texture | null;
}

/** The look of a toggle button in one of its states. */
export interface ButtonToggleStyle {
  readonly style?: string;
  readonly icon?: string;
  /** Key of its text. */
  readonly label?: TextKey;
}

export interface ButtonControlOptions extends ControlOptions {
  /** Key of its text. */
  readonly label?: TextKey;
  readonly icon?: { readonly prefab: ComponentPrefab<IconComponent>; readonly key: string };
  /** Name of one of its styles. */
  readonly style?: string;
}

/** A button with a text, which shrinks if it is too long, and perhaps an icon. */
export class ButtonControlComponent extends ControlComponent {
  /** Carries the new state if the button can be on or off. */
  static readonly EVENT_CLICK = 'click';

  toggleable = false;
  toggleEnabled: ButtonToggleStyle = {};
  toggleDisabled: ButtonToggleStyle = {};
  /** The layout of label and icon. */
  content: Layout | null = null;
  iconComponent: IconComponent | null = null;
  textLabel: Label | null = null;
  styles: readonly ButtonStyle[] = [];
  button: Button | null = null;
  #isToggled = true;
  #style = '';

  override start(): void {
    this.node.on('size', this.#fitLabel, this);
    this.node.on('click', this.#click, this);
    this.#fitLabel();
  }

  override initialize({ label, icon, style, ...options }: ButtonControlOptions = {}): void {
    super.initialize(options);
    if (label !== undefined) this.label = label;
    if (icon && this.content) {
      this.iconComponent = icon.prefab.create();
      this.content.node.addChild(this.iconComponent.node);
      this.icon = icon.key;
    }
    if (style !== undefined) this.style = style;
    if (this.button) this.setInteractable(this.button.interactable);
  }

  override setInteractable(interactable: boolean): void {
    super.setInteractable(interactable);
    if (this.button) this.button.interactable = interactable;
  }

  get toggled(): boolean {
    return this.toggleable && this.#isToggled;
  }

  set toggled(isToggled: boolean) {
    if (!this.toggleable) return;
    this.#isToggled = isToggled;
    const { style = '', icon = '', label = '' } = isToggled ? this.toggleEnabled : this.toggleDisabled;
    Object.assign(this, { style, icon, label });
  }

  get icon(): string {
    return this.iconComponent?.icon ?? '';
  }

  set icon(key: string) {
    if (this.iconComponent) this.iconComponent.icon = key;
  }

  get isIconActive(): boolean {
    return this.iconComponent?.node.active ?? false;
  }

  getI18NLabel(): I18NLabel | null {
    return this.textLabel?.node.getComponent(I18NLabel) ?? null;
  }

  /** Returns the translated text. Set the key of a text. */
  get label(): string {
    return this.textLabel?.string ?? '';
  }

  set label(key: TextKey) {
    if (!this.textLabel) return;
    (this.getI18NLabel() ?? this.textLabel.node.addComponent(I18NLabel)).setString(key);
    this.#fitLabel();
  }

  get style(): string {
    return this.#style;
  }

  set style(name: string) {
    this.#style = name;
    const found = this.styles.find(({ style }) => style === name);
    if (!found) return;
    const { spriteFrame = null, color, icon, interactable = true } = found;
    const sprite = this.node.getComponent(Sprite);
    if (sprite) sprite.frame = spriteFrame;
    const outline = this.textLabel?.node.getComponent(LabelOutline);
    if (outline && color !== undefined) outline.color = color;
    if (icon) this.icon = icon;
    if (this.button) this.button.interactable = interactable;
  }

  #click(): Promise<void> {
    if (!this.toggleable) return this.emitEvent(ButtonControlComponent.EVENT_CLICK);
    this.toggled = !this.toggled;
    return this.emitEvent(ButtonControlComponent.EVENT_CLICK, this.toggled);
  }

  /** A text that would be wider than the button gets the room that the icon leaves it, and shrinks into that. */
  #fitLabel(): void {
    const { content, textLabel: label } = this;
    if (!content || !label) return;
    label.overflow = 'none';
    content.updateLayout();
    if (content.node.width <= this.node.width) return;
    const others = content.node.children.filter((child) => child !== label.node);
    const taken = others.reduce(
      (sum, { width }) => sum + width + content.spacingX,
      content.paddingLeft + content.paddingRight,
    );
    label.node.setSize(Math.max(0, this.node.width - taken), this.node.height);
    label.overflow = 'shrink';
    content.updateLayout();
  }
}
