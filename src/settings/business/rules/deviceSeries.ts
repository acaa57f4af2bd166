import { DEFAULT_SERIES } from '#/billing/billOptions'

/** The number line of a device that bills without a connection, by its tag: "INVM1". */
export const offlineSeriesName = (offlineTag: string): string => `${DEFAULT_SERIES}${offlineTag}`

/** A device's own line: whoever gave its code to other bills would take the numbers it prints offline. */
export const hiddenSeries = (series: string, prefixes: readonly string[]): boolean =>
  ['MOB', 'DESK', 'POS'].includes(series) ||
  prefixes.some(
    (prefix) => series.startsWith(prefix) && /^[MDP]\d+$/.test(series.slice(prefix.length)),
  )
