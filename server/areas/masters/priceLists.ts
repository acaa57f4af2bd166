/*
 * Answers the routes for price lists, for their rate cards and for the prices on them. A body is
 * first checked against its schema, then the list or the price is looked up, changed, and sent
 * back through sentList or sentPrice, which add a count or names that are looked up for each
 * answer. Lists go to the bin and can come back, while single prices are removed for good. The
 * rule that a list has one price for an item from a given quantity is kept by addPrice, and the
 * other routes leave item and quantity alone so that it stays true.
 */
import { z } from 'zod'
import { qtyToMillis } from '#/billing/units'
import { brandKey } from '#/masters/items/prices/rules/rateCard'
import { moveToBin, takeFromBin } from '../../core/bin/move'
import { products, services } from '../../core/items/items'
import {
  listedPrices,
  PRICE_INDEX,
  priceLists,
  slabQuote,
  slabsFor,
  type ListedPrice,
  type PriceList,
} from '../../core/prices/priceLists'
import { area } from '../../frame/area'
import { bps, paise, text } from '../../frame/input'
import { pageOf } from '../../frame/pages'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import { may } from '../../frame/rights'
import type { Shop } from '../../frame/shop'

/**
 * A time may carry an offset such as +05:30. Without the option zod would take only times that end
 * in Z.
 */
const moment = z.iso.datetime({ offset: true })

const nameInput = z.object({ name: text(120), description: text(500).nullish() })

/**
 * Any field may be left out, but the rule for seasons looks at this body alone. A change that
 * sends festival as true must bring both days with it, even if the list has them already.
 */
const changeInput = nameInput
  .partial()
  .extend({
    festival: z.boolean().optional(),
    validFrom: moment.nullish(),
    validTo: moment.nullish(),
  })
  .refine(({ festival, validFrom, validTo }) => !festival || (validFrom && validTo), {
    error: 'A season needs its first day and its last day.',
  })

/**
 * Brands are compared by their key, so "Surya pens" and "SURYA PENS" count as one: the set then
 * has 1 entry, the array 2, and the card is refused. Otherwise one brand could have two percents.
 */
const rateCardInput = z
  .object({
    defaultOffBps: bps.nullable(),
    brandOffs: z.array(z.object({ brand: text(60), offBps: bps })).max(200),
  })
  .refine(
    ({ brandOffs }) =>
      new Set(brandOffs.map(({ brand }) => brandKey(brand))).size === brandOffs.length,
    { error: 'Each brand needs a name, once, and a percent from 0 to 100.' },
  )

/**
 * Either id may be missing as far as this goes. That there is just one of them is asked in
 * addPrice.
 */
const priceInput = z.object({
  productId: z.string().nullish(),
  serviceItemId: z.string().nullish(),
  pricePaise: paise,
  minQuantity: z.int().min(1).max(999_999),
})

/**
 * The count is taken anew for each answer and not kept on the list, so adding or removing a price
 * needs no second write.
 */
const sentList = (shop: Shop, list: Saved<PriceList>) => ({
  ...list,
  itemCount: listedPrices(shop).count({ priceListId: list.id }),
})

/** A row names one item or one service, which the shop has. */
function named(shop: Shop, { productId, serviceItemId }: ListedPrice) {
  return {
    product: productId ? { name: products(shop).get(productId).name } : null,
    serviceItem: serviceItemId
      ? { id: serviceItemId, name: services(shop).get(serviceItemId).name }
      : null,
  }
}

/**
 * Needs the row as it is saved, with its id, because the routes for a single price are asked by
 * that id.
 */
const sentPrice = (shop: Shop, price: Saved<ListedPrice>) => ({ ...price, ...named(shop, price) })

type SentPrice = ReturnType<typeof sentPrice>
/**
 * One name for either kind of row, used for the order of the list and for the message when a price
 * is there already.
 */
const nameOf = ({ product, serviceItem }: Pick<SentPrice, 'product' | 'serviceItem'>): string =>
  product?.name ?? serviceItem?.name ?? ''

/** The slabs of an item stand together, as on a printed rate list. */
const inOrder = (a: SentPrice, b: SentPrice): number =>
  nameOf(a).localeCompare(nameOf(b)) || a.minQuantity - b.minQuantity

/**
 * Gives back a saved row in two cases: the new one, or the one that was there with the same price.
 * A caller can't tell them apart, and needn't.
 */
function addPrice(shop: Shop, priceListId: string, sent: z.output<typeof priceInput>) {
  const { productId = null, serviceItemId = null, pricePaise, minQuantity } = sent
  // The two negations are equal when both ids are given and when neither is, and both cases are
  // refused.
  if (!productId === !serviceItemId) {
    refuse(422, 'BAD_PRICE', 'A price is for one item or one service.')
  }
  const price = { priceListId, productId, serviceItemId, pricePaise, minQuantity }
  const name = nameOf(named(shop, price))
  // Only a slab from exactly this quantity is in the way. With rows from 1 and 50, one from 51 can
  // still be added.
  const there = slabsFor(shop, priceListId, price).find((one) => one.minQuantity === minQuantity)
  // Sent again, because the first answer was lost.
  if (there?.pricePaise === pricePaise) return there
  // The old price isn't overwritten, since the sender may not know of it. Changing it goes through
  // the PATCH of its row.
  if (there) {
    refuse(409, 'PRICE_THERE', `"${name}" has a price from that quantity on this list already.`)
  }
  return listedPrices(shop).add(price)
}

/** A price of this list: one of another is as unknown here as none. */
function priceOf(shop: Shop, { id, itemId }: { id: string; itemId: string }): Saved<ListedPrice> {
  // The row is found by its own id, whatever list the path names. Without the comparison below, a
  // path with one list could change or remove a price of another.
  const price = listedPrices(shop).get(itemId)
  return price.priceListId === id ? price : refuse(404, 'NOT_FOUND', 'Price not found')
}

export const answers = area({
  answers: {
    'GET /price-lists': may('catalog.read', ({ shop, query }) => {
      // The page is cut first, so that prices are counted just for the lists that are sent.
      const { items, pagination } = pageOf(query, priceLists(shop).list())
      return { items: items.map((list) => sentList(shop, list)), pagination }
    }),
    'POST /price-lists': may('catalog.write', ({ shop, body }) =>
      sentList(shop, priceLists(shop).add({ ...body(nameInput), isActive: true })),
    ),
    'PATCH /price-lists/{id}': may('catalog.write', ({ shop, params, body }) =>
      sentList(shop, priceLists(shop).change(params.id, body(changeInput))),
    ),
    // Bills that were made name their list, so that it stays, and both of these can be repeated.
    'DELETE /price-lists/{id}': may('catalog.write', ({ shop, params }) => {
      moveToBin(shop, 'price_lists', params.id)
      // Read after the move, so that the answer shows the list as it is now.
      return sentList(shop, priceLists(shop).get(params.id))
    }),
    'POST /price-lists/{id}/restore': may('catalog.write', ({ shop, params }) => {
      takeFromBin(shop, 'price_lists', params.id)
      return sentList(shop, priceLists(shop).get(params.id))
    }),
    'PUT /price-lists/{id}/rate-card': may('catalog.write', ({ shop, params, body }) =>
      sentList(shop, priceLists(shop).change(params.id, body(rateCardInput))),
    ),

    'GET /price-lists/{id}/items': may('catalog.read', ({ shop, params, query }) => {
      const { id: priceListId } = priceLists(shop).get(params.id)
      const prices = listedPrices(shop).list({ where: { priceListId } })
      // Unlike with the lists, each row needs its name before the page is cut, because the order
      // goes by name. Cutting first would sort within a page only.
      return pageOf(query, prices.map((price) => sentPrice(shop, price)).toSorted(inOrder))
    }),
    'POST /price-lists/{id}/items': may('catalog.write', ({ shop, params, body }) => {
      const { id } = priceLists(shop).get(params.id)
      const { items } = body(z.object({ items: z.array(priceInput).min(1).max(500) }))
      // The rows are added one after the other, each checked by addPrice against what the list
      // holds at that moment.
      return { items: items.map((item) => sentPrice(shop, addPrice(shop, id, item))) }
    }),
    'PATCH /price-lists/{id}/items/{itemId}': may('catalog.write', ({ shop, params, body }) => {
      // Only the price is taken from the body. Item and quantity can't change here, or a row could
      // land on the quantity of another.
      const { pricePaise } = body(priceInput.pick({ pricePaise: true }))
      return sentPrice(shop, listedPrices(shop).change(priceOf(shop, params).id, { pricePaise }))
    }),
    'DELETE /price-lists/{id}/items/{itemId}': may('catalog.write', ({ shop, params }) => {
      listedPrices(shop).remove(priceOf(shop, params).id)
    }),

    'GET /price-lists/{id}/slab-quote': may('catalog.read', ({ shop, params, query }) => {
      const { productId, serviceItemId, quantity = '' } = query
      const qtyMillis = qtyToMillis(quantity)
      // A quantity of 0 is refused like one that can't be read, since both are falsy.
      if (!qtyMillis) return refuse(400, 'BAD_QUANTITY', 'Type how many pages.')
      return slabQuote(shop, params.id, { productId, serviceItemId, qtyMillis })
    }),
  },

  deeds: {
    'changed a price list': [
      'POST /price-lists',
      'PATCH /price-lists/{id}',
      'POST /price-lists/{id}/restore',
      'PUT /price-lists/{id}/rate-card',
    ],
    'deleted a price list': ['DELETE /price-lists/{id}'],
  },

  tables: PRICE_INDEX,

  // Fills a shop with an active list, one that is not active, and two slabs for up to three
  // products.
  seed: (shop) => {
    const wholesale = priceLists(shop).add({
      name: 'Wholesale',
      description: 'Shops and hotels that buy by the box',
      isActive: true,
      defaultOffBps: 500,
    })
    priceLists(shop).add({ name: 'Diwali 2025', isActive: false })
    const sold = products(shop).list({ limit: 3 })
    for (const { id: productId, sellingPricePaise } of sold) {
      // A product without a price, or with a price of 0, gets no slabs, as there is nothing to
      // take a percent of.
      if (!sellingPricePaise) continue
      for (const [minQuantity, percent] of [
        [1, 95],
        [50, 90],
      ] as const) {
        // Prices are whole paise: 95% of 4,999 is 4,749.05 and becomes 4,749.
        const pricePaise = Math.round((sellingPricePaise * percent) / 100)
        listedPrices(shop).add({ priceListId: wholesale.id, productId, pricePaise, minQuantity })
      }
    }
  },
})
