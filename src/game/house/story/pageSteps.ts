import { type Celebrations, celebrationSteps } from './celebrationSteps';
import { type ConversationStepOptions, conversationSteps } from './conversationSteps';
import type { StepBuilder } from './StoryContext';
import { storySteps } from './storySteps';

export interface PageStepOptions extends ConversationStepOptions {
  readonly due: Celebrations;
}

/** All steps that a page of the story can contain. */
export const pageSteps = (options: PageStepOptions) =>
  ({
    ...storySteps(options),
    ...conversationSteps(options),
    ...celebrationSteps(options.due),
  }) satisfies Readonly<Record<string, StepBuilder>>;
