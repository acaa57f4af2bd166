/*
 * Fills a demo shop of the garments industry with wholesale records, and does nothing for another
 * industry. Settings come first, then cloth rolls and bundles, then an agent and an issued bill
 * for each row of BROUGHT. Each billed sale comes back as the body of a bale, and those bodies
 * feed the last step, which saves bales and moves some of them on. Items and customers are looked
 * up by name among what the shop already holds, so they must be seeded before; a missing one skips
 * its part without an error.
 */
import { indiaDay } from '#/billing/indiaDay'
import type { BaleBody } from '#/desks/retail/garments/client'
import { createDraft, issueBill } from '../core/bills/bills'
import { businessOf } from '../core/business/business'
import { openingStock } from '../core/figures/costs'
import { saveAgent } from '../core/garments/agents'
import { deliverBale, dispatchBales, saveBale } from '../core/garments/bales'
import { saveBundle } from '../core/garments/bundles'
import { cutRoll, listRolls, receiveRolls } from '../core/garments/rolls'
import { saveWholesaleSettings } from '../core/garments/wholesaleSettings'
import { products } from '../core/items/items'
import { contacts } from '../core/parties/parties'
import { moveStock } from '../core/stock/stock'
import type { Shop } from '../frame/shop'

const DAY_MS = 86_400_000

/** Roll, metres, shade and lot; of the second and third something was cut. */
const ROLLS = [
  ['T-301', '42', 'Steel grey', 'L-18'],
  ['T-302', '38.5', 'Steel grey', 'L-18'],
  ['T-303', '12.2', 'Navy blue', 'L-21'],
] as const

/** Agent, rate, buyer, item, how many, and days ago. */
const BROUGHT = [
  ['Dinesh Dalal', 200, 'Hotel Sagar', 'Silk saree', '6', 6],
  ['Mukesh Brokers', 150, 'Kavita Nair', 'Cotton kurti', '12', 3],
] as const

/** What a clothes shop has that sells to other shops, too. */
export function seedWholesale(shop: Shop): void {
  if (businessOf(shop).industryType !== 'garments') return
  // Saved before the rolls, so the cuts below are made with these settings in place.
  saveWholesaleSettings(shop, {
    cutStepMetres: '0.5',
    cutMode: 'UP',
    fentBelowMetres: '3',
    agentRateBps: 200,
  })
  seedRolls(shop)
  seedBundles(shop)
  // A sale whose buyer or item is missing gives null and is filtered out below, so it gets no
  // bale.
  const billed = BROUGHT.map((sale) => seedAgent(shop, sale))
  seedBales(
    shop,
    billed.filter((bale) => bale !== null),
  )
}

const itemNamed = (shop: Shop, start: string) =>
  products(shop)
    .list()
    .find(({ name }) => name.startsWith(start))

function seedRolls(shop: Shop): void {
  const cloth = itemNamed(shop, 'Cotton suiting')
  if (!cloth) return
  // Lengths go in as decimal strings; together they are 42 + 38.5 + 12.2 = 92.7 metres, the 92_700
  // thousandths booked as opening stock below. Change one and the other must follow.
  receiveRolls(shop, {
    productId: cloth.id,
    supplierName: 'Sahyadri Mills',
    rolls: ROLLS.map(([rollNo, length, shade, dyeLot]) => ({
      rollNo,
      length,
      unitKind: 'THAN',
      shade,
      dyeLot,
    })),
  })
  // The item has as much, and what the shelf had of it.
  moveStock(
    shop,
    openingStock(shop, {
      productId: cloth.id,
      millis: 92_700,
      movedOn: indiaDay(shop.db.now()),
    }),
  )
  // Counts on the list giving the newest roll first. Then 9.4 of the 12.2 metres of T-303 are cut,
  // and what is left is under the 3 metres of fentBelowMetres.
  const [last, second] = listRolls(shop, { status: 'LIVE' }).items
  if (second) cutRoll(shop, second.id, '5.7')
  if (last) cutRoll(shop, last.id, '9.4')
}

function seedBundles(shop: Shop): void {
  const sizes = products(shop)
    .list()
    .filter(({ name, parentProductId }) => parentProductId && name.endsWith('White'))
    .slice(0, 4)
  // Quantities go by position, so four sizes get 1, 2, 2, 1 and three get 1, 2, 2. A single size
  // makes no pack.
  if (sizes.length > 1) {
    saveBundle(shop, null, {
      kind: 'PACK',
      name: 'Kurta pack, white',
      lines: sizes.map(({ id }, at) => ({ productId: id, quantity: [1, 2, 2, 1][at] ?? 1 })),
    })
  }
  // The empty array makes flatMap drop a name that is not found, so the length check sees only
  // real items.
  const parts = ['Cotton kurti', 'Dupatta'].flatMap((name) => itemNamed(shop, name) ?? [])
  if (parts.length < 2) return
  saveBundle(shop, null, {
    kind: 'SET',
    name: 'Kurti with dupatta',
    lines: parts.map(({ id }) => ({ productId: id, quantity: 1 })),
  })
}

function seedAgent(
  shop: Shop,
  [name, rateBps, displayName, item, quantity, daysAgo]: (typeof BROUGHT)[number],
): BaleBody | null {
  // The agent is saved before the bill names him, and stays even when the sale is skipped.
  saveAgent(shop, null, { name, rateBps })
  const customer = contacts(shop).first({ displayName })
  const sold = itemNamed(shop, item)
  if (!customer || !sold) return null
  const { id: invoiceId } = createDraft(shop, {
    contactId: customer.id,
    invoiceDate: new Date(shop.db.now() - daysAgo * DAY_MS).toISOString(),
    tradeFields: { agentName: name },
    lines: [{ productId: sold.id, quantity, priceIncludesTax: true }],
  })
  issueBill(shop, invoiceId)
  const line = { productId: sold.id, description: sold.name, quantity, unit: 'PCS' }
  return { contactId: customer.id, invoiceId, lines: [line] }
}

/** One in every state. */
function seedBales(shop: Shop, billed: readonly BaleBody[]): void {
  // Needs two billed sales. With fewer, the bales already saved stay undispatched.
  const [arrived, going] = billed.map((body) => saveBale(shop, null, body))
  const waits = billed[1]
  if (!arrived || !going || !waits) return
  dispatchBales(shop, { baleIds: [arrived.id], lrNo: '48211', transporterName: 'Patel Roadways' })
  deliverBale(shop, arrived.id)
  dispatchBales(shop, {
    baleIds: [going.id],
    lrNo: '7719',
    transporterName: 'Shree Cargo',
    vehicleNo: 'GJ 23 X 4410',
  })
  // A further bale for the second bill, left undispatched.
  saveBale(shop, null, { ...waits, notes: 'Second half of the order' })
}
