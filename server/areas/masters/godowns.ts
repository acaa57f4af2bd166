/*
 * Answers the routes for godowns, for the goods in them and for the loads sent between them.
 * Handlers parse the request and leave the moving of stock to the core functions, which work on
 * the same shop records. Amounts are added up in whole thousandths and become text only in the
 * answer. The routes that save a godown end in `keepMain`, and when the main godown is about to
 * change they call `settleMain` before the save.
 */
import { z } from 'zod'
import { businessOf } from '../../core/business/business'
import {
  endLoad,
  type Godown,
  GODOWN_TABLES,
  godowns,
  placeAllGoods,
  placeGoods,
  placesOf,
  sendLoad,
  settleMain,
  type StockTransfer,
  transfers,
} from '../../core/stock/godowns'
import { products } from '../../core/items/items'
import { signedMillis, signedQuantity } from '../../core/stock/stock'
import { area } from '../../frame/area'
import { quantity, text } from '../../frame/input'
import { pageOf } from '../../frame/pages'
import type { Saved } from '../../frame/records'
import { may } from '../../frame/rights'
import type { Shop } from '../../frame/shop'

/**
 * Used whole for a new godown and with `partial()` for a change. An empty code passes, since the
 * pattern takes 0 to 20 characters after trimming.
 */
const godownInput = z.object({
  name: text(140),
  code: z
    .string()
    .trim()
    .regex(/^[A-Za-z0-9-]{0,20}$/, 'Letters, numbers and hyphens only, up to 20.')
    .nullish(),
  address: z.string().trim().max(500).nullish(),
  kind: z.enum(['GODOWN', 'SHOWROOM']).optional(),
  isDefault: z.boolean().optional(),
  isActive: z.boolean().optional(),
})

/**
 * A line of zero would move nothing, so it is refused before any stock is touched.
 */
const movedLine = z.object({
  productId: z.string(),
  quantity: quantity.refine((typed) => signedMillis(typed) !== 0, {
    message: 'Type a quantity above zero.',
  }),
})
const movedLines = z.array(movedLine).min(1).max(5000)

const load = z.object({
  fromGodownId: z.string(),
  toGodownId: z.string(),
  lines: movedLines,
  reference: z.string().trim().max(64).nullish(),
  notes: z.string().trim().max(500).nullish(),
})

/** A shop has one main godown. */
function keepMain(shop: Shop, saved: Saved<Godown>): Saved<Godown> {
  // Runs after the save, so the list already holds the saved godown and has to leave it out.
  const others = godowns(shop)
    .list()
    .filter(({ id, isDefault }) => id !== saved.id && isDefault)
  if (saved.isDefault) {
    for (const { id } of others) godowns(shop).change(id, { isDefault: false })
    return saved
  }
  // With no other main godown the saved one gets the mark, whatever was asked. So the first godown
  // of a shop becomes the main one, and sending `isDefault: false` for the only main one leaves it
  // as it was.
  return others.length > 0 ? saved : godowns(shop).change(saved.id, { isDefault: true })
}

function godownList(shop: Shop, all: boolean) {
  const listed = godowns(shop)
    .list()
    .filter(({ isActive }) => all || isActive)
  // Every bill asks, and most shops keep their goods in one place.
  const places = listed.length > 0 ? [...placesOf(shop).values()] : []
  return listed.map((godown) => {
    // Amounts below zero count too: 12000 of one product and -5000 of another make a
    // `productCount` of 2 and a total of 7000 thousandths.
    const held = places.map((own) => own.get(godown.id) ?? 0).filter((millis) => millis !== 0)
    const total = held.reduce((sum, millis) => sum + millis, 0)
    return { ...godown, productCount: held.length, totalQuantity: signedQuantity(total) }
  })
}

function sentLoad(shop: Shop, transfer: Saved<StockTransfer>) {
  // Names are looked up for each answer and not kept with the load, so a renamed godown shows its
  // new name on old loads. One that is not found gives null.
  const nameOf = (id: string) => godowns(shop).find(id)?.name ?? null
  return {
    ...transfer,
    fromGodownName: nameOf(transfer.fromGodownId),
    toGodownName: nameOf(transfer.toGodownId),
  }
}

export const answers = area({
  tables: GODOWN_TABLES,

  answers: {
    'GET /godowns': may(['inventory.read', 'billing.read'], ({ shop, query }) => ({
      godowns: godownList(shop, query.includeInactive === 'true'),
    })),
    'POST /godowns': may('inventory.write', ({ shop, body }) => {
      const { isDefault = false, ...sent } = body(godownInput)
      // Has to come before the save. Sales that name no godown count against the main one, and
      // they must be settled there before the mark moves, or they would come off the new godown.
      if (isDefault) settleMain(shop)
      return keepMain(shop, godowns(shop).add({ isActive: true, ...sent, isDefault }))
    }),
    'PATCH /godowns/{id}': may('inventory.write', ({ shop, params, body }) => {
      const changes = body(godownInput.partial())
      // Sending `isDefault: true` for the godown that is the main one already changes nothing, so
      // there is nothing to settle.
      if (changes.isDefault && !godowns(shop).get(params.id).isDefault) settleMain(shop)
      return keepMain(shop, godowns(shop).change(params.id, changes))
    }),

    'GET /godowns/{id}/stock': may('inventory.read', ({ shop, params }) => {
      // The result is not used. Without this call an unknown id would get an empty list, as no
      // product has goods under it.
      godowns(shop).get(params.id)
      const items = [...placesOf(shop)].flatMap(([productId, own]) => {
        const millis = own.get(params.id) ?? 0
        // Products with nothing here are not looked up, and goods whose product is not found are
        // left out of the list.
        const item = millis === 0 ? null : products(shop).find(productId)
        if (!item) return []
        const { name, sku = null, unit } = item
        return { productId, name, sku, unit, quantity: signedQuantity(millis) }
      })
      return { items: items.sort((a, b) => a.name.localeCompare(b.name)) }
    }),
    'POST /godowns/{id}/place': may('inventory.write', ({ shop, params, body }) => {
      const { lines } = body(z.object({ lines: movedLines }))
      placeGoods(shop, params.id, lines)
      // Counts the lines that were sent, so two lines of one product count as 2.
      return { placedItems: lines.length }
    }),
    'POST /godowns/{id}/place-all': may('inventory.write', ({ shop, params }) => ({
      placedItems: placeAllGoods(shop, params.id),
    })),

    'GET /godowns/transfers': may('inventory.read', ({ shop, query }) => {
      const { status } = query as { status?: StockTransfer['status'] }
      const { items, pagination } = pageOf(
        query,
        transfers(shop).list({ where: { status }, newestFirst: true }),
        20,
      )
      return { transfers: items.map((transfer) => sentLoad(shop, transfer)), pagination }
    }),
    'POST /godowns/transfers': may('inventory.write', ({ shop, body }) => {
      // The two notes are taken out because a blank one is trimmed to nothing and then kept as
      // null.
      const { reference, notes, ...sent } = body(load)
      return sentLoad(
        shop,
        sendLoad(shop, { ...sent, reference: reference || null, notes: notes || null }),
      )
    }),
    'POST /godowns/transfers/{id}/receive': may('inventory.write', ({ shop, params }) =>
      sentLoad(shop, endLoad(shop, params.id, 'RECEIVED')),
    ),
    'POST /godowns/transfers/{id}/cancel': may('inventory.write', ({ shop, params }) =>
      sentLoad(shop, endLoad(shop, params.id, 'CANCELLED')),
    ),
  },

  deeds: {
    'changed a godown': ['POST /godowns', 'PATCH /godowns/{id}'],
    'moved stock between godowns': [
      'POST /godowns/{id}/place',
      'POST /godowns/{id}/place-all',
      'POST /godowns/transfers',
      'POST /godowns/transfers/{id}/receive',
      'POST /godowns/transfers/{id}/cancel',
    ],
  },

  seed: (shop) => {
    // Other trades start without godowns. The seed does not pass through `keepMain`, so it has to
    // mark exactly one of the two as main itself.
    if (businessOf(shop).industryType !== 'manufacturing') return
    godowns(shop).add({ name: 'Factory', isDefault: true, isActive: true })
    godowns(shop).add({ name: 'City godown', isDefault: false, isActive: true })
  },
})
