import { sumOf } from '#/billing/sumOf'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { fromJson } from '../../frame/trusted'
import { type Product, products } from '../items/items'
import { pieceName, type SerialPiece, type SerialSold, serials } from './pieces'

type EventKind = 'PURCHASED' | 'STOCK_IN' | 'SOLD' | 'RETURNED' | 'REMOVED'

export interface SerialEvent {
  at: string
  kind: EventKind
  documentNumber: string | null
  partyName: string | null
}

interface Moved {
  productId: string
  serialNo: string
  pieces: number
  at: string
  documentId: string | null
}

interface Paper {
  kind: string
  number: string | null
  party: string | null
}

/** The papers on which pieces move, and where each keeps its number. */
const NUMBERS: Readonly<Record<string, string>> = {
  invoice: 'invoiceNumber',
  deliveryChallan: 'challanNumber',
  creditNote: 'creditNoteNumber',
  purchaseBill: 'billNumber',
  purchaseDebitNote: 'debitNoteNumber',
  stockEntry: '',
}

const NO_PAPER: Paper = { kind: '', number: null, party: null }

/** The documents on which pieces came and went. */
function papersOf(shop: Shop, ids: readonly string[]): ReadonlyMap<string, Paper> {
  const rows = shop.rows<{ id: string; kind: string; data: string }>(
    `SELECT id, kind, data FROM records
     WHERE business_id = :business AND kind IN (SELECT value FROM json_each(:kinds))
       AND id IN (SELECT value FROM json_each(:ids))`,
    { ids: JSON.stringify([...new Set(ids)]), kinds: JSON.stringify(Object.keys(NUMBERS)) },
  )
  // Whoever sees only their own bills is not told who bought on another one.
  const showsParty = !shop.isLimited
  return new Map(
    rows.map(({ id, kind, data }) => {
      const paper = fromJson<Record<string, string | null | undefined>>(data)
      const { buyerSnapshot } = fromJson<{ buyerSnapshot?: { displayName: string } }>(data)
      const number = paper[NUMBERS[kind] ?? ''] ?? null
      const party = buyerSnapshot?.displayName ?? paper['vendorName'] ?? null
      return [id, { kind, number, party: showsParty ? party : null }]
    }),
  )
}

/** Where nobody bought what leaves. */
const OWN = ['stockEntry', 'purchaseBill', 'purchaseDebitNote']

function kindOf({ kind }: Paper, pieces: number): EventKind {
  if (pieces < 0) return OWN.includes(kind) ? 'REMOVED' : 'SOLD'
  if (kind === 'purchaseBill') return 'PURCHASED'
  return kind === 'stockEntry' || kind === '' ? 'STOCK_IN' : 'RETURNED'
}

/**
 * With what a piece left the shop, if it is gone. The last movement does not tell: a bill that is cancelled today may
 * be an older one, whose piece had come back and was sold again since.
 */
function leftWith(moves: readonly Moved[]): Moved | undefined {
  const balance = (some: readonly Moved[] = []) => sumOf(some, ({ pieces }) => pieces)
  if (balance(moves) >= 0) return undefined
  const byPaper = Map.groupBy(moves, ({ documentId }) => documentId)
  return moves.findLast(
    ({ documentId, pieces }) => pieces < 0 && balance(byPaper.get(documentId)) < 0,
  )
}

/** One that nobody took in has no record, and no day on which it came. */
interface KnownPiece extends SerialPiece {
  id: string
  createdAt?: string
}

/**
 * The pieces that were taken in, and those that were sold without it: a new shop bills its phones before it enters their
 * purchase, and their buyers come back all the same.
 */
export function knownPieces(shop: Shop, productId = ''): KnownPiece[] {
  const takenIn = serials(shop).list(productId ? { where: { productId } } : {})
  const names = new Set(takenIn.map(pieceName))
  const sold = shop.rows<SerialSold>(
    `SELECT product_id AS productId, serial_no AS serialNo FROM serial_moves
     WHERE business_id = :business AND (:productId = '' OR product_id = :productId)
     GROUP BY product_id, serial_no HAVING sum(pieces) < 0`,
    { productId },
  )
  const others = sold.map((piece) => ({ ...piece, id: pieceName(piece) }))
  return [...takenIn, ...others.filter(({ id }) => !names.has(id))]
}

/** Every piece that has a number of its own, with all that happened to it. */
export function serialUnits(shop: Shop, pieces: readonly KnownPiece[]) {
  const moves = Map.groupBy(
    shop.rows<Moved>(
      `SELECT product_id AS productId, serial_no AS serialNo, pieces, moved_at AS at,
         document_id AS documentId
       FROM serial_moves WHERE business_id = :business ORDER BY moved_at, rowid`,
    ),
    pieceName,
  )
  const papers = papersOf(
    shop,
    pieces.flatMap((piece) => [
      piece.documentId ?? '',
      ...(moves.get(pieceName(piece)) ?? []).map(({ documentId }) => documentId ?? ''),
    ]),
  )
  const names = new Map<string, string>()
  return pieces.map((piece) => {
    const { id, productId, serialNo, createdAt, documentId = null } = piece
    const arrived = createdAt ? [{ productId, serialNo, pieces: 1, at: createdAt, documentId }] : []
    const moved = moves.get(pieceName(piece)) ?? []
    const eventOf = (move: Moved): SerialEvent => {
      const paper = papers.get(move.documentId ?? '') ?? NO_PAPER
      const { number: documentNumber, party: partyName } = paper
      return { at: move.at, kind: kindOf(paper, move.pieces), documentNumber, partyName }
    }
    const events = [...arrived, ...moved].map(eventOf)
    const left = leftWith(moved)
    const gone = left && eventOf(left)
    const came = events.findLast(({ kind }) => kind === 'PURCHASED' || kind === 'STOCK_IN')
    const name = names.get(productId) ?? products(shop).find(productId)?.name ?? ''
    names.set(productId, name)
    return {
      id,
      serialNo,
      productId,
      product: { name },
      events,
      imei2: piece.imei2 ?? null,
      colour: piece.colour ?? null,
      engineNo: piece.engineNo ?? null,
      keyNo: piece.keyNo ?? null,
      status: gone?.kind ?? 'IN_STOCK',
      supplierName: came?.kind === 'PURCHASED' ? came.partyName : null,
      customerName: gone?.kind === 'SOLD' ? gone.partyName : null,
      receivedAt: createdAt && (came?.at ?? createdAt),
    }
  })
}

type Unit = ReturnType<typeof serialUnits>[number]

/** How many pieces of each item are there, were sold, and are gone otherwise; also where none has come yet. */
export function serialCounts(
  units: readonly Unit[],
  tracked: readonly Pick<Saved<Product>, 'id' | 'name'>[],
) {
  const count = (list: readonly Unit[], status: string) =>
    list.filter((unit) => unit.status === status).length
  const byItem = Map.groupBy(units, ({ productId }) => productId)
  const names = new Map([
    ...tracked.map(({ id, name }) => [id, name] as const),
    ...units.map(({ productId, product }) => [productId, product.name] as const),
  ])
  return [...names]
    .map(([productId, name]) => {
      const list = byItem.get(productId) ?? []
      return {
        productId,
        name,
        inStock: count(list, 'IN_STOCK'),
        sold: count(list, 'SOLD'),
        removed: count(list, 'REMOVED'),
      }
    })
    .sort((a, b) => a.name.localeCompare(b.name))
}

const MOST_FOUND = 20

/** Units by any part of a number of theirs. */
export function findSerials(shop: Shop, search: string) {
  const sought = search.trim().toUpperCase()
  const isMeant = (number: string | undefined) => number?.toUpperCase().includes(sought) === true
  return serialUnits(
    shop,
    knownPieces(shop)
      .filter(({ serialNo, imei2, engineNo }) => [serialNo, imei2, engineNo].some(isMeant))
      .slice(0, MOST_FOUND),
  )
}
