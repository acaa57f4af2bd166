/*
 * Turns the rate card form into what is stored, and a stored card back into form text. Text goes
 * through `percentToBps` into whole hundredths of a percent, and `rateCardPayload` gathers these
 * into one result or names the field that stopped it. `rateCardText` goes the other way through
 * `bpsToPercent`, so a percent that was accepted comes back in its shortest form: "12,50" is
 * stored as 1250 and shown as "12.5". Nothing is kept between calls.
 */
import type { PriceListRecord } from '../client'

/** Percents off as they are typed. */
export interface BrandText {
  readonly brand: string
  readonly percent: string
}

interface RateCard {
  /**
   * Null means that no percent was typed for all items; 0 is a typed percent and stays apart from
   * it.
   */
  defaultOffBps: number | null
  /**
   * The brand keeps its letters' case as typed, but with its spaces tidied; `brandKey` is used
   * only to compare.
   */
  brandOffs: { brand: string; offBps: number }[]
}

/**
 * The problem tells which part of the form to point at: the percent for all items, or the brand
 * rows as a whole, without saying which row.
 */
export type RateCardCheck = ({ ok: true } & RateCard) | { ok: false; problem: 'all' | 'brand' }

/**
 * Counted after the spaces are tidied, so extra blanks do not use up the length; a name of exactly
 * 60 still passes.
 */
const LONGEST_BRAND = 60

/**
 * Reads a percent from 0 to 100 with at most two decimals, after a dot or a comma, and gives null
 * for anything else, the empty text included. The sum is done on the two halves as whole numbers,
 * so no binary fraction such as 0.07 has to be rounded.
 */
export function percentToBps(text: string): number | null {
  // Where the pattern does not match, the empty array leaves `whole` undefined, which the next
  // line turns into null.
  const [, whole, part = ''] = /^(\d{1,3})(?:[.,](\d{1,2}))?$/.exec(text.trim()) ?? []
  if (whole === undefined) return null
  // The decimals are filled up on the right, since "5" after the dot means 50 hundredths: "12.5"
  // gives 1200 + 50 = 1250, while "12.05" gives 1205.
  const bps = Number(whole) * 100 + Number(part.padEnd(2, '0'))
  // Three digits let "999" through the pattern, so the upper end is checked here: "100" gives
  // 10000 and passes, "100.01" gives 10001 and is null.
  return bps > 10_000 ? null : bps
}

/**
 * Expects a whole number from 0 up, as `percentToBps` gives it.
 */
export function bpsToPercent(bps: number): string {
  // Two digits first, then one closing zero is dropped: 1250 leaves "5", 1205 leaves "05" and 1200
  // leaves "0". Without the filling, 1205 would read as 12.5.
  const part = String(bps % 100)
    .padStart(2, '0')
    .replace(/0$/, '')
  const whole = String(Math.floor(bps / 100))
  // A lone "0" is left only when there are no hundredths, so 1200 becomes "12" and not "12.0".
  return part === '0' ? whole : `${whole}.${part}`
}

const tidy = (brand: string): string => brand.trim().replace(/\s+/g, ' ')

/** Brands are one when only their letters' case and their spaces differ. */
export const brandKey = (brand: string): string => tidy(brand).toLowerCase()

/**
 * Checks the percent for all items first, so when both parts are wrong only 'all' is reported. An
 * empty form is valid and gives null with no brands.
 */
export function rateCardPayload(all: string, rows: readonly BrandText[]): RateCardCheck {
  const defaultOffBps = all.trim() === '' ? null : percentToBps(all)
  // Null from the line above can mean an empty box or an unreadable text; asking for the text
  // again keeps the empty box from being refused.
  if (all.trim() !== '' && defaultOffBps === null) return { ok: false, problem: 'all' }
  // Rows with both boxes blank are passed over; a row with only one of them filled stays in and
  // fails below.
  const typed = rows.filter(({ brand, percent }) => brand.trim() !== '' || percent.trim() !== '')
  // A row that cannot be used is left out here without a word; the count further down notices that
  // it is gone.
  const brandOffs = typed.flatMap(({ brand, percent }) => {
    const offBps = percentToBps(percent)
    const name = tidy(brand)
    return name === '' || name.length > LONGEST_BRAND || offBps === null
      ? []
      : [{ brand: name, offBps }]
  })
  // One comparison finds both faults, because a dropped row and a repeated brand each make the set
  // smaller than the typed rows. "Asian  Paints" and "asian paints" share a key, so two typed rows
  // give a size of 1 and the card is refused.
  const isEachOnce = new Set(brandOffs.map(({ brand }) => brandKey(brand))).size === typed.length
  return isEachOnce ? { ok: true, defaultOffBps, brandOffs } : { ok: false, problem: 'brand' }
}

/**
 * Fills the form from a stored list; with no list, or one without a card, it gives an empty box
 * and no rows.
 */
export function rateCardText(
  list: Pick<PriceListRecord, 'defaultOffBps' | 'brandOffs'> | null | undefined,
): { all: string; rows: BrandText[] } {
  // The default stands in for undefined only; a stored null passes through and is shown as an
  // empty box as well.
  const { defaultOffBps = null, brandOffs } = list ?? {}
  return {
    all: defaultOffBps === null ? '' : bpsToPercent(defaultOffBps),
    rows: (brandOffs ?? []).map(({ brand, offBps }) => ({ brand, percent: bpsToPercent(offBps) })),
  }
}
