import { Label } from '#engine/drawing/Label';
import { ComponentPrefab } from '#engine/scenes/ComponentPrefab';
import { picture } from '#engine/scenes/tree';
import { HeaderWindowLayoutComponent } from '#framework/ui/windows/HeaderWindowLayoutComponent';
import { closeButton } from '../pieces/buttons';
import { text } from '../pieces/texts';
import { roof, type RoofOptions } from '../pieces/windowFrame';

type Header = ComponentPrefab<HeaderWindowLayoutComponent>;

/** The position of the close button on the header. */
export const CLOSE = { x: 302, y: 6 };

/** The close button belongs to the header and not to the window, which may have none. */
const define = (name: string, colour: RoofOptions['colour']): Header =>
  new ComponentPrefab(`windows/templates/common/${name}`, () => {
    const click = () => header.emitWindowCloseEvent();
    const buttonClose = closeButton({ ...CLOSE, click, active: false });
    const node = roof({ title: { key: '' }, colour }, buttonClose);
    const header = node.addComponent(HeaderWindowLayoutComponent, { title: node.need(Label), buttonClose });
    return header;
  });

/** The header for messages and questions. */
export const header = define('header', 'blue');
/** The header for events. */
export const purpleHeader = define('header-purple', 'purple');
/** The header for tasks and rewards. */
export const greenHeader = define('header-green', 'green');
/** The header for the board. */
export const redHeader = define('header-red', 'red');

/** The title of a panel. */
export const panelHeader: Header = new ComponentPrefab('resources/windows/header', () => {
  const node = text({ key: '' }, { size: 50, width: 540, height: 66 });
  return node.addComponent(HeaderWindowLayoutComponent, { title: node.need(Label) });
});

const ribbon = (name: string, colour: 'purple' | 'green'): Header =>
  new ComponentPrefab(`windows/templates/fullscreen/${name}`, () => {
    const node = picture(
      `windows/scroll-${colour}`,
      { width: 640 },
      text({ key: '' }, { size: 60, over: colour, y: 12, width: 400, height: 76 }),
    );
    return node.addComponent(HeaderWindowLayoutComponent, { title: node.need(Label) });
  });

/** The header of fullscreen windows. */
export const fullscreenHeader = ribbon('header', 'purple');
/** The header of the window that celebrates a day. It is green like the wreath there. */
export const greenFullscreenHeader = ribbon('header-green', 'green');
