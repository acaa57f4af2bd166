import { rupeesToPaise } from '#/billing/units'

const MOST_PAISE = 100_000_000_000_000
const MOST_SQFT_X100 = 100_000_000

const within = (value: number | null, most: number): number | null =>
  value !== null && value >= 1 && value <= most ? value : null

/** The price of a flat is typed with its commas: "45,00,000". */
export const bigPaiseOfText = (text: string): number | null =>
  within(rupeesToPaise(text), MOST_PAISE)

/** An area in square feet, in hundredths. */
export const sqftX100OfText = (text: string): number | null =>
  /^\d{1,7}(\.\d{1,2})?$/.test(text.trim()) ? within(rupeesToPaise(text), MOST_SQFT_X100) : null

const hundredthsText = (value: number): string => String(value / 100)

export const textOfBigPaise = hundredthsText
export const textOfSqftX100 = hundredthsText
