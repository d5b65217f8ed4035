import type { ConfigService } from '../config/ConfigService';
import type { MenuGenerator, MenuItems } from './MenuItem';

declare module '#core/di/Services' {
  interface Services {
    DevConsole: DevConsole;
  }
}

/** The menu for testers, available if the configuration has `debug`. */
export class DevConsole {
  constructor(
    private readonly configService: Pick<ConfigService, 'getValue'>,
    readonly items: MenuItems | MenuGenerator = {},
  ) {}

  get isAvailable(): boolean {
    return Boolean(this.configService.getValue('debug'));
  }
}
