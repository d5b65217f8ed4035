import { DI } from '#core/di/DI';
import { DIInjectRegistry, Inject } from '#core/di/Inject';
import { one } from '#core/di/plain';
import { Random } from '#core/random/Random';
import { I18N } from '#framework/i18n/I18N';
import { windowServices } from '#game/services/windowServices';

/** What the exhibits need of the program around them. Texts are shown as they stand, since none are translated. */
export function openServices(): void {
  const table = {
    I18N: one(() => new I18N({ random: new Random(), fallbackLanguage: 'en' })),
    ...windowServices,
  };
  Inject.setRegistry(new DIInjectRegistry(new DI(table)));
}
