import { timesOver } from '#/billing/rounding'
import { trk } from '#/i18n/tr'
import { milliText, qtyMilli } from './quantities'

/** Grams of one empty bag. */
export const TARE_GM_MAX = 5000

/** The units in which the weight of bags can be taken off, with the grams in one of each. */
export const UNIT_GRAMS: ReadonlyMap<string, number> = new Map([
  ['KGS', 1000],
  ['KG', 1000],
  ['QTL', 100_000],
  ['TON', 1_000_000],
  ['MTS', 1_000_000],
])

export const gramsPerUnit = (unit: string): number | null =>
  UNIT_GRAMS.get(unit.trim().toUpperCase()) ?? null

/** What the empty bags weigh, in thousandths of the unit. */
export function bardanaMilli(bags: number, gramsPerBag: number, unit: string): number | null {
  const grams = gramsPerUnit(unit)
  const counts = [bags, gramsPerBag].every((count) => Number.isInteger(count) && count >= 0)
  if (!grams || !counts) return null
  return timesOver(bags * gramsPerBag, 1000, grams)
}

type Tare = number | string | null | undefined

/** What is wrong with taking the bags off the gross weight. */
export function tareProblem(tare: Tare, bags: number, gross: string, unit: string): string | null {
  const grams = tare ? Number(tare) : 0
  if (grams === 0) return null
  if (!Number.isInteger(grams) || grams < 0 || grams > TARE_GM_MAX) {
    return trk('The tare is whole grams a bag, up to 5000')
  }
  if (gramsPerUnit(unit) === null) return trk('A tare works for produce weighed in kg or quintals')
  if (!Number.isInteger(bags) || bags < 1) {
    return trk('Type the number of bags: the tare is taken per bag')
  }
  const grossMilli = qtyMilli(gross.trim())
  if (grossMilli === null) return trk('Type the gross weight: the net is the gross less the bags')
  return bardanaMilli(bags, grams, unit)! >= grossMilli
    ? trk('The bags weigh as much as the gross weight or more: check the tare')
    : null
}

/** Nothing while no tare is taken, or none can be. */
export function netAfterTare(
  gross: string,
  bags: number,
  tare: Tare,
  unit: string,
): { netText: string; bardanaText: string } | null {
  const grossMilli = qtyMilli(gross.trim())
  if (!Number(tare) || grossMilli === null || tareProblem(tare, bags, gross, unit)) return null
  const bardana = bardanaMilli(bags, Number(tare), unit)!
  return { netText: milliText(grossMilli - bardana), bardanaText: milliText(bardana) }
}
