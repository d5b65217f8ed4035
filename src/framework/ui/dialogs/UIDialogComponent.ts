import type { Node } from '#engine/nodes/Node';
import type { UIController } from '../UIController';
import { DialogComponent, type DialogOptions, type DialogState } from './DialogComponent';

/** Adds a frame of bars and buttons to a dialogue. The frame appears and disappears after the dialogue. */
export class UIDialogComponent extends DialogComponent {
  uiController: UIController | null = null;
  dialogComponent: DialogComponent | null = null;

  override get isSkipAll(): boolean {
    return this.dialogComponent?.isSkipAll ?? false;
  }

  override get isEnded(): boolean {
    return this.dialogComponent?.isEnded ?? false;
  }

  override get closeButtons(): readonly Node[] {
    return this.dialogComponent?.closeButtons ?? [];
  }

  /** The duration applies to the frame. */
  override async show(duration?: number): Promise<void> {
    await this.dialogComponent?.show();
    await this.uiController?.show(duration);
  }

  override async hide(duration?: number): Promise<void> {
    await this.dialogComponent?.hide();
    await this.uiController?.hide(duration);
  }

  override async setSkippable(isSkippable: boolean): Promise<void> {
    await this.dialogComponent?.setSkippable(isSkippable);
  }

  override async begin(): Promise<void> {
    await this.dialogComponent?.begin();
  }

  override async setHeroes(keys: readonly string[]): Promise<void> {
    await this.dialogComponent?.setHeroes(keys);
  }

  override async setSpeaker(key?: string): Promise<void> {
    await this.dialogComponent?.setSpeaker(key);
  }

  override async setEmotion(emotion: string): Promise<void> {
    await this.dialogComponent?.setEmotion(emotion);
  }

  override async setHeroEmotion(key: string, emotion: string): Promise<void> {
    await this.dialogComponent?.setHeroEmotion(key, emotion);
  }

  override async setOptions(options: DialogOptions): Promise<void> {
    await this.dialogComponent?.setOptions(options);
  }

  override async setSpeech(text: string): Promise<void> {
    await this.dialogComponent?.setSpeech(text);
  }

  override async setState(state: DialogState): Promise<void> {
    await this.dialogComponent?.setState(state);
  }

  override async end(): Promise<void> {
    await this.dialogComponent?.end();
  }
}
