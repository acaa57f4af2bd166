import { formatPaise } from '#/billing/units'

/** A dash for what is not known, or not for everybody. */
export const costWords = (paise: number | null): string =>
  paise === null ? '—' : formatPaise(paise)
