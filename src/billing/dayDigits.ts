/** "2026-03-05" as people here write it: 05-03-2026. */
export const dayDigits = (day: string): string => day.split('-').reverse().join('-')
