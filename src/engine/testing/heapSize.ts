import { cdp } from 'vitest/browser';

/** The bytes of memory that the page's objects take, without garbage. */
export async function heapSize(): Promise<number> {
  const session = cdp();
  await session.send('HeapProfiler.collectGarbage');
  const { usedSize } = await session.send('Runtime.getHeapUsage');
  return usedSize;
}
