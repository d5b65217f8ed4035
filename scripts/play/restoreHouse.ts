import type { MemoryPlayer } from '#game/testing/MemoryPlayer';

/** Completes all tasks that the player can pay for. Returns whether there was one. */
export async function restoreHouse({ modules: { tasks } }: MemoryPlayer): Promise<boolean> {
  const next = () => tasks.getFilteredTasks().find((task) => tasks.canExecuteTask(task));
  let task = next();
  if (!task) return false;
  for (; task; task = next()) await tasks.completeTask(task);
  return true;
}
