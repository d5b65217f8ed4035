import { cdp } from 'vitest/browser';

/** The bytes of memory that a call allocates on average, including those that are garbage afterwards. */
export async function allocatedBy(work: () => void, calls: number): Promise<number> {
  const session = cdp();
  await session.send('HeapProfiler.startSampling', {
    samplingInterval: 64,
    includeObjectsCollectedByMajorGC: true,
    includeObjectsCollectedByMinorGC: true,
  });
  for (let call = 0; call < calls; call++) work();
  const { profile } = await session.send('HeapProfiler.stopSampling');
  return profile.samples.reduce((sum, { size }) => sum + size, 0) / calls;
}
