import { randomUUID } from 'node:crypto'
import type { Records, Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { products } from '../items/items'
import { bookStock, signedMillis, signedQuantity } from './stock'

/**
 * Where goods were put without leaving the shop: what one place gives, another gets or the road has. The
 * stock itself is in `stock_moves` alone, so that no load ever changes how much there is.
 */
export const GODOWN_TABLES = `
  CREATE TABLE IF NOT EXISTS godown_moves (
    business_id TEXT NOT NULL,
    product_id TEXT NOT NULL,
    godown_id TEXT,
    millis INTEGER NOT NULL,
    moved_at TEXT NOT NULL,
    document_id TEXT NOT NULL
  ) STRICT;
  CREATE INDEX IF NOT EXISTS godown_moves_of_item
    ON godown_moves (business_id, product_id, godown_id, millis);
`

export interface Godown {
  name: string
  code?: string | null | undefined
  address?: string | null | undefined
  kind?: 'GODOWN' | 'SHOWROOM' | undefined
  /** Where goods leave from when nobody says otherwise. */
  isDefault: boolean
  isActive: boolean
}

export const godowns = (shop: Shop): Records<Godown> => shop.records<Godown>('godown', 'Godown')

/** What lies where, in thousandths, by the godown's id; the empty one stands for no place yet. */
export type Places = ReadonlyMap<string, number>

const NOWHERE = ''
/** The goods of a load that was sent are in no godown, and still the shop's. */
const ROAD = 'road'

/**
 * Where the stock of each item is. A till names no place: what it sells leaves the goods that have none, and
 * then the main godown. Now, or as it was at a moment.
 * @param besides a document whose own goods count as not moved
 */
export function placesOf(
  shop: Shop,
  productId: string | null = null,
  at: string | null = null,
  besides: string | null = null,
): ReadonlyMap<string, Places> {
  const places = placesNamed(shop, productId, at, besides)
  const main = mainOf(shop)?.id
  for (const own of main === undefined ? [] : places.values()) {
    const unplaced = own.get(NOWHERE) ?? 0
    if (unplaced >= 0) continue
    own.set(NOWHERE, 0)
    own.set(main!, (own.get(main!) ?? 0) + unplaced)
  }
  return places
}

/** Where goods are of which nobody says it. */
export const mainOf = (shop: Shop): Saved<Godown> | undefined =>
  godowns(shop)
    .list()
    .findLast(({ isDefault }) => isDefault)

/** The same by the places that papers name: below zero in none for what tills have sold out of the main godown. */
function placesNamed(
  shop: Shop,
  productId: string | null,
  at: string | null,
  besides: string | null,
): Map<string, Map<string, number>> {
  const known = new Set([
    ROAD,
    ...godowns(shop)
      .list()
      .map(({ id }) => id),
  ])
  const places = new Map<string, Map<string, number>>()
  // A condition that may be empty would read the moves of every item for that of one.
  const ofItem = productId === null ? '' : 'AND product_id = :productId'
  const rows = shop.rows<{ productId: string; godownId: string | null; millis: number }>(
    `SELECT product_id AS productId, godown_id AS godownId, sum(millis) AS millis FROM (
       SELECT product_id, godown_id, millis FROM stock_moves
       WHERE business_id = :business ${ofItem}
         AND (:at IS NULL OR moved_at <= :at) AND (:besides IS NULL OR document_id IS NOT :besides)
       UNION ALL
       SELECT product_id, godown_id, millis FROM godown_moves
       WHERE business_id = :business ${ofItem}
         AND (:at IS NULL OR moved_at <= :at) AND (:besides IS NULL OR document_id IS NOT :besides))
     GROUP BY product_id, godown_id`,
    { at, besides, ...(productId !== null && { productId }) },
  )
  for (const { productId: item, godownId, millis } of rows) {
    const own = places.get(item) ?? new Map<string, number>()
    places.set(item, own)
    const place = godownId && known.has(godownId) ? godownId : NOWHERE
    own.set(place, (own.get(place) ?? 0) + millis)
  }
  return places
}

const heldIn = (shop: Shop, productId: string, godownId: string): number =>
  Math.max(placesOf(shop, productId).get(productId)?.get(godownId) ?? 0, 0)

const unplacedOf = (shop: Shop, productId: string): number => heldIn(shop, productId, NOWHERE)

/** How much of what leaves a godown is there; the rest has to come from the goods without a place. */
export function takenFrom(
  shop: Shop,
  { productId, godownId, millis }: { productId: string; godownId: string; millis: number },
): number {
  const held = heldIn(shop, productId, godownId)
  if (millis > held + unplacedOf(shop, productId)) refuseMore(shop, { productId, godownId, held })
  return Math.min(millis, held)
}

interface Taken {
  godownId: string | null
  millis: number
}

/**
 * The places that so much of an item leaves, for goods that may have been put elsewhere since they came: first
 * the one named, then whatever has some.
 */
export function takenAnywhere(shop: Shop, wanted: Taken & { productId: string }): Taken[] {
  const taken = foundFor(shop, wanted)
  const left = taken.reduce((rest, { millis }) => rest - millis, wanted.millis)
  return left > 0 ? [...taken, { godownId: null, millis: left }] : taken
}

/** The same as far as there is some. What is on the road is in no place. */
function foundFor(
  shop: Shop,
  { productId, godownId, millis }: Taken & { productId: string },
): Taken[] {
  const places = placesOf(shop, productId).get(productId) ?? new Map<string, number>()
  const first = godownId ?? NOWHERE
  const others = [...places.keys()].filter((place) => place !== first && place !== ROAD)
  const taken: Taken[] = []
  let left = millis
  for (const place of [first, ...others]) {
    const part = Math.min(left, places.get(place) ?? 0)
    if (part <= 0) continue
    taken.push({ godownId: place || null, millis: part })
    left -= part
  }
  return taken
}

/** Undoes a document that brought goods. What was carried elsewhere since leaves the place where it is now. */
export function undoArrival(shop: Shop, documentId: string): void {
  const brought = shop.rows<Taken & { productId: string }>(
    `SELECT product_id AS productId, godown_id AS godownId, sum(millis) AS millis FROM stock_moves
     WHERE business_id = :business AND document_id = :documentId
     GROUP BY +product_id, godown_id HAVING sum(millis) > 0`,
    { documentId },
  )
  for (const one of brought) {
    const { productId, godownId: to } = one
    for (const { godownId: from, millis } of foundFor(shop, one)) {
      if (from !== to)
        put(shop, documentId, { productId, quantity: signedQuantity(millis), from, to })
    }
  }
  bookStock(shop, documentId, [])
}

function refuseMore(
  shop: Shop,
  { productId, godownId, held }: { productId: string; godownId: string; held: number },
): never {
  const { name } = godowns(shop).get(godownId)
  const item = products(shop).get(productId).name
  return refuse(409, 'NOT_THAT_MUCH', `${name} has only ${signedQuantity(held)} of ${item}.`, {
    productId,
  })
}

interface MovedLine {
  productId: string
  quantity: string
}

/** Call it before another godown becomes the main one: what tills have sold so far was not taken from there. */
export function settleMain(shop: Shop): void {
  const main = mainOf(shop)
  if (!main) return
  const id = randomUUID()
  for (const [productId, places] of placesNamed(shop, null, null, null)) {
    const sold = 0 - (places.get(NOWHERE) ?? 0)
    if (sold <= 0) continue
    put(shop, id, { productId, quantity: signedQuantity(sold), from: main.id, to: null })
  }
}

interface Put extends MovedLine {
  from: string | null
  to: string | null
  /** Now, unless it was found out later. */
  at?: string | undefined
}

function put(shop: Shop, documentId: string, { productId, quantity, from, to, at }: Put): void {
  const millis = signedMillis(quantity) ?? 0
  const write = (godownId: string | null, part: number) =>
    shop.run(
      `INSERT INTO godown_moves (business_id, product_id, godown_id, millis, moved_at, document_id)
       VALUES (:business, :productId, :godownId, :part, :at, :documentId)`,
      { productId, godownId, part, at: at ?? shop.db.stamp(), documentId },
    )
  write(from, -millis)
  write(to, millis)
}

/** Gives goods that have no place one. */
export function placeGoods(shop: Shop, godownId: string, lines: readonly MovedLine[]): void {
  godownInUse(shop, godownId)
  const id = randomUUID()
  for (const line of lines) {
    const { name } = products(shop).get(line.productId)
    const left = unplacedOf(shop, line.productId)
    if ((signedMillis(line.quantity) ?? 0) > left) {
      refuse(
        409,
        'NOT_THAT_MUCH',
        `Only ${signedQuantity(left)} of ${name} is not at any location yet.`,
        { productId: line.productId },
      )
    }
    put(shop, id, { ...line, from: null, to: godownId })
  }
}

/** What left a godown was there: as much as the record lacks comes from the goods without a place. */
export function placeWhatLeft(
  shop: Shop,
  documentId: string,
  { godownId, productIds }: { godownId: string; productIds: readonly string[] },
): void {
  for (const productId of new Set(productIds)) {
    const places = placesOf(shop, productId).get(productId)
    const short = -(places?.get(godownId) ?? 0)
    const millis = Math.min(short, places?.get(NOWHERE) ?? 0)
    if (millis <= 0) continue
    put(shop, documentId, {
      productId,
      quantity: signedQuantity(millis),
      from: null,
      to: godownId,
    })
  }
}

interface Missed {
  productId: string
  godownId: string
  /** Below zero for what a count did not find there. */
  millis: number
}

/**
 * What a count of one godown misses or finds, though it was only carried without a word: the shop has lost and won none
 * of it. What is missing covers what others have sold beyond all that ever came there. What is found had no place yet, and
 * where more was sold than ever came, all of it came from the others: until a bill that is typed later says otherwise.
 */
export function carriedUnsaid(
  shop: Shop,
  countId: string,
  { productId, godownId, millis }: Missed,
): Taken[] {
  const places = placesOf(shop, productId).get(productId) ?? new Map<string, number>()
  if (millis > 0) {
    const isShort = (places.get(godownId) ?? 0) < 0
    return foundFor(shop, { productId, godownId: null, millis }).filter(
      (one) => isShort || !one.godownId,
    )
  }
  let left = millis
  return [...places].flatMap(([place, held]) => {
    const placed = broughtTo(shop, place || null, { documentId: countId, productId })
    const part = Math.max(left, Math.min(held, placed))
    if (part >= 0 || place === godownId) return []
    left -= part
    return { godownId: place || null, millis: part }
  })
}

/** What a document has brought to a place so far, in thousandths; below zero for what it took from there. */
const broughtTo = (
  shop: Shop,
  place: string | null,
  { documentId, productId }: { documentId: string; productId: string },
): number =>
  shop.row<{ millis: number }>(
    `SELECT coalesce(sum(millis), 0) AS millis FROM godown_moves
     WHERE business_id = :business AND product_id = :productId AND godown_id IS :place
       AND document_id = :documentId`,
    { place, productId, documentId },
  )!.millis

/** Books what `carriedUnsaid` has found out. */
export function carry(
  shop: Shop,
  documentId: string,
  { productId, godownId, at }: Omit<Missed, 'millis'> & { at: string | undefined },
  carried: readonly Taken[],
): void {
  for (const { godownId: other, millis } of carried) {
    const quantity = signedQuantity(millis)
    put(shop, documentId, { productId, quantity, from: other, to: godownId, at })
  }
}

/** Everything that has no place yet; gives the number of items. */
export function placeAllGoods(shop: Shop, godownId: string): number {
  godownInUse(shop, godownId)
  const id = randomUUID()
  let count = 0
  for (const [productId, places] of placesOf(shop)) {
    const left = places.get(NOWHERE) ?? 0
    if (left <= 0) continue
    put(shop, id, { productId, quantity: signedQuantity(left), from: null, to: godownId })
    count++
  }
  return count
}

export function godownInUse(shop: Shop, id: string): Saved<Godown> {
  const godown = godowns(shop).get(id)
  if (!godown.isActive) {
    refuse(409, 'GODOWN_OFF', `${godown.name} is switched off. Switch it on first.`)
  }
  return godown
}

export interface StockTransfer {
  fromGodownId: string
  toGodownId: string
  status: 'IN_TRANSIT' | 'RECEIVED' | 'CANCELLED'
  dispatchedAt: string
  reference: string | null
  notes: string | null
  lines: readonly (MovedLine & { id: string })[]
}

export const transfers = (shop: Shop): Records<StockTransfer> =>
  shop.records<StockTransfer>('stockTransfer', 'Load')

export function sendLoad(
  shop: Shop,
  load: Pick<StockTransfer, 'fromGodownId' | 'toGodownId' | 'reference' | 'notes'> & {
    lines: readonly MovedLine[]
  },
): Saved<StockTransfer> {
  const { fromGodownId, toGodownId } = load
  if (fromGodownId === toGodownId) {
    refuse(422, 'SAME_GODOWN', 'Choose another godown to send the goods to.')
  }
  godownInUse(shop, fromGodownId)
  godownInUse(shop, toGodownId)
  const saved = transfers(shop).add({
    ...load,
    status: 'IN_TRANSIT',
    dispatchedAt: new Date(shop.madeAt()).toISOString(),
    lines: load.lines.map((line) => ({ ...line, id: randomUUID() })),
  })
  for (const line of saved.lines) {
    const { productId } = line
    const held = heldIn(shop, productId, fromGodownId)
    if ((signedMillis(line.quantity) ?? 0) > held) {
      refuseMore(shop, { productId, godownId: fromGodownId, held })
    }
    put(shop, saved.id, { ...line, from: fromGodownId, to: ROAD })
  }
  return saved
}

/** Ends the load at its destination or, when it comes back, where it was sent from. A repeat moves nothing. */
export function endLoad(
  shop: Shop,
  id: string,
  status: 'RECEIVED' | 'CANCELLED',
): Saved<StockTransfer> {
  const load = transfers(shop).get(id)
  if (load.status === status) return load
  if (load.status !== 'IN_TRANSIT') {
    refuse(
      409,
      'LOAD_ENDED',
      load.status === 'RECEIVED'
        ? 'This load has been received already.'
        : 'This load was cancelled already.',
    )
  }
  const to = status === 'RECEIVED' ? load.toGodownId : load.fromGodownId
  // A count may have found some of it there already.
  for (const { productId } of load.lines) {
    const millis = broughtTo(shop, ROAD, { documentId: id, productId })
    if (millis > 0) put(shop, id, { productId, quantity: signedQuantity(millis), from: ROAD, to })
  }
  return transfers(shop).change(id, { status })
}

/** Some goods of a load were there at a moment, though it is marked as received only later, or not yet. */
export function cameBy(
  shop: Shop,
  { id, toGodownId }: Saved<StockTransfer>,
  { productId, quantity }: MovedLine,
  at: string,
): void {
  if (broughtTo(shop, ROAD, { documentId: id, productId }) > 0) {
    put(shop, id, { productId, quantity, from: ROAD, to: toGodownId, at })
    return
  }
  shop.run(
    `UPDATE godown_moves SET moved_at = :at
     WHERE business_id = :business AND product_id = :productId AND document_id = :id
       AND moved_at > :at`,
    { id, productId, at },
  )
}
