import { ComponentPrefab } from '#engine/scenes/ComponentPrefab';
import { FooterWindowLayoutComponent } from '#framework/ui/windows/FooterWindowLayoutComponent';
import { row } from '../../kit/layouts';

/** Buttons side by side. Two of the usual size fill the line. */
export const footer = new ComponentPrefab('windows/templates/common/footer', () => {
  const controlHolder = row({ gap: 16 });
  return controlHolder.addComponent(FooterWindowLayoutComponent, { controlHolder });
});
