import { expect, test, vi } from 'vitest';
import { StringFileReader, WebFileUploader } from './WebFileUploader';

test('a tester chooses a file, or none', async () => {
  vi.spyOn(HTMLInputElement.prototype, 'click').mockReturnValue();
  const choosing = new WebFileUploader().uploadFile();
  const input = document.querySelector('input')!;
  const files = new DataTransfer();
  files.items.add(new File(['{"coin": 10} ёж'], 'player.json'));
  input.files = files.files;
  input.dispatchEvent(new Event('change'));
  expect(await new StringFileReader().readFile(await choosing)).toBe('{"coin": 10} ёж');

  const closing = new WebFileUploader().uploadFile();
  document.querySelector('input')!.dispatchEvent(new Event('cancel'));
  await expect(closing).rejects.toThrow('Not uploaded');
  expect(document.querySelector('input')).toBeNull();
});
