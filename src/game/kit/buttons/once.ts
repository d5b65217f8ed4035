import type { Button } from '#engine/controls/Button';

/** Runs the work of a click, and disables the button until the work is done. */
export async function once(button: Button, work: () => Promise<unknown>): Promise<void> {
  button.interactable = false;
  try {
    await work();
  } finally {
    if (button.isValid) button.interactable = true;
  }
}
