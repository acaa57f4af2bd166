import { formatPaise } from '#/billing/units'

/** What may be less than nothing: "−₹4,350.00". What nobody knows is a dash. */
export const signedAmount = (paise: number | null | undefined): string =>
  paise === null || paise === undefined
    ? '—'
    : `${paise < 0 ? '\u2212' : ''}${formatPaise(Math.abs(paise))}`
