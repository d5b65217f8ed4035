import { Component } from '#engine/nodes/Component';

/** Shows the emotions of a speaker. */
export class SpeakerComponent extends Component {
  async show(): Promise<void> {}

  async hide(): Promise<void> {}

  async setEmotion(_key: string): Promise<void> {}
}

/** Shows whether a figure speaks or listens. Durations are in seconds. */
export class ControlSpeakerComponent extends SpeakerComponent {
  async activate(_duration?: number): Promise<void> {}

  async deactivate(_duration?: number): Promise<void> {}
}
