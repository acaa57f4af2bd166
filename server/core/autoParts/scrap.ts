import type { ScrapBook, ScrapEntry as SentEntry } from '#/desks/vehicles/client'
import { SCRAP_KINDS, SCRAP_WORDS } from '#/desks/vehicles/rules/scrap'
import { EXCHANGE } from '#/sell/issued/detail/rules/oldItem'
import type { Records, Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { bills } from '../bills/bills'
import { textOf } from '../books/bills'
import { bookedDay } from '../books/closedYears'
import { asAsked, type Source } from '../books/voucher'
import { allocate } from '../payments/apply'
import { payments } from '../payments/payments'
import { takePayment } from '../payments/take'
import { oldItems } from '../registers/oldItems'

export interface ScrapEntry extends Omit<
  SentEntry,
  'id' | 'customerName' | 'invoiceNumber' | 'billBalancePaise' | 'appliedAt' | 'appliedPaise'
> {
  /** What put its value against the bill. */
  paymentId: string | null
}

export const scrap = (shop: Shop): Records<ScrapEntry> =>
  shop.records<ScrapEntry>('scrapEntry', 'Entry')

/** A payment that was cancelled has paid nothing. */
function paymentOf(shop: Shop, { paymentId }: ScrapEntry) {
  const payment = paymentId ? payments(shop).find(paymentId) : null
  return payment && payment.status !== 'CANCELLED' ? payment : null
}

function sentEntry(shop: Shop, { paymentId, ...entry }: Saved<ScrapEntry>): SentEntry {
  const bill = entry.invoiceId ? bills(shop).find(entry.invoiceId) : null
  const payment = paymentOf(shop, { paymentId, ...entry })
  return {
    ...entry,
    customerName: bill && textOf(bill.buyerSnapshot['displayName']),
    invoiceNumber: bill?.invoiceNumber ?? null,
    billBalancePaise: bill?.status === 'ISSUED' ? bill.balanceDuePaise : null,
    appliedAt: payment?.receivedAt ?? null,
    appliedPaise: payment?.amountPaise ?? null,
  }
}

const sumOf = (entries: readonly SentEntry[], of: (entry: SentEntry) => number | null): number =>
  entries.reduce((sum, entry) => sum + (of(entry) ?? 0), 0)

export function scrapBook(shop: Shop): ScrapBook {
  const items = scrap(shop)
    .list({ newestFirst: true })
    .map((entry) => sentEntry(shop, entry))
  const taken = items.filter(({ direction }) => direction === 'IN')
  const gone = items.filter(({ direction }) => direction === 'OUT')
  const quantity = (one: SentEntry) => one.quantity
  const weight = (one: SentEntry) => one.weightGrams
  const value = (one: SentEntry) => one.valuePaise
  return {
    onHand: SCRAP_KINDS.map((kind) => {
      const [came, left] = [taken, gone].map((some) => some.filter((one) => one.kind === kind))
      return {
        kind,
        quantity: sumOf(came ?? [], quantity) - sumOf(left ?? [], quantity),
        // Not every battery is weighed when it comes in.
        weightGrams: Math.max(0, sumOf(came ?? [], weight) - sumOf(left ?? [], weight)),
      }
    }),
    byParty: [...Map.groupBy(taken, (one) => one.customerName ?? one.partyName)]
      .map(([name, same]) => ({
        name,
        qty: sumOf(same, quantity),
        weightGrams: sumOf(same, weight),
        valuePaise: sumOf(same, value),
        appliedPaise: sumOf(same, (one) => one.appliedPaise),
      }))
      .toSorted((a, b) => b.valuePaise - a.valuePaise),
    totals: {
      inQty: sumOf(taken, quantity),
      inWeightGrams: sumOf(taken, weight),
      inValuePaise: sumOf(taken, value),
      outQty: sumOf(gone, quantity),
      outValuePaise: sumOf(gone, value),
    },
    items,
  }
}

/** The bill keeps its price and its GST: the old item pays a part of it. */
export function applyToBill(shop: Shop, id: string): void {
  const entry = scrap(shop).get(id)
  const { invoiceId, kind, valuePaise, direction } = entry
  if (paymentOf(shop, entry)) refuse(409, 'TAKEN_OFF', 'This value was taken off its bill already.')
  if (!invoiceId || direction !== 'IN' || valuePaise === 0) {
    return refuse(
      409,
      'NO_BILL',
      'This entry has no bill, or no value that could be taken off one.',
    )
  }
  // Sold on or not, it is the same battery.
  const own = oldItems(shop).first({ invoiceId })
  if (own && own.status !== 'VOID') {
    refuse(
      409,
      'OLD_ITEM_ON_BILL',
      'The bill names an old item of its own. Take that as payment on the bill.',
    )
  }
  const { contactId, balanceDuePaise } = bills(shop).get(invoiceId)
  const amountPaise = Math.min(valuePaise, balanceDuePaise)
  if (amountPaise <= 0) return refuse(409, 'BILL_PAID', 'Nothing is owed on this bill any more.')
  const reference = `${EXCHANGE}: ${SCRAP_WORDS[kind]}`
  const { id: paymentId } = takePayment(shop, {
    source: 'OTHER',
    amountPaise,
    contactId,
    reference,
  })
  allocate(shop, paymentId, [{ invoiceId, amountPaise }])
  scrap(shop).change(id, { paymentId })
}

/** What was taken off bills was bought for that: no money of the kind "other" is left over. */
export const scrapSource: Source = {
  type: 'second-hand',
  vouchers: (shop, asked) =>
    scrap(shop)
      .list()
      .flatMap((entry) => {
        const payment = paymentOf(shop, entry)
        if (!payment) return []
        const { amountPaise, receivedAt, reference, payerName } = payment
        const day = bookedDay(asAsked(payment, asked), receivedAt)
        return {
          type: 'second-hand',
          id: entry.id,
          day,
          number: null,
          contactId: null,
          partyName: payerName ?? entry.partyName,
          narration: reference,
          amountPaise,
          postings: [
            { account: 'costOfGoods', paise: amountPaise, day, contactId: null },
            { account: 'money', paise: -amountPaise, mode: 'OTHER', day, contactId: null },
          ],
        }
      }),
}
