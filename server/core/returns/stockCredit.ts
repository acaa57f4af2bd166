import { dayPlus, daysApart } from '#/billing/lawDays'
import type { ItcStock } from '#/tax/compliance/client'
import { STOCK_CREDIT_NOTES } from '#/tax/compliance/rules/stockCreditNotes'
import { purchaseStockQty } from '#/billing/purchaseLine'
import { indiaDay } from '#/billing/indiaDay'
import { sumOf } from '#/billing/sumOf'
import { goodsMillis } from '#/documents/sales/notes/rules/supplierReturn'
import { timesOver } from '#/billing/rounding'
import { qtyToMillis } from '#/billing/units'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { products } from '../items/items'
import { openPurchases, type PurchaseBill, type PurchaseLine } from '../purchases/bills'
import { claimsOf } from '../purchases/credit'
import { supplierReturns } from '../purchases/returns'
import { signedQuantity } from '../stock/stock'

type Form = 'ITC-01' | 'ITC-03'

/** From the day on which the new status begins. */
const DAYS_TO_FILE: Readonly<Record<Form, number>> = { 'ITC-01': 30, 'ITC-03': 60 }
const CERTIFIED_ABOVE_PAISE = 2_00_000_00

const millisOf = ({ quantity, freeQuantity, unitFactor }: PurchaseLine): number =>
  qtyToMillis(purchaseStockQty(quantity, freeQuantity ?? '', unitFactor ?? '1') ?? '') ?? 0

/** On joining, credit comes with a registered supplier's own tax, and for a year. */
function bringsCredit(bill: PurchaseBill, startsOn: string): boolean {
  if (!bill.vendorGstin || bill.reverseCharge || bill.itcDecision === 'BLOCK') return false
  const yearBefore = `${Number(startsOn.slice(0, 4)) - 1}${startsOn.slice(4)}`
  return bill.billDate >= yearBefore
}

/** What lay in stock at the end of a day, by the last supplier bills that can have brought it. */
export function stockCredit(shop: Shop, kind: Form, asOn: string): ItcStock {
  const startsOn = dayPlus(asOn, 1)
  const left = new Map(
    shop
      .rows<{ productId: string; millis: number }>(
        `SELECT product_id AS productId, sum(millis) AS millis FROM stock_moves
         WHERE business_id = :business AND moved_on <= :asOn
         GROUP BY product_id HAVING sum(millis) > 0`,
        { asOn },
      )
      .map(({ productId, millis }) => [productId, millis]),
  )
  const held = new Set(left.keys())
  const claimOf = claimsOf(shop)
  const sentBack = Map.groupBy(
    supplierReturns(shop)
      .list({ where: { status: 'ISSUED' } })
      .filter(({ debitNoteDate }) => indiaDay(debitNoteDate) <= asOn),
    ({ purchaseBillLineId }) => purchaseBillLineId,
  )
  const invoices: ItcStock['invoices'][number][] = []
  const supported = new Set<string>()
  // What was bought last is there still.
  for (const bill of openPurchases(shop)) {
    if (bill.billDate > asOn || !bill.receivedAt) continue
    const credit = kind === 'ITC-03' ? claimOf(bill) === null : bringsCredit(bill, startsOn)
    const taken = bill.lines.flatMap((line) => {
      const { productId } = line
      const still = productId ? (left.get(productId) ?? 0) : 0
      const bought = millisOf(line)
      const gone = sumOf(sentBack.get(line.id) ?? [], ({ quantity }) =>
        goodsMillis(quantity, line.unitFactor),
      )
      const millis = Math.min(still, bought - gone)
      if (!productId || millis <= 0) return []
      left.set(productId, still - millis)
      if (!credit || line.taxPaise === 0) return []
      supported.add(productId)
      const name = products(shop).find(productId)?.name ?? line.description
      return {
        name,
        quantity: signedQuantity(millis),
        creditPaise: timesOver(line.taxPaise, millis, bought),
      }
    })
    if (taken.length > 0) invoices.push(invoiceOf(bill, taken))
  }
  const creditPaise = invoices.reduce((sum, invoice) => sum + invoice.creditPaise, 0)
  const deadline = dayPlus(startsOn, DAYS_TO_FILE[kind])
  return {
    kind,
    asOn,
    deadline,
    invoices,
    totals: { creditPaise },
    daysLeft: daysApart(indiaDay(shop.db.now()), deadline),
    needsCaCertificate: kind === 'ITC-01' && creditPaise > CERTIFIED_ABOVE_PAISE,
    itemsWithoutInvoice: [...held].filter((id) => !supported.has(id)).length,
    notes: [STOCK_CREDIT_NOTES.lastBought],
  }
}

function invoiceOf(
  { id, vendorName, vendorGstin, billNumber, billDate }: Saved<PurchaseBill>,
  taken: readonly { name: string; quantity: string; creditPaise: number }[],
): ItcStock['invoices'][number] {
  return {
    billId: id,
    vendorName,
    vendorGstin,
    billNumber,
    billDate,
    creditPaise: taken.reduce((sum, item) => sum + item.creditPaise, 0),
    items: taken.map(({ name, quantity }) => ({ name, quantity })),
  }
}
