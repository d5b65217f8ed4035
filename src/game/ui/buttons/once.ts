import type { Button } from '#engine/controls/Button';

/** Does what a click asks for. Until that has ended, or failed, the button takes no other click. */
export async function once(button: Button, work: () => Promise<unknown>): Promise<void> {
  button.interactable = false;
  try {
    await work();
  } finally {
    if (button.isValid) button.interactable = true;
  }
}
