import { Component } from '#engine/nodes/Component';

/** Shows the emotions of somebody who talks. */
export class SpeakerComponent extends Component {
  async show(): Promise<void> {}

  async hide(): Promise<void> {}

  async setEmotion(_key: string): Promise<void> {}
}

/** Tells who of several people speaks, and who listens. Durations are in seconds. */
export class ControlSpeakerComponent extends SpeakerComponent {
  async activate(_duration?: number): Promise<void> {}

  async deactivate(_duration?: number): Promise<void> {}
}
