/** "2026-03-05" as people here write it: 05-03-2026, or 05/03/2026. */
export const dayDigits = (day: string, between = '-'): string =>
  day.slice(0, 10).split('-').reverse().join(between)
