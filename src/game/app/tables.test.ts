import { expect, test } from 'vitest';
import { ActionConfig } from './ActionConfig';
import { AppConfig } from './services/AppConfig';
import { WindowConfig } from './WindowConfig';

type Modules = Readonly<Record<string, object>>;

test.each<[kind: string, joined: object, modules: Modules]>([
  ['action', ActionConfig, import.meta.glob('../**/*ActionConfig.ts', { eager: true })],
  ['window', WindowConfig, import.meta.glob('../**/{*Windows,templates}.ts', { eager: true })],
  ['service', AppConfig, import.meta.glob('./services/*Services.ts', { eager: true })],
])('no %s takes the place of another one with the same name', (_, joined, modules) => {
  const tables = Object.values(modules).flatMap((module) => Object.values(module) as object[]);
  const hidden = tables.flatMap((table) =>
    Object.entries(table).filter(([name, entry]) => Reflect.get(joined, name) !== entry),
  );
  expect(hidden.map(([name]) => name)).toEqual([]);
});
