import { timesOver } from '#/billing/rounding'
import { millisToQtyString, qtyToMillis } from '#/billing/units'
import { CHARGE_WORDS } from '#/desks/mandi/rules/chargeWords'
import type { CreditLine } from '#/desks/mandi/types/bills'
import type { Shop } from '../../frame/shop'
import { bills } from '../bills/bills'
import type { BillLine } from '../bills/price'
import { products } from '../items/items'
import { sharedBy } from '../books/sharedBy'
import { commissionOn } from './commission'
import { buyerBills } from './makeBill'
import { type KeptMandiSettings, mandiSettingsOf } from './settings'

/** These follow the produce. What was carried and weighed stays done. */
const FOLLOWS = ['commission', 'marketFee'] as const
type Follows = (typeof FOLLOWS)[number]

interface Produce {
  line: BillLine
  /** Of the produce itself, also where a farmer has sold it, who charges none. */
  gstRateBps: number
}

const sumOf = (some: readonly number[]): number => some.reduce((sum, one) => sum + one, 0)

function produceOf(shop: Shop, lines: readonly BillLine[]): Produce[] {
  const produce = lines.filter(({ isCharge }) => !isCharge)
  const isFarmers = produce.every(({ gstRateBps }) => gstRateBps === 0)
  return produce.map((line) => {
    const item = isFarmers && line.productId ? products(shop).find(line.productId) : null
    return { line, gstRateBps: item?.defaultGstRateBps ?? line.gstRateBps }
  })
}

/** A bill has a charge once for each way in which it is taxed, by the produce that it was taken on. */
function isTakenOn(
  head: Follows,
  { gstRateBps }: BillLine,
  produce: Produce,
  others: readonly BillLine[],
): boolean {
  if (others.length === 1) return true
  return head === 'commission'
    ? gstRateBps > 0 === produce.gstRateBps > 0
    : gstRateBps === produce.gstRateBps
}

/** What each line of produce bears of a charge: a produce may have a commission of its own. */
function sharesOf(
  head: Follows,
  produce: readonly Produce[],
  { buyerCommissionBps, commissionRules }: KeptMandiSettings,
): number[] {
  const values = produce.map(({ line }) => line.taxableAmountPaise)
  if (head === 'marketFee') return values
  const ids = [...new Set(produce.map(({ line }) => line.productId ?? ''))]
  const ofProduct = (id: string): number[] =>
    produce.map(({ line }, at) => ((line.productId ?? '') === id ? (values[at] ?? 0) : 0))
  const sold = ids.map((productId) => ({
    productId,
    produce: '',
    valuePaise: sumOf(ofProduct(productId)),
  }))
  const { byProduce } = commissionOn(sold, 'BUYER', buyerCommissionBps, commissionRules)
  const shares = ids.map((id, at) => sharedBy(ofProduct(id), byProduce[at] ?? 0))
  const all = produce.map((_, at) => sumOf(shares.map((share) => share[at] ?? 0)))
  return sumOf(all) > 0 ? all : values
}

/** How much of commission and fee goes back with some produce: what was taken on that, and nothing else. */
export function suggestCredit(
  shop: Shop,
  invoiceId: string,
  returned: readonly CreditLine[],
): CreditLine[] {
  const bill = bills(shop).get(invoiceId)
  const { lines } = bill
  const produce = produceOf(shop, lines)
  // The charges may have changed since.
  const settings = buyerBills.askedFor(shop, bill)?.settings ?? mandiSettingsOf(shop)
  const backOf = ({ id, quantity }: BillLine, paise: number): number => {
    const back = returned.find((line) => line.originalInvoiceLineId === id)
    const [soldMillis, backMillis] = [quantity, back?.quantity ?? ''].map(qtyToMillis)
    return soldMillis && backMillis
      ? timesOver(paise, Math.min(backMillis, soldMillis), soldMillis)
      : 0
  }
  return FOLLOWS.flatMap((head) => {
    const charges = lines.filter(
      ({ isCharge, sourceName }) => isCharge && sourceName === CHARGE_WORDS[head],
    )
    const shares = sharesOf(head, produce, settings)
    return charges.flatMap((charge) => {
      const borne = produce.flatMap((one, at) =>
        isTakenOn(head, charge, one, charges) ? { line: one.line, paise: shares[at] ?? 0 } : [],
      )
      const allPaise = sumOf(borne.map(({ paise }) => paise))
      const backPaise = sumOf(borne.map(({ line, paise }) => backOf(line, paise)))
      if (allPaise === 0) return []
      const millis = timesOver(qtyToMillis(charge.quantity) ?? 0, backPaise, allPaise)
      return millis > 0
        ? [{ originalInvoiceLineId: charge.id, quantity: millisToQtyString(millis) }]
        : []
    })
  })
}
