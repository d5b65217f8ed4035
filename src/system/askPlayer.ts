import { time } from './time';

export interface Question {
  readonly text: string;
  /** The texts of the buttons. */
  readonly yes?: string;
  readonly no: string;
  /** After this time, the answer is yes. */
  readonly seconds?: number;
}

/** Shows a plain panel over the page, and resolves with whether the player agrees. */
export function askPlayer({ text, yes, no, seconds }: Question): Promise<boolean> {
  const panel = document.createElement('dialog');
  Object.assign(panel.style, { font: '20px sans-serif', maxWidth: '320px', textAlign: 'center' });
  const words = document.createElement('p');
  words.textContent = text;
  panel.append(words);
  return new Promise<boolean>((resolve) => {
    const answer = (words: string, isYes: boolean) => {
      const button = document.createElement('button');
      Object.assign(button.style, { font: 'inherit', padding: '12px 24px', margin: '8px' });
      button.textContent = words;
      button.onclick = () => resolve(isYes);
      panel.append(button);
    };
    answer(no, false);
    if (yes !== undefined) answer(yes, true);
    if (seconds !== undefined) time.timeout(() => resolve(true), seconds * 1000);
    // The Back key of a phone and Escape cancel the panel.
    panel.oncancel = () => resolve(false);
    document.body.append(panel);
    panel.showModal();
  }).finally(() => panel.remove());
}
