import { ComponentPrefab } from '#engine/scenes/ComponentPrefab';
import { FooterWindowLayoutComponent } from '#framework/ui/windows/FooterWindowLayoutComponent';
import { row } from '../pieces/layouts';

/** A row of buttons, with room for two of the usual size. */
export const footer = new ComponentPrefab('windows/templates/common/footer', () => {
  const controlHolder = row({ gap: 16 });
  return controlHolder.addComponent(FooterWindowLayoutComponent, { controlHolder });
});
