import { timesOver } from '#/billing/rounding'
import { trk } from '#/i18n/tr'
import type { GstTreatment, RealtyUnitBody } from '../types'

const MOST_AFFORDABLE_PAISE = 45_00_000_00
/** From here on a buyer pays 1 % of the price to the income tax, and not to the seller. */
const TDS_FROM_PAISE = 50_00_000_00
const TDS_BPS = 100

/** A square foot is 0.09290304 square metres. What comes to the limit but for rounding is within it. */
const sqftX100 = (sqm: number): number => Math.ceil((sqm * 10_000_000_000) / 9_290_304)
/** Flats may be larger where land is cheaper. */
const LIMITS = {
  metro: { area: sqftX100(60), problem: 'the carpet area is above 60 sq m' },
  elsewhere: { area: sqftX100(90), problem: 'the carpet area is above 90 sq m' },
}

type Priced = Pick<RealtyUnitBody, 'agreementPaise'>

export const isHome = ({ kind }: Pick<RealtyUnitBody, 'kind'>): boolean =>
  kind === 'FLAT' || kind === 'HOUSE'

/** The limits of affordable housing that a unit breaks. */
export function affordableProblems(
  unit: Pick<RealtyUnitBody, 'kind' | 'carpetSqftX100' | 'agreementPaise' | 'metro'>,
): string[] {
  const { carpetSqftX100: area = null, agreementPaise, metro } = unit
  const limit = metro ? LIMITS.metro : LIMITS.elsewhere
  return [
    !isHome(unit) && 'it is no flat or house',
    area === null && 'the carpet area is not known',
    area !== null && area > limit.area && limit.problem,
    agreementPaise > MOST_AFFORDABLE_PAISE && 'the amount is above Rs 45 lakh',
  ].filter((problem) => problem !== false)
}

export const tdsApplies = ({ agreementPaise }: Priced): boolean => agreementPaise >= TDS_FROM_PAISE

export const tdsOf = (unit: Priced, { amountPaise }: { amountPaise: number }): number =>
  tdsApplies(unit) ? timesOver(amountPaise, TDS_BPS, 10_000) : 0

export const KEEPS_GST = trk(
  'A stage was billed before the completion certificate, so this unit keeps its GST to the last stage.',
)

interface Built extends Pick<RealtyUnitBody, 'kind' | 'affordable' | 'amongHomes'> {
  completionOn?: string | null
}

/**
 * How the next stage is taxed. A complete building is outside GST, but only for whom nothing was billed before: a
 * flat that was sold while it was being built keeps its rate to the last stage.
 */
export function treatmentOf(unit: Built, wasBilledBefore: boolean): GstTreatment {
  if (unit.kind === 'PLOT' || (unit.completionOn && !wasBilledBefore)) return 'OUTSIDE'
  if (!isHome(unit)) return unit.amongHomes ? 'RESIDENTIAL' : 'STANDARD'
  return unit.affordable ? 'AFFORDABLE' : 'RESIDENTIAL'
}
