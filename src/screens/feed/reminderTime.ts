/** A day "YYYY-MM-DD" and a time "HH:MM" of the phone's own calendar and clock. */
export interface Chosen {
  day: string;
  time: string;
}

const two = (number: number) => String(number).padStart(2, '0');

export const chosenOf = (moment: Date): Chosen => ({
  day: [moment.getFullYear(), two(moment.getMonth() + 1), two(moment.getDate())].join('-'),
  time: `${two(moment.getHours())}:${two(moment.getMinutes())}`,
});

export function momentOf({ day, time }: Chosen): Date {
  const [year = 0, month = 1, date = 1] = day.split('-').map(Number);
  const [hour = 0, minute = 0] = time.split(':').map(Number);
  return new Date(year, month - 1, date, hour, minute);
}

/** As the backend takes it: "2024-05-01T14:30:00Z". */
export const inUtc = (moment: Date): string => `${moment.toISOString().slice(0, 19)}Z`;
