import { indiaDay } from '#/billing/indiaDay'
import { isHome, KEEPS_GST, treatmentOf } from '#/desks/realty/rules/unitTax'
import type { GstTreatment, RealtyStage } from '#/desks/realty/types'
import type { Shop } from '../../frame/shop'
import { type Bill, bills } from '../bills/bills'
import { TAXED_REGISTRATIONS } from '../bills/price'
import { rateOf } from '../rates/rateBook'
import type { SavedStage, SavedUnit, Unit } from './units'

/** Single houses and flats, or what people work in. */
export const sacOf = (unit: Unit): string => (isHome(unit) ? '995411' : '995412')

const RATES = { OUTSIDE: 0, AFFORDABLE: 100, RESIDENTIAL: 500 } as const

/** On the whole price of a stage, with the land in it: by the code alone, flats have 1.5 and 7.5 % on two thirds. */
export const STAGE_RATES: readonly number[] = [1800, RATES.AFFORDABLE, RATES.RESIDENTIAL]

export const rateBpsOf = (unit: Unit, treatment: GstTreatment): number =>
  treatment === 'STANDARD' ? (rateOf(sacOf(unit), 'SAC')?.rateBps ?? 1800) : RATES[treatment]

export const issuedBillOf = ({ whole }: Shop, { invoiceId }: { invoiceId: string | null }) => {
  const bill = invoiceId === null ? null : bills(whole).find(invoiceId)
  return bill?.status === 'ISSUED' ? bill : null
}

export function gstToBill(shop: Shop, unit: SavedUnit, all: readonly SavedStage[]) {
  const { completionOn } = unit
  const wasBilledBefore =
    completionOn !== null &&
    all.some((stage) => {
      if (stage.billedBefore) return true
      const bill = issuedBillOf(shop, stage)
      return bill !== null && indiaDay(bill.invoiceDate) < completionOn
    })
  const treatment = treatmentOf(unit, wasBilledBefore)
  if (treatment === 'OUTSIDE') return { treatment, review: null }
  return { treatment, review: wasBilledBefore ? KEEPS_GST : null }
}

/** Whether the shop was registered when it wrote a bill. */
export const bearsGst = ({ sellerSnapshot }: Pick<Bill, 'sellerSnapshot'>): boolean =>
  TAXED_REGISTRATIONS.includes(String(sellerSnapshot['registrationType']))

/** How a stage was taxed on its bill, whatever has changed since. */
export function gstOnBill({ lines }: Pick<Bill, 'lines'>): RealtyStage['gst'] {
  const rate = lines[0]?.gstRateBps ?? 0
  const known = (['OUTSIDE', 'AFFORDABLE', 'RESIDENTIAL'] as const).find((it) => RATES[it] === rate)
  return { treatment: known ?? 'STANDARD' }
}
