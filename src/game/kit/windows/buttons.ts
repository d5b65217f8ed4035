import { Button } from '#engine/controls/Button';
import { Label } from '#engine/drawing/Label';
import { Layout } from '#engine/layout/Layout';
import { ComponentPrefab, type Configured } from '#engine/scenes/ComponentPrefab';
import type { TextKey } from '#framework/i18n/TextKeys';
import { ButtonControlComponent } from '#framework/ui/controls/ButtonControlComponent';
import { bareButton } from '../pieces/buttons';
import { row } from '../pieces/layouts';
import { text } from '../pieces/texts';
import type { WindowButtonEvent } from './WindowButtonEvent';

const define = (name: string, face: 'green' | 'blue' | 'red'): ComponentPrefab<ButtonControlComponent> =>
  new ComponentPrefab(`resources/windows/${name}`, () => {
    const label = text({ key: '' }, { size: 36, over: face, lineHeight: 36 });
    const content = row({ gap: 8, y: 7 }, label);
    content.need(Layout).paddingLeft = content.need(Layout).paddingRight = 18;
    const node = bareButton(face, { width: 280, height: 104 }, content);
    return node.addComponent(ButtonControlComponent, {
      content: content.need(Layout),
      textLabel: label.need(Label),
      button: node.need(Button),
    });
  });

const green = define('button-control', 'green');
const blue = define('blue-button-control', 'blue');
const red = define('red-button-control', 'red');

/** A button of a window, with the event that it emits at a click. */
export type WindowButton<Event extends WindowButtonEvent> = Configured<ButtonControlComponent> & {
  readonly events: { readonly [ButtonControlComponent.EVENT_CLICK]: Event };
};

const button =
  (prefab: ComponentPrefab<ButtonControlComponent>) =>
  <Event extends WindowButtonEvent>(label: TextKey, event: Event): WindowButton<Event> => ({
    ...prefab.with({ label }),
    events: { [ButtonControlComponent.EVENT_CLICK]: event },
  });

/** Defines a button that continues, by the key of its text and its event. */
export const greenButton = button(green);
/** Defines a neutral button. */
export const blueButton = button(blue);
/** Defines a button that cancels or removes something. */
export const redButton = button(red);
