import type { MemoryPlayer } from '#game/testing/MemoryPlayer';

/** Does all that the player can pay for; true when there was something. */
export async function restoreHouse({ modules: { tasks } }: MemoryPlayer): Promise<boolean> {
  const next = () => tasks.getFilteredTasks().find((task) => tasks.canExecuteTask(task));
  let task = next();
  if (!task) return false;
  for (; task; task = next()) await tasks.completeTask(task);
  return true;
}
