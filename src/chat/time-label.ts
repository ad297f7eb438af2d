/** Hours and minutes for today, month and day for any other day. */
export function timeLabel(atSec: number, now = new Date()): string {
  const time = new Date(atSec * 1000);
  if (time.toDateString() !== now.toDateString()) return `${time.getMonth() + 1}/${time.getDate()}`;
  return `${twoDigits(time.getHours())}:${twoDigits(time.getMinutes())}`;
}

const twoDigits = (value: number): string => String(value).padStart(2, '0');
