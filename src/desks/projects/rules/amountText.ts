import { formatPaise } from '#/billing/units'

/** What is not told, because nobody knows it or this person may not, is a dash and no zero. */
export const amountText = (paise: number | null | undefined): string =>
  paise === null || paise === undefined ? '—' : formatPaise(paise)
