/*
 * Answers for what the shop has in stock: movements, items with their levels, batches, serials and
 * counts. A typed movement is checked, turned into thousandths and given a day before anything is
 * written, and then becomes one or more moves for moveStock. A count is started, filled line by
 * line, and then posted or cancelled, and the sheet sent back depends on who asks. Quantities are
 * whole thousandths inside and text outside, with signedMillis and signedQuantity at the border.
 */
import { z } from 'zod'
import { dayDigits } from '#/billing/dayDigits'
import { indiaDay } from '#/billing/indiaDay'
import { checkYearOpen } from '../../core/books/closedYears'
import { upToToday } from '../../core/documents/dayToCome'
import {
  cancelCount,
  counts,
  saveCounted,
  startCount,
  type StockCount,
} from '../../core/counts/counts'
import { postCount, settleCounts } from '../../core/counts/post'
import { countSheet, type CountViewer, sentCounts } from '../../core/counts/sheet'
import { categories } from '../../core/items/categories'
import { openingStock } from '../../core/figures/costs'
import { typedCorrection } from '../../core/stock/awayForNow'
import { godownInUse } from '../../core/stock/godowns'
import { products, type Product } from '../../core/items/items'
import { batchesOf, serialsInStock } from '../../core/stock/pieces'
import {
  moveStock,
  onHand,
  onHandOf,
  signedMillis,
  signedQuantity,
  STOCK_TABLES,
  type StockMove,
} from '../../core/stock/stock'
import { stockEntries } from '../../core/stock/stockEntries'
import { checkCharged } from '../../core/projects/projects'
import { notTakenIn } from '../../core/purchases/notTakenIn'
import { levelsOf, lowStock } from '../../core/stock/stockLevels'
import { everCameIn, stockList } from '../../core/stock/stockList'
import { area, type Call, type Member } from '../../frame/area'
import { evenLater, may, only } from '../../frame/rights'
import { anyDay, quantity, text } from '../../frame/input'
import { found, pageOf } from '../../frame/pages'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'

/**
 * One move as the query gives it. The balance is a running sum from the oldest move on, made in
 * the database before the rows are cut into pages, so it is right on each page. Moves of +10 and
 * -3 have balances of 10 and 7, and are listed with the 7 first.
 */
interface MoveRow {
  id: string
  type: string
  millis: number
  balance: number
  moved_on: string
  notes: string | null
}

const optionalText = z.string().trim().max(500).nullish()
/** Forms send an empty text for none. */
const dayIfAny = anyDay.or(z.literal('')).nullish()
/**
 * Other types of move cannot be typed here. The quantity is plain text at this point and is read
 * further down, where a bad one gets its own refusal.
 */
const movement = z.object({
  productId: z.string(),
  type: z.enum(['OPENING', 'ADJUSTMENT']),
  quantityDelta: z.string(),
  movementDate: dayIfAny,
  batchId: optionalText,
  batchNo: optionalText,
  mfgDate: dayIfAny,
  expDate: dayIfAny,
  reason: optionalText,
  notes: optionalText,
  /** The project that goods are issued to, or come back from. */
  contractProjectId: z.string().nullish(),
})

/**
 * The scope decides which id has to come with it: a category without categoryId is refused before
 * a count is started.
 */
const countScope = z.discriminatedUnion('scope', [
  z.object({ scope: z.literal('ALL') }),
  z.object({ scope: z.literal('CATEGORY'), categoryId: z.string() }),
  z.object({ scope: z.literal('GODOWN'), godownId: z.string() }),
])
/**
 * A counted quantity has to be sent but may be null, which is not the same as a counted 0.
 */
const countedLine = z.object({
  productId: z.string(),
  batchId: z.string().nullish(),
  countedQty: quantity.nullable(),
  countedAt: z.iso.datetime().optional(),
  entry: z.object({ id: text(100), from: quantity.nullable() }).optional(),
})

const postingInput = z.object({ reason: optionalText, isEntered: z.boolean().optional() })

/**
 * The route that posts a count names the same two roles. The two have to change together, or the
 * sheet would tell people something other than what they may do.
 */
const mayApprove = ({ role }: Pick<Member, 'role'>): boolean => role === 'owner' || role === 'admin'

/**
 * Posting goes by the role, seeing costs by the right to read reports.
 */
const viewerOf = ({ user, can }: Pick<Call, 'user' | 'can'>): CountViewer => ({
  canPost: mayApprove(user),
  showsCosts: can('reports.read'),
})

export const answers = area({
  tables: STOCK_TABLES,
  everyMinute: settleCounts,

  answers: {
    'POST /stock-movements': evenLater('inventory.write', ({ shop, body, may: must }) => {
      // The three fields taken out here are worked on below. The rest goes into the move and also
      // back in the answer.
      const { movementDate, quantityDelta, contractProjectId, ...sent } = body(movement)
      const { name, tracksSerials } = products(shop).get(sent.productId)
      // By quantity alone a stolen phone would leave the stock, and its number would stay for sale.
      if (tracksSerials && sent.type === 'ADJUSTMENT') {
        refuse(
          422,
          'SERIALS_NEEDED',
          `"${name}" has serial numbers. Correct its stock under Stock in / out, which asks for them.`,
        )
      }
      // "1.5" becomes 1500. Zero is refused just like text that cannot be read, since a move of
      // nothing would say nothing.
      const millis = signedMillis(quantityDelta)
      if (!millis) return refuse(422, 'BAD_QUANTITY', 'Type a quantity with at most 3 decimals.')
      // Phones send the opening stock of a new item later, never a correction.
      if (sent.type !== 'OPENING' || millis < 0) must('inventory.write')
      // An empty day falls through to the day on which the request was made, which for goods sent
      // late may lie before today. That is why || stands here and not ??.
      const movedOn = upToToday(shop, movementDate || indiaDay(shop.madeAt()))
      // Checked on the final day and before the first write, so a closed year is left untouched.
      checkYearOpen(shop, movedOn)
      const move = { ...sent, millis, movedOn }
      const movesOf = (): StockMove[] => {
        // Opening stock is asked for first, so a project sent along with it makes no issue, and no
        // entry is added for it below either.
        if (sent.type === 'OPENING') return [openingStock(shop, move)]
        // What is issued to a project was there, and what comes back from it is as it was.
        if (contractProjectId) {
          // A missing reason is filled in on the move alone. The stock entry below keeps null for
          // it.
          return [{ ...move, type: 'ADJUSTMENT', reason: move.reason ?? 'ISSUED_SITE' }]
        }
        return typedCorrection(shop, move)
      }
      const moves = movesOf()
      // Has to come before the entry is added, so that a refused project leaves no entry behind.
      checkCharged(shop, contractProjectId)
      // A project finds what it was given by the entry.
      const issued =
        contractProjectId && sent.type !== 'OPENING'
          ? stockEntries(shop).add({
              direction: millis < 0 ? 'OUT' : 'IN',
              reason: sent.reason ?? null,
              contractProjectId,
              godownId: null,
              notes: sent.notes ?? null,
              lines: [{ productId: sent.productId, quantity: signedQuantity(Math.abs(millis)) }],
            })
          : null
      // A correction may come to several moves. All are booked under the same entry, if there is
      // one, and the answer carries the id of the first.
      const [id] = moves.map((one) => moveStock(shop, one, issued?.id))
      return {
        id,
        ...sent,
        quantityDelta: signedQuantity(millis),
        balanceAfter: signedQuantity(onHandOf(shop, sent.productId)),
        movementDate: movedOn,
      }
    }),

    'GET /inventory/not-taken-in': may('inventory.read', ({ shop }) => ({
      items: notTakenIn(shop),
    })),

    'GET /stock-movements': may('inventory.read', ({ shop, query }) =>
      pageOf(
        query,
        shop
          .rows<MoveRow>(
            `SELECT id, type, millis, moved_on, notes,
               sum(millis) OVER (ORDER BY moved_on, rowid) AS balance
             FROM stock_moves WHERE business_id = :business AND product_id = :productId
             ORDER BY moved_on DESC, rowid DESC`,
            { productId: query.productId ?? '' },
          )
          // A price that was put right moved no goods.
          .filter(({ millis }) => millis !== 0)
          .map((row) => ({
            id: row.id,
            type: row.type,
            quantityDelta: signedQuantity(row.millis),
            balanceAfter: signedQuantity(row.balance),
            movementDate: row.moved_on,
            notes: row.notes,
          })),
      ),
    ),

    'GET /inventory-items': may('inventory.read', ({ shop, query }) => {
      // Read once and passed on to the list, the low stock check and the rows, so that they all go
      // by the same figures.
      const stock = onHand(shop)
      const fits = stockList(shop, stock).filter((item) =>
        found(query.search, item.name, item.sku, item.barcode),
      )
      // Null means that nobody asked for low stock, and then deleted items are not held back here.
      const isBelow = query.belowReorder === 'true' ? lowStock(shop, stock) : null
      // Nobody orders again what was deleted.
      const isAsked = (item: Saved<Product>) => !isBelow || (item.isActive && isBelow(item))
      // Filtered and sorted before the page is cut, since otherwise each page would be in order
      // only within itself.
      const rows = fits.filter(isAsked).sort((a, b) => byName.compare(a.name, b.name))
      const page = pageOf(query, rows, 100)
      // Only what is sent is put together: a shop with ten thousand items asks for many pages.
      const items = page.items.map((item) => inventoryItem(shop, item, stock.get(item.id) ?? 0))
      return { ...page, items }
    }),

    'GET /inventory/batches': may(['inventory.read', 'billing.read'], ({ shop, query }) => ({
      items: batchesOf(shop, query.productId ?? ''),
    })),

    'GET /inventory/serials': may(['inventory.read', 'billing.read'], ({ shop, query }) => ({
      items: serialsInStock(shop.whole, query.productId ?? ''),
    })),

    'GET /inventory-items/by-product/{id}': may('inventory.read', ({ shop, params }) =>
      inventoryItem(shop, products(shop).get(params.id), onHandOf(shop, params.id)),
    ),

    'PATCH /inventory-items/{id}': evenLater('inventory.write', ({ shop, params, body }) => {
      // Looked up first, so that no levels are stored under an id that is no product.
      const item = products(shop).get(params.id)
      const levels = body(
        z.object({ reorderLevel: quantity.nullish(), overstockLevel: quantity.nullish() }),
      )
      levelsOf(shop).put(item.id, levels, { reorderLevel: null, overstockLevel: null })
      return inventoryItem(shop, item, onHandOf(shop, item.id))
    }),

    'GET /inventory/counts': may('inventory.read', ({ shop }) => ({
      items: sentCounts(shop, counts(shop).list({ newestFirst: true, limit: 100 })),
    })),
    'POST /inventory/counts': may('inventory.write', ({ shop, body }) => {
      const wanted = body(countScope)
      // A name for people, who write the day first.
      const nameOf = (what: string) => `${what}, ${dayDigits(indiaDay(shop.db.now()))}`
      // Each scope is looked up before the count begins, so an unknown category or godown starts
      // nothing. The name comes from the record found, not from what was sent.
      const start = (): Saved<StockCount> => {
        if (wanted.scope === 'ALL') return startCount(shop, nameOf('All items'))
        if (wanted.scope === 'GODOWN') {
          const { id: godownId, name } = godownInUse(shop, wanted.godownId)
          return startCount(shop, nameOf(name), { godownId })
        }
        const { id: categoryId, name } = categories(shop).get(wanted.categoryId)
        return startCount(shop, nameOf(name), { categoryId })
      }
      // sentCounts takes a list, so the new count goes in alone and comes out as the first.
      return sentCounts(shop, [start()])[0]
    }),
    'GET /inventory/counts/{id}': may('inventory.read', (call) =>
      countSheet(call.shop, call.params.id, viewerOf(call)),
    ),
    'PUT /inventory/counts/{id}/lines': may('inventory.write', (call) => {
      const { shop, params, body } = call
      saveCounted(shop, params.id, body(z.object({ lines: z.array(countedLine) })).lines)
      // Read again after saving, so the sheet includes the lines just sent.
      return countSheet(shop, params.id, viewerOf(call))
    }),
    'POST /inventory/counts/{id}/post': only(['owner', 'admin'], (call) => {
      const { shop, params, body } = call
      const { reason = null, isEntered } = body(postingInput)
      const posted = postCount(shop, params.id, reason, isEntered)
      // The sheet is read after posting. What postCount answers is laid over it and wins where
      // both have a field.
      return { ...countSheet(shop, params.id, viewerOf(call)), ...posted }
    }),
    'POST /inventory/counts/{id}/cancel': may('inventory.write', (call) => {
      // Whoever began one by mistake may end it; what others have counted is not theirs to drop.
      const isEmpty = Object.keys(counts(call.shop).get(call.params.id).counted).length === 0
      // Checked before the cancelling, so somebody without the role leaves the count as it is.
      if (!isEmpty) call.only('owner', 'admin')
      cancelCount(call.shop, call.params.id)
    }),
  },

  deeds: {
    'changed the stock': ['POST /stock-movements', 'PATCH /inventory-items/{id}'],
    'started a stock count': ['POST /inventory/counts'],
    'counted stock': ['PUT /inventory/counts/{id}/lines'],
    'changed the stock to what was counted': ['POST /inventory/counts/{id}/post'],
    'cancelled a stock count': ['POST /inventory/counts/{id}/cancel'],
  },
})

/** "5 kg" stands before "10 kg". */
const byName = new Intl.Collator('en-IN', { numeric: true })

/** One item has one stock record, which goes by the item's id. */
function inventoryItem(shop: Shop, product: Saved<Product>, millis: number) {
  // An item that was never given levels may have none here, and both are then sent as null.
  const levels = levelsOf(shop).find(product.id)
  const { id, name, sku, barcode, unit, isActive } = product
  // Stock above zero is proof enough that something came in, so everCameIn is asked only at zero
  // or below. An item that came in and sold out has 0 and is still told apart from one never
  // entered.
  return {
    id,
    productId: id,
    product: { id, name, sku, barcode, unit, isActive },
    quantityOnHand: signedQuantity(millis),
    // Of what the shop has never entered, nobody knows how much there is.
    hasComeIn: millis > 0 || everCameIn(shop, id),
    reorderLevel: levels?.reorderLevel ?? null,
    overstockLevel: levels?.overstockLevel ?? null,
  }
}
