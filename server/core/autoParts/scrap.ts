import type { ScrapBook, ScrapEntry as SentEntry } from '#/desks/vehicles/client'
import { SCRAP_KINDS, SCRAP_WORDS } from '#/desks/vehicles/rules/scrap'
import { EXCHANGE } from '#/sell/issued/detail/rules/oldItem'
import type { Records, Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { bills } from '../bills/bills'
import { textOf } from '../books/bills'
import { bookedDay } from '../books/closedYears'
import { asAsked, type Posting, type Source } from '../books/voucher'
import { billsAsked, toAskOn } from '../figures/owedInAll'
import { toPayDownOn } from '../figures/terms'
import { allocate } from '../payments/apply'
import { payments } from '../payments/payments'
import { takePayment } from '../payments/take'
import { dayBack, exchangedOn } from '../registers/exchanged'
import { oldItems } from '../registers/oldItems'
import { bringBack, scrapOfBills, sendAway } from './billScrap'

export interface ScrapEntry extends Omit<
  SentEntry,
  'id' | 'customerName' | 'invoiceNumber' | 'billBalancePaise' | 'appliedAt' | 'appliedPaise'
> {
  /** What put its value against the bill. */
  paymentId: string | null
  /** What this sent to the recycler of what bills had taken in. */
  oldItemIds?: string[]
}

export const scrap = (shop: Shop): Records<ScrapEntry> =>
  shop.records<ScrapEntry>('scrapEntry', 'Entry')

/** A payment that was cancelled has paid nothing, and one that turned out to be money was not the old part. */
function paymentOf(shop: Shop, { paymentId }: ScrapEntry) {
  const payment = paymentId ? payments(shop).find(paymentId) : null
  return payment && payment.status !== 'CANCELLED' && payment.source === 'OTHER' ? payment : null
}

type AskedOn = (invoiceId: string) => number

/** What bills ask of their customers: an insurer's part is not paid with an old battery, nor what was paid on account. */
function askedOnBills(shop: Shop): AskedOn {
  const asked = new Map(billsAsked(shop).map((bill) => [bill.id, bill.balanceDuePaise]))
  return (invoiceId) => asked.get(invoiceId) ?? 0
}

function sentEntry(
  shop: Shop,
  { paymentId, oldItemIds: _items, ...entry }: Saved<ScrapEntry>,
  askedOn: AskedOn,
): SentEntry {
  const bill = entry.invoiceId ? bills(shop).find(entry.invoiceId) : null
  const payment = paymentOf(shop, { paymentId, ...entry })
  return {
    ...entry,
    customerName: bill && textOf(bill.buyerSnapshot['displayName']),
    invoiceNumber: bill?.invoiceNumber ?? null,
    billBalancePaise: bill?.status === 'ISSUED' ? askedOn(bill.id) : null,
    appliedAt: payment?.receivedAt ?? null,
    appliedPaise: payment?.amountPaise ?? null,
  }
}

/** One that was also typed here is told by that entry. */
function ofBills(shop: Shop, typed: readonly ScrapEntry[]) {
  const typedFor = new Map(
    typed.flatMap(({ direction, invoiceId, kind }) =>
      direction === 'IN' && invoiceId ? [[invoiceId, kind] as const] : [],
    ),
  )
  return scrapOfBills(shop).map(({ bill, kind, ...scrapped }) => ({
    ...scrapped,
    bill,
    kind: typedFor.get(bill.id) ?? kind,
    isTyped: typedFor.has(bill.id),
  }))
}

/** The bill itself has its value: here it is neither taken off that nor deleted. */
const entryOf = (
  { item, bill, kind }: ReturnType<typeof ofBills>[number],
  appliedPaise: number,
  askedOn: AskedOn,
): SentEntry => ({
  id: item.id,
  direction: 'IN',
  kind,
  quantity: 1,
  weightGrams: null,
  valuePaise: item.valuePaise,
  entryDate: item.entryDate,
  partyName: item.partyName ?? null,
  customerName: textOf(bill.buyerSnapshot['displayName']),
  invoiceId: bill.id,
  invoiceNumber: bill.invoiceNumber,
  billBalancePaise: askedOn(bill.id),
  appliedAt: item.entryDate,
  appliedPaise: appliedPaise || null,
})

const sumOf = (entries: readonly SentEntry[], of: (entry: SentEntry) => number | null): number =>
  entries.reduce((sum, entry) => sum + (of(entry) ?? 0), 0)

export function scrapBook(shop: Shop): ScrapBook {
  const typed = scrap(shop).list({ newestFirst: true })
  const billed = ofBills(shop, typed)
  const exchangedFor = exchangedOn(shop)
  const askedOn = askedOnBills(shop.whole)
  const items = [
    ...typed.map((entry) => sentEntry(shop, entry, askedOn)),
    ...billed
      .filter(({ isTyped }) => !isTyped)
      .map((one) =>
        entryOf(
          one,
          exchangedFor(one.bill.id).reduce((sum, { paise }) => sum + paise, 0),
          askedOn,
        ),
      ),
  ].toSorted((a, b) => (a.entryDate > b.entryDate ? -1 : a.entryDate < b.entryDate ? 1 : 0))
  const sentAway = new Set(typed.flatMap(({ oldItemIds = [] }) => oldItemIds))
  // Its bill was cancelled when the recycler had it already: what never came in has not left either.
  const isUncounted = (id: string): boolean => {
    const item = oldItems(shop.whole).find(id)
    return item?.status === 'VOID' && !typed.some(({ invoiceId }) => invoiceId === item.invoiceId)
  }
  const uncounted = typed.flatMap(({ kind, oldItemIds = [] }) =>
    oldItemIds.filter(isUncounted).map(() => kind),
  )
  // Sold or melted down in the old items register, or on a bill.
  const soldElsewhere = billed.filter(
    ({ item }) => item.status !== 'HELD' && !sentAway.has(item.id),
  )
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
        quantity:
          sumOf(came ?? [], quantity) -
          sumOf(left ?? [], quantity) -
          soldElsewhere.filter((one) => one.kind === kind).length +
          uncounted.filter((one) => one === kind).length,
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

/** What goes to the recycler is gone in the old items register, too: the oldest first. */
export function addScrap(shop: Shop, entry: ScrapEntry): Saved<ScrapEntry> {
  const { direction, kind, quantity } = entry
  if (direction === 'IN') return scrap(shop).add(entry)
  const held = ofBills(shop, scrap(shop).list()).filter(
    (one) => one.kind === kind && one.item.status === 'HELD',
  )
  return scrap(shop).add({ ...entry, oldItemIds: sendAway(shop, held.slice(0, quantity)) })
}

export function removeScrap(shop: Shop, id: string): void {
  const entry = scrap(shop).get(id)
  if (paymentOf(shop, entry)) refuse(409, 'TAKEN_OFF', 'This value was taken off its bill already.')
  bringBack(shop, entry.oldItemIds ?? [])
  scrap(shop).remove(id)
}

/** Whether the bill itself names an old item. Sold on or not, it is the same battery. */
function hasOwnOldItem({ whole: shop }: Shop, invoiceId: string | null): boolean {
  const own = invoiceId ? oldItems(shop).first({ invoiceId }) : null
  return own !== null && own.status !== 'VOID'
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
  if (hasOwnOldItem(shop, invoiceId)) {
    refuse(
      409,
      'OLD_ITEM_ON_BILL',
      'The bill names an old item of its own. Take that as payment on the bill.',
    )
  }
  const bill = bills(shop).get(invoiceId)
  const { contactId } = bill
  const amountPaise = Math.min(valuePaise, toAskOn(shop, bill) || toPayDownOn(shop, bill))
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
        // Named on its bill later, the old item takes up the payment in the register's books.
        if (!payment || hasOwnOldItem(shop, entry.invoiceId)) return []
        const { amountPaise, receivedAt, reference, payerName, refunds } = payment
        const day = bookedDay(asAsked(payment, asked), receivedAt)
        const bought = (on: string, paise: number): Posting[] => [
          { account: 'costOfGoods', paise, day: on, contactId: null },
          { account: 'money', paise: -paise, mode: 'OTHER', day: on, contactId: null },
        ]
        // What went back as it came was the old part itself.
        const back = refunds.filter(({ source = 'OTHER', isKept }) => source === 'OTHER' && !isKept)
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
            ...bought(day, amountPaise),
            ...back.flatMap((refund) =>
              bought(dayBack(day, refund.createdAt), -refund.amountPaise),
            ),
          ],
        }
      }),
}
