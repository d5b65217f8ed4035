import type { ServiceTable } from '#core/di/DI';
import { actionServices } from './actionServices';
import { adServices } from './adServices';
import { analyticsServices } from './analyticsServices';
import { boardServices } from './boardServices';
import { houseServices } from './houseServices';
import { interfaceServices } from './interfaceServices';
import { metaGameServices } from './metaGameServices';
import { rewardServices } from './rewardServices';
import { sceneServices } from './sceneServices';
import { settingServices } from './settingServices';
import { signInServices } from './signInServices';
import { storageServices } from './storageServices';
import { storyServices } from './storyServices';
import { taskServices } from './taskServices';
import { textServices } from './textServices';
import { windowServices } from './windowServices';

/**
 * The descriptors of all services, from one table for each subject. The compiler names a service here that is declared,
 * but missing in all tables.
 */
export const AppConfig: Required<ServiceTable> = {
  ...settingServices,
  ...analyticsServices,
  ...storageServices,
  ...signInServices,
  ...textServices,
  ...actionServices,
  ...sceneServices,
  ...windowServices,
  ...interfaceServices,
  ...metaGameServices,
  ...boardServices,
  ...houseServices,
  ...rewardServices,
  ...adServices,
  ...taskServices,
  ...storyServices,
};
