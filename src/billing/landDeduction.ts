/*
 * Decides what a sale line leaves out of its taxable value. A bill of supply gets nothing, a
 * product with a margin calculation gets that, and only then do code and variant decide on the
 * land deduction. The answer is a fragment to spread over a line, and its land flag carries no
 * amount: the third is worked out separately.
 */
import { trk } from '../i18n/tr'
import { indiaDay } from './indiaDay'
import { marginCalcOf, marginRateOn } from './marginScheme'
import { nearestOver } from './rounding'

/** Flats, shops and offices sold by a promoter: the price holds the land, which bears no GST. */
export const PROMOTER_AFFORDABLE = 'promoter_affordable'
export const PROMOTER_OTHER = 'promoter_other'
export const PROMOTER_COMMERCIAL = 'promoter_commercial'
export const LAND_DEDUCTION_VARIANTS: readonly string[] = [
  PROMOTER_AFFORDABLE,
  PROMOTER_OTHER,
  PROMOTER_COMMERCIAL,
]

export const LAND_DEDUCTION_NOTE = trk(
  'Value of land (one-third of the amount charged) is left out of the taxable value - Notification 11/2017-CT(Rate) para 2, as amended by 03/2019.',
)

const CONSTRUCTION_SAC = '9954'

/**
 * Only the digits of the code count, so "99.54.11" passes as "995411". The variant must fit as
 * well.
 */
export const landDeductionApplies = (
  code: string | null | undefined,
  gstVariant: string | null | undefined,
): boolean =>
  (code ?? '').replace(/\D/g, '').startsWith(CONSTRUCTION_SAC) &&
  LAND_DEDUCTION_VARIANTS.includes(gstVariant ?? '')

export const landOf = (amountPaise: number): number => nearestOver(Math.max(0, amountPaise), 3)

interface SoldLine {
  product?: { hsnCode: string | null; gstVariant: string | null } | null | undefined
  service?: { sacCode: string | null; gstVariant?: string | undefined } | null | undefined
  tradeFields?: unknown
}

export interface LandPart {
  landDeduction?: true
  landFixedPaise?: number
  gstRateBps?: number
}

/** What a line leaves out of its taxable value. Spread it after the item's rate: a margin rate replaces that. */
export function landPart(line: SoldLine, billOfSupply: boolean, day = indiaDay()): LandPart {
  if (billOfSupply) return {}
  const margin = line.product ? marginCalcOf(line.tradeFields) : null
  // The rate stands after the spread, so that the one for this day replaces the one in the margin.
  if (margin) return { ...margin, gstRateBps: marginRateOn(margin.gstRateBps, day) }
  const applies = line.service
    ? landDeductionApplies(line.service.sacCode, line.service.gstVariant)
    : landDeductionApplies(line.product?.hsnCode, line.product?.gstVariant)
  // Without a margin no rate is returned, so the item's own rate survives the spread.
  return applies ? { landDeduction: true } : {}
}
