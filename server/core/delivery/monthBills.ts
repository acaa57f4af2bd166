import { indiaDay } from '#/billing/indiaDay'
import { monthLabel } from '#/billing/upcomingRate'
import { milliQty, monthOf, qtyMilli } from '#/desks/delivery/rules/days'
import type { Records, Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { type Bill, draftOf } from '../bills/bills'
import { billInputOf, type Contents, type DeskLine } from '../deskBills/contents'
import { DeskBills } from '../deskBills/DeskBills'
import { products } from '../items/items'
import { keepForBills } from '../orders/moneyForBills'
import { type Mark, marksOfMonth } from './markRecords'
import { priceOn, pricesOf, type PriceSince } from './rates'
import { subscriptions } from './subscriptions'

/** What a household got of one item in a month, and the bill that it is on. */
export interface DeliveryMonth {
  subscriptionId: string
  month: string
  /** Those that its bill was made with: a price that changes later changes no bill. */
  prices: PriceSince[]
  invoiceId: string | null
}

export const months = (shop: Shop): Records<DeliveryMonth> =>
  shop.records<DeliveryMonth>('deliveryMonth')

export const monthId = (subscriptionId: string, month: string): string =>
  `${subscriptionId} ${month}`

interface Delivered {
  paise: number | null
  milli: number
  days: number
}

/** What was delivered, for each price that it had. */
export function deliveredAt(marked: readonly Mark[], prices: readonly PriceSince[]): Delivered[] {
  const delivered = marked.filter(({ status }) => status !== 'SKIPPED')
  return [...Map.groupBy(delivered, ({ day }) => priceOn(prices, day))].map(([paise, some]) => ({
    paise,
    milli: some.reduce((sum, { quantity }) => sum + (qtyMilli(quantity) ?? 0), 0),
    days: some.length,
  }))
}

type Priced = Pick<DeliveryMonth, 'subscriptionId' | 'month' | 'prices'> & { id: string }

function linesOf(shop: Shop, { id, subscriptionId, month, prices }: Priced): DeskLine[] {
  const { productId } = subscriptions(shop).get(subscriptionId)
  const delivered = deliveredAt(marksOfMonth(shop, subscriptionId, month), prices)
  return delivered.map(({ paise, milli, days }) => {
    if (paise === null) {
      const name = products(shop.whole).find(productId)?.name ?? ''
      refuse(422, 'NO_PRICE', `${name} has no price. Give the item its price first.`)
    }
    // The household compares them with its own calendar.
    const description = `${monthLabel(month)}, ${days === 1 ? '1 day' : `${days} days`}`
    return { of: id, productId, quantity: milliQty(milli), unitPricePaise: paise, description }
  })
}

const contentsOf = (shop: Shop, some: readonly [Priced, ...Priced[]]): Contents => ({
  contactId: subscriptions(shop).get(some[0].subscriptionId).contactId,
  lines: some.flatMap((month) => linesOf(shop, month)),
})

const ORIGIN = 'DELIVERY'

/** A bill of today has its moment; one that is dated back lies in the middle of its day. */
const momentOf = (shop: Shop, day: string): string =>
  day === indiaDay(shop.madeAt()) ? new Date(shop.madeAt()).toISOString() : `${day}T12:00:00+05:30`

export const monthBills = new DeskBills<DeliveryMonth, { billDate: string }>({
  origin: ORIGIN,
  records: months,
  nameOf: ({ month }) => month,
  // The day of supply, whenever somebody comes round to issuing it.
  keepsDate: true,
  write: (shop, some, { billDate }) => ({
    ...contentsOf(shop, some),
    invoiceDate: momentOf(shop, billDate),
  }),
  /** Of what was not delivered by then nothing is on the bill: a mark that comes later makes one of its own. */
  issued(shop, _bill, some) {
    for (const month of some) {
      if (linesOf(shop, month).length === 0) months(shop).change(month.id, { invoiceId: null })
    }
  },
})

// A wallet pays as the bill is issued, and is smaller afterwards. A household may want its bill in another name.
keepForBills({
  kind: 'delivery-wallet',
  atIssue: true,
  sourcesOf: (shop, bill) =>
    monthBills
      .recordsOn(shop, bill)
      .slice(0, 1)
      .map(({ subscriptionId }) => ({
        sourceId: subscriptions(shop.whole).get(subscriptionId).contactId,
        sourceNumber: null,
      })),
})

export const billOfMonth = (shop: Shop, id: string): Saved<Bill> | null => {
  const month = months(shop).find(id)
  return month && monthBills.billOf(shop, month)
}

/** Call it after a mark has changed: the draft of its month follows. */
export function followMonth(shop: Shop, id: string): void {
  const month = months(shop).find(id)
  if (month) monthBills.follow(shop, month)
}

/** What deliveries of a month come to, priced as their bill will be; nothing is kept. */
export function comesTo(shop: Shop, subscriptionIds: readonly string[], month: string): number {
  const some = subscriptionIds.map((subscriptionId): Priced => {
    const { productId } = subscriptions(shop).get(subscriptionId)
    const id = monthId(subscriptionId, month)
    return { id, subscriptionId, month, prices: pricesOf(shop, productId) }
  })
  const [first, ...others] = some
  const contents = first && contentsOf(shop, [first, ...others])
  return contents?.lines?.length ? draftOf(shop, billInputOf(shop, ORIGIN, contents)).totalPaise : 0
}

/** The month's record of a household's item, with the prices of now: it is about to be billed. */
export function monthToBill(shop: Shop, subscriptionId: string, month: string): string {
  const id = monthId(subscriptionId, month)
  const prices = pricesOf(shop, subscriptions(shop).get(subscriptionId).productId)
  if (months(shop).find(id)) months(shop).change(id, { prices })
  else months(shop).add({ subscriptionId, month, prices, invoiceId: null }, id)
  return id
}

/** The subscriptions whose bill of the month of a day is issued: nothing can be marked there any more. */
export const billedOn = (shop: Shop, day: string): ReadonlySet<string> =>
  new Set(
    shop.whole
      .rows<{ id: string }>(
        `SELECT json_extract(month.data, '$.subscriptionId') AS id
         FROM records AS month JOIN records AS bill ON bill.business_id = :business
           AND bill.kind = 'invoice' AND bill.id = json_extract(month.data, '$.invoiceId')
         WHERE month.business_id = :business AND month.kind = 'deliveryMonth'
           AND json_extract(month.data, '$.month') = :month
           AND json_extract(bill.data, '$.status') = 'ISSUED'`,
        { month: monthOf(day) },
      )
      .map(({ id }) => id),
  )
