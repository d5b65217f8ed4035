import { afterEach, expect, test, vi } from 'vitest';

afterEach(() => vi.unstubAllGlobals());

test('a browser that forbids storage is told of once, and the game plays on in memory', async () => {
  const warn = vi.spyOn(console, 'warn').mockReturnValue();
  vi.stubGlobal('window', {
    get localStorage() {
      throw new DOMException('Access is denied', 'SecurityError');
    },
  });
  const { deviceStore } = await import('./storage');
  deviceStore.set('coins', '5');
  expect(deviceStore.get('coins')).toBe('5');
  expect(deviceStore.keys()).toEqual(['coins']);
  expect(warn).toHaveBeenCalledOnce();
});
