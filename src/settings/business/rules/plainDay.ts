/** A day as it stands on a certificate: 2026-11-01 is 01-11-2026. */
export const plainDay = (day: string): string => day.split('-').toReversed().join('-')
