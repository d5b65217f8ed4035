import { afterEach, expect, test } from 'vitest';
import { EditBox } from '#engine/controls/EditBox';
import { platform } from '#engine/platform';
import { child, testRoot } from '#engine/testing/world';
import { MobileInputFixComponent } from './MobileInputFixComponent';

const { native, os } = platform;
afterEach(() => void Object.assign(platform, { native, os }));

test.each([
  ['on a phone', { native: true, os: 'android' }, [1250, 1240]],
  ['but not in a browser', { native: false, os: 'android' }, [300, 290]],
])('a text field is above the keyboard while the player writes, %s', (_, device, places) => {
  Object.assign(platform, device);
  const form = child(testRoot(), 'form', { y: -20 });
  const background = child(form, 'background', { y: 290 });
  const editBox = child(form, 'field', { y: 300, height: 100 }).addComponent(EditBox);
  form.addComponent(MobileInputFixComponent, { editBox, background });
  const seen = () => [editBox.node.y, background.y];
  for (const listener of [...editBox.began, ...editBox.began]) listener();
  expect(seen()).toEqual(places);
  for (const listener of editBox.ended) listener();
  expect(seen()).toEqual([300, 290]);
});
