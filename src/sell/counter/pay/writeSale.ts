import type { BillOptions } from '#/billing/billOptions'
import { indiaDay } from '#/billing/indiaDay'
import { cachedSeller } from '#/billing/seller'
import { tr } from '#/i18n/tr'
import { database } from '#/store/database'
import { claimThisDevice } from '#/store/device/claimThisDevice'
import type { Customer } from '#/store/records/Customer'
import type { Invoice } from '#/store/records/Invoice'
import { createLocalInvoice } from '#/store/writes/bills'
import { soldByOf } from '#/store/writes/giveOfflineNumber'
import type { LocalLine } from '#/store/writes/localBill'
import { createPayment } from '#/store/writes/payments'
import { walkInParty } from '#/masters/parties/walkInParty'
import { cachedBatches, keptBatches } from '#/masters/stock/batchCache'
import { chosenGodown } from '#/masters/stock/useGodownChoice'
import { tradeNow } from '#/sell/bill/draft/rowsFromForms'
import { namedBatch, soldFrom } from '#/sell/bill/rules/fefoPick'
import { soldWith } from '#/sell/bill/rules/lineDefaults'
import { isGstInPrice } from '#/trade/rules/jewels/isGstInPrice'
import type { TradeView } from '#/trade/rules/tradeView'
import { batchFaults } from '../rules/batchFaults'
import { stopWords } from '../rules/cartStop'
import { counterBillOptions, type PayPart } from '../rules/payRules'
import { type StandingBill, standingBill } from './standingBill'
import type { PayModalInputs } from './PayModal'

export type SaleToWrite = Pick<
  PayModalInputs,
  'cart' | 'lines' | 'products' | 'inclusiveDefault' | 'storeId' | 'staffId' | 'sessionId' | 'extra'
>

const takePayments = (bill: Invoice, parts: readonly PayPart[], sessionId: string | null) => {
  for (const { mode, paise } of parts) createPayment(bill, paise, mode, sessionId)
}

const linesOf = (
  { cart, lines = cart.lines, products, inclusiveDefault }: SaleToWrite,
  trade: TradeView,
): LocalLine[] =>
  lines.map(({ productId, qty, unitPricePaise, serials, tradeFields: own, ...line }) => {
    const product = products.get(productId) ?? null
    const tradeFields = own ?? soldWith(trade, product, indiaDay())
    const sold = soldFrom(cachedBatches(product?.serverId ?? null) ?? [], line.batchId)
    return {
      product,
      qty: qty.trim(),
      unitPricePaise: unitPricePaise ?? null,
      priceIncludesTax: line.priceIncludesTax ?? isGstInPrice(product, inclusiveDefault),
      ...(serials?.length ? { serials } : {}),
      ...(tradeFields ? { tradeFields } : {}),
      ...(sold ? { batch: namedBatch(sold) } : {}),
    }
  })

/** The last look before a bill is numbered: a cart may have been held since its batches were read. */
async function refuseExpired({ cart: { lines }, products }: SaleToWrite): Promise<void> {
  const tracked = lines.flatMap(({ productId }) => {
    const item = products.get(productId)
    return item?.tracksBatches && item.serverId ? [item.serverId] : []
  })
  await Promise.all(tracked.map(keptBatches))
  const { expired } = batchFaults(lines, products, cachedBatches)
  const line = lines.find(({ key }) => expired.has(key))
  if (!line) return
  const name = products.get(line.productId)?.name ?? ''
  throw new Error(stopWords({ code: 'EXPIRED', key: line.key, name }))
}

const optionsOf = ({ cart, storeId, staffId, extra }: SaleToWrite): BillOptions => ({
  ...extra,
  ...counterBillOptions({
    storeId,
    staffId,
    discountBps: cart.discountBps,
    discountPaise: cart.discountPaise,
  }),
})

/**
 * Writes the bill under an id that the cart keeps already, together with the payments that make up its
 * total. A total that differs from what the customer was told takes none of them: the cashier asks again.
 */
export async function writeBill(
  sale: SaleToWrite,
  customer: Customer | null,
  { id, totalPaise, parts }: { id: string; totalPaise: number; parts: readonly PayPart[] },
): Promise<Invoice> {
  await refuseExpired(sale)
  const godownId = await chosenGodown('till')
  return createLocalInvoice(customer ?? (await walkInParty()), linesOf(sale, await tradeNow()), {
    id,
    // The customer pays this sum, whatever the shop is by the time the books hear of it.
    options: {
      ...optionsOf(sale),
      ...(godownId && { godownId }),
      soldBy: soldByOf(await cachedSeller()),
    },
    alongside: (bill) => {
      if (bill.totalPaise === totalPaise) takePayments(bill, parts, sale.sessionId)
    },
  })
}

/** Takes the money for a bill that stands already: all parts or none, and never more than is owed. */
export async function payBill(
  { bill, owedPaise }: StandingBill,
  parts: readonly PayPart[],
  sessionId: string | null,
): Promise<Invoice> {
  await claimThisDevice()
  return database.write(async () => {
    const now = await standingBill({ invoiceId: bill.id })
    if (now?.owedPaise !== owedPaise) {
      throw new Error(
        tr('What is owed on this bill has changed. Look at the amount and save again.'),
      )
    }
    takePayments(now.bill, parts, sessionId)
    return now.bill
  })
}
