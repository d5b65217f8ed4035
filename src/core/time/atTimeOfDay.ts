/** The same day, at a time such as "06:00:00" where the player lives. Parts that are missing count as 0. */
export function atTimeOfDay(date: Date | number, time: string): Date {
  const [hours = 0, minutes = 0, seconds = 0, ms = 0] = time.split(':').map((part) => Number(part) || 0);
  const moved = new Date(date);
  moved.setHours(hours, minutes, seconds, ms);
  return moved;
}
