import { indiaDay } from '#/billing/indiaDay'
import { timesOver } from '#/billing/rounding'
import type { GstTreatment, RealtyStage } from '#/desks/realty/types'
import type { Shop } from '../../frame/shop'
import { type Bill, bills } from '../bills/bills'
import { rateOf } from '../rateBook'
import type { SavedStage, SavedUnit, Unit } from './units'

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

export const isHome = ({ kind }: Pick<Unit, 'kind'>): boolean => kind === 'FLAT' || kind === 'HOUSE'

/** The limits of affordable housing that a unit breaks. */
export function affordableProblems(unit: Unit): string[] {
  const { carpetSqftX100: area, agreementPaise, metro } = unit
  const limit = metro ? LIMITS.metro : LIMITS.elsewhere
  return [
    !isHome(unit) && 'it is no flat or house',
    area === null && 'the carpet area is not known',
    area !== null && area > limit.area && limit.problem,
    agreementPaise > MOST_AFFORDABLE_PAISE && 'the amount is above Rs 45 lakh',
  ].filter((problem) => problem !== false)
}

export const tdsApplies = ({ agreementPaise }: Pick<Unit, 'agreementPaise'>): boolean =>
  agreementPaise >= TDS_FROM_PAISE

export const tdsOf = (unit: Unit, { amountPaise }: { amountPaise: number }): number =>
  tdsApplies(unit) ? timesOver(amountPaise, TDS_BPS, 10_000) : 0

/** Single houses and flats, or what people work in. */
export const sacOf = (unit: Unit): string => (isHome(unit) ? '995411' : '995412')

const RATES = { OUTSIDE: 0, AFFORDABLE: 100, RESIDENTIAL: 500 } as const

export const rateBpsOf = (unit: Unit, treatment: GstTreatment): number =>
  treatment === 'STANDARD' ? (rateOf(sacOf(unit), 'SAC')?.rateBps ?? 1800) : RATES[treatment]

export const issuedBillOf = ({ whole }: Shop, { invoiceId }: { invoiceId: string | null }) => {
  const bill = invoiceId === null ? null : bills(whole).find(invoiceId)
  return bill?.status === 'ISSUED' ? bill : null
}

/**
 * A complete building is outside GST, but only for whom nothing was billed before: a flat that was sold while it
 * was being built keeps its rate to the last stage.
 */
export function gstToBill(shop: Shop, unit: SavedUnit, all: readonly SavedStage[]) {
  const { kind, completionOn, affordable } = unit
  if (kind === 'PLOT') return { treatment: 'OUTSIDE', review: null } as const
  const wasBilledBefore =
    completionOn !== null &&
    all.some((stage) => {
      const bill = issuedBillOf(shop, stage)
      return bill !== null && indiaDay(bill.invoiceDate) < completionOn
    })
  if (completionOn !== null && !wasBilledBefore) {
    return { treatment: 'OUTSIDE', review: null } as const
  }
  const treatment = !isHome(unit) ? 'STANDARD' : affordable ? 'AFFORDABLE' : 'RESIDENTIAL'
  const review = wasBilledBefore
    ? 'A stage was billed before the completion certificate, so this unit keeps its GST to the last stage.'
    : treatment === 'STANDARD'
      ? 'Part of the price may be for the land, which bears no GST. Ask your CA.'
      : null
  return { treatment, review } as const
}

/** How a stage was taxed on its bill, whatever has changed since. */
export function gstOnBill({ lines }: Pick<Bill, 'lines'>): RealtyStage['gst'] {
  const rate = lines[0]?.gstRateBps ?? 0
  const known = (['OUTSIDE', 'AFFORDABLE', 'RESIDENTIAL'] as const).find((it) => RATES[it] === rate)
  return { treatment: known ?? 'STANDARD' }
}
