import { z } from 'zod'
import { indiaDay } from '#/billing/indiaDay'
import { dayPlus } from '#/billing/lawDays'
import { MARK_DAYS_BACK } from '#/desks/delivery/rules/days'
import type { DeliveryRate } from '#/desks/delivery/types/money'
import { day, paise, text } from '../../frame/input'
import type { Records, Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { words } from '../../frame/typedInput'
import { type Product, products } from '../items/items'
import { subscriptions, todayIn } from './subscriptions'

interface Rate {
  productId: string
  fromDay: string
  ratePaise: number
  note: string | null
  /** What the item cost when this was written down: its own price may be the new one by the end of the month. */
  beforePaise: number | null
}

export const rates = (shop: Shop): Records<Rate> =>
  shop.records<Rate>('deliveryRate', 'Price change')

/** A price from a day on; the first one holds for all days before. */
export interface PriceSince {
  from: string
  paise: number | null
}

const ratesOf = (shop: Shop, productId: string): Saved<Rate>[] =>
  rates(shop)
    .list({ where: { productId } })
    .toSorted((a, b) => a.fromDay.localeCompare(b.fromDay))

export function pricesOf(shop: Shop, productId: string): PriceSince[] {
  const changes = ratesOf(shop, productId)
  const own = products(shop.whole).find(productId)?.sellingPricePaise ?? null
  return [
    { from: '', paise: changes[0]?.beforePaise ?? own },
    ...changes.map(({ fromDay, ratePaise }) => ({ from: fromDay, paise: ratePaise })),
  ]
}

export const priceOn = (prices: readonly PriceSince[], on: string): number | null =>
  prices.findLast(({ from }) => from <= on)?.paise ?? null

export const rateInput = z.object({
  productId: text(100),
  fromDay: day,
  ratePaise: paise,
  note: words(120).optional(),
})

const stateOf = (
  { fromDay, id }: Saved<Rate>,
  all: readonly Saved<Rate>[],
  today: string,
): DeliveryRate['state'] => {
  if (fromDay > today) return 'upcoming'
  return all.findLast((rate) => rate.fromDay <= today)?.id === id ? 'current' : 'past'
}

function sent(shop: Shop, rate: Saved<Rate>, all: readonly Saved<Rate>[]): DeliveryRate {
  const { id, productId, fromDay, ratePaise, note } = rate
  const product = products(shop).find(productId)
  return {
    id,
    productName: product?.name ?? null,
    unit: product?.unit?.trim() || null,
    fromDay,
    ratePaise,
    note,
    state: stateOf(rate, all, todayIn(shop)),
  }
}

/** The newest first. */
export function listRates(shop: Shop, productId: string | undefined): DeliveryRate[] {
  const all = productId ? ratesOf(shop, productId) : rates(shop).list()
  const byProduct = Map.groupBy(all, (rate) => rate.productId)
  return [...byProduct.values()]
    .flatMap((some) => {
      const inOrder = some.toSorted((a, b) => a.fromDay.localeCompare(b.fromDay))
      return inOrder.map((rate) => sent(shop, rate, inOrder))
    })
    .toSorted((a, b) => b.fromDay.localeCompare(a.fromDay))
}

/** Said twice for one day, the second price holds. */
function keepRate(shop: Shop, rate: Rate): string {
  const { productId, fromDay, ratePaise, note } = rate
  const there = rates(shop).first({ productId, fromDay })
  return there ? rates(shop).change(there.id, { ratePaise, note }).id : rates(shop).add(rate).id
}

/**
 * Call it after an item's own price has changed. For deliveries it changes from today on: those of before had the old
 * price, though their month is not billed yet. Where there are none, or the item itself is of today, the price is only
 * put right.
 */
export function followItemPrice(
  shop: Shop,
  { sellingPricePaise = null, createdAt }: Saved<Product>,
  { id: productId, sellingPricePaise: ratePaise }: Saved<Product>,
): void {
  if (!ratePaise) return
  const today = todayIn(shop)
  const changes = ratesOf(shop, productId)
  const now = changes.findLast(({ fromDay }) => fromDay <= today)
  // The item may have the price that deliveries have already, or will have soon.
  const isKnown = changes.some(
    (rate) => rate.ratePaise === ratePaise && (rate === now || rate.fromDay > today),
  )
  if (isKnown) return
  // It may have been changed once already, ahead of a price that deliveries get later.
  const beforePaise = changes[0]?.beforePaise ?? sellingPricePaise
  const isDelivered = () =>
    indiaDay(createdAt) < today &&
    subscriptions(shop.whole)
      .list({ where: { productId } })
      .some(({ startOn }) => startOn < today)
  if (now || (beforePaise && isDelivered())) {
    keepRate(shop, { productId, fromDay: today, ratePaise, note: null, beforePaise })
    return
  }
  // The first of them may be taken back.
  for (const { id } of changes) rates(shop).change(id, { beforePaise: ratePaise })
}

export function addRate(shop: Shop, input: z.output<typeof rateInput>): DeliveryRate {
  const { productId, fromDay, note = null } = input
  products(shop).get(productId)
  // Many a shop notices only when it bills the month. Bills that are made keep their prices.
  if (fromDay < dayPlus(todayIn(shop), -MARK_DAYS_BACK)) {
    refuse(422, 'RATE_PAST', 'A new price cannot begin more than 62 days ago.')
  }
  const [before] = pricesOf(shop, productId)
  const id = keepRate(shop, { ...input, note, beforePaise: before?.paise ?? null })
  return sent(shop, rates(shop).get(id), ratesOf(shop, productId))
}

export function removeRate(shop: Shop, id: string): void {
  if (rates(shop).get(id).fromDay <= todayIn(shop)) {
    refuse(
      409,
      'RATE_IN_FORCE',
      'This price is in force already. Set a new one from today instead.',
    )
  }
  rates(shop).remove(id)
}
