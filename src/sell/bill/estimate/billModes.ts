import { indiaDay, startOfDay } from '#/billing/indiaDay'
import { offlineDocumentKind } from '#/store/numbers/documentKind'
import { moduleOn } from '#/trade/rules/templateFor'
import type { BillDraft } from '../draft/BillDraft'
import type { Bill } from './Bill'
import type { BillShop } from './BillShop'

/** What the shop's trade, settings and rights switch on. */
export interface BillModes {
  /** Batches, refills, substitutes, schedules, the patient and the doctor. */
  readonly pharmacy: boolean
  /** The patient and the doctor outside a pharmacy. */
  readonly patientCard: boolean
  /** Brand schemes, coupons and points. */
  readonly offers: boolean
  /** Ornaments are priced from the rate board. */
  readonly jewellery: boolean
  /** No GST on the bill. */
  readonly billOfSupply: boolean
  readonly costs: boolean
  /** The serial numbers of an item are chassis numbers. */
  readonly vehicles: boolean
}

const HALF_A_DAY_MS = 43_200_000

export const noonOf = (day: string): number => startOfDay(day) + HALF_A_DAY_MS

/** When the bill was made: at noon, where somebody says that it was on an earlier day. */
export function billTimeOf({ bill, billDay }: BillDraft, { now }: Pick<BillShop, 'now'>): number {
  const usual = bill?.invoiceDate ?? now
  if (billDay === '' || billDay === indiaDay(usual)) return usual
  return billDay < indiaDay(now) ? noonOf(billDay) : now
}

/** Whether it stands in the books before today. */
export const isOfEarlierDay = ({ day }: Pick<Bill, 'day'>, { now }: Pick<BillShop, 'now'>) =>
  day < indiaDay(now)

export function billModes(draft: BillDraft, shop: BillShop): BillModes {
  const { trade, template, seller, seesCost } = shop
  const day = indiaDay(billTimeOf(draft, shop))
  return {
    pharmacy: trade.trade === 'pharmacy',
    patientCard: trade.trade === 'clinic',
    offers: moduleOn(template, 'loyalty'),
    jewellery: trade.trade === 'jewellery',
    billOfSupply: offlineDocumentKind(seller, day) === 'BILL_OF_SUPPLY',
    costs: seesCost,
    vehicles: trade.trade === 'automobile' && (trade.sections ?? []).includes('vehicles'),
  }
}
