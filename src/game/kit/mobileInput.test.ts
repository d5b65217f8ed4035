import { afterEach, expect, test } from 'vitest';
import { EditBox } from '#engine/controls/EditBox';
import { Label } from '#engine/drawing/Label';
import { platform } from '#engine/platform';
import { screen } from '#engine/screen';
import { child, testRoot } from '#engine/testing/world';
import { MobileInputFixComponent } from './MobileInputFixComponent';

const { native, os } = platform;
afterEach(() => void Object.assign(platform, { native, os }));

test.each([
  ['on a phone', { native: true, os: 'android' }, true],
  ['but not in a browser', { native: false, os: 'android' }, false],
])('only the text field is seen, above the keyboard, while the player writes, %s', (_, device, isLifted) => {
  Object.assign(platform, device);
  const form = child(testRoot(), 'form', { y: -20 });
  const background = child(form, 'background', { y: 290, height: 120 });
  const field = child(form, 'field', { y: 300, height: 100 });
  const placeholderLabel = child(form, 'hint').addComponent(Label, { string: 'Your name' });
  const editBox = field.addComponent(EditBox, { placeholderLabel });
  form.addComponent(MobileInputFixComponent, { editBox, background });
  const seen = () => [form.active, field.toWorld().y, background.toWorld().y, background.height];
  const before = seen();
  for (const listener of editBox.began) listener();
  const top = screen.visible.height;
  expect(seen()).toEqual(isLifted ? [false, top - 50, top - 45, 130] : before);
  expect(placeholderLabel.string).toBe('');
  for (const listener of editBox.ended) listener();
  expect([...seen(), placeholderLabel.string]).toEqual([...before, 'Your name']);
  expect(form.children.map(({ name }) => name)).toEqual(['background', 'field', 'hint']);
});
