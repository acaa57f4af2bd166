/*
 * Keeps the number ranges of paper receipt books and works out which number a receipt takes. A
 * book does not store what is used in it: that is read each time from the receipts that carry its
 * id. The list of open books and the check of a single page share that reading and the same rule
 * for the next number. The page check stores nothing, so a number counts as used only once a
 * receipt record holds it.
 */
import { z } from 'zod'
import type { ReceiptBook } from '#/desks/memberships/rules/cableDesk'
import { text } from '../../frame/input'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'

/**
 * Counts both ends: 1 to 2001 has a difference of 2000 and passes, 1 to 2002 has 2001 and is
 * refused. It also bounds the loop in nextIn.
 */
const MOST_RECEIPTS = 2001

/**
 * Each number is checked by itself here. That the last is not below the first is left to addBook.
 */
export const bookInput = z.object({
  collectorUserId: text(100),
  label: text(30),
  fromNo: z.int().min(1).max(99_999_999),
  toNo: z.int().min(1).max(99_999_999),
})

export interface Book extends z.output<typeof bookInput> {
  closedAt: string | null
}

/** Money that a collector took, on the payment that it is. */
export interface Receipt {
  enrolmentId: string
  paymentId: string
  collectorUserId: string
  bookId: string | null
  receiptNo: number | null
  day: string
}

const books = (shop: Shop) => shop.records<Book>('receiptBook', 'Receipt book')

export const receipts = (shop: Shop) => shop.records<Receipt>('doorReceipt', 'Receipt')

/**
 * SQLite uses an index on an expression only for queries that spell the same json_extract, and a
 * partial one only where the query limits the kind as well.
 */
export const RECEIPT_INDEX = `
  CREATE INDEX IF NOT EXISTS receipts_by_enrolment ON records (business_id, json_extract(data, '$.enrolmentId'))
    WHERE kind = 'doorReceipt';
  CREATE INDEX IF NOT EXISTS receipts_by_book ON records (business_id, json_extract(data, '$.bookId'))
    WHERE kind = 'doorReceipt';
  CREATE INDEX IF NOT EXISTS receipts_by_day ON records (business_id, json_extract(data, '$.day'))
    WHERE kind = 'doorReceipt';
`

interface Collector {
  userId: string
  name: string
}

/** Whoever works in the shop, but not those who only read. */
export const collectors = (shop: Shop): Collector[] =>
  shop.rows<Collector>(
    `SELECT user_id AS userId, name FROM members JOIN users ON users.id = user_id
     WHERE members.business_id = :business AND role NOT IN ('viewer', 'ca') ORDER BY name`,
  )

/** Also of somebody who has left since. */
export const collectorName = (shop: Shop, userId: string): string =>
  shop.db.row<{ name: string }>('SELECT name FROM users WHERE id = :userId', { userId })?.name ?? ''

/**
 * Receipts without a number fall out through the empty array, so they take no page.
 */
const usedIn = (shop: Shop, bookId: string): Set<number> =>
  new Set(
    receipts(shop)
      .list({ where: { bookId } })
      .flatMap(({ receiptNo }) => receiptNo ?? []),
  )

/** Paper is written on page by page: after the last one, and only then what was left out before. */
function nextIn({ fromNo, toNo }: Book, used: ReadonlySet<number>): number | null {
  // In an unused book this is fromNo - 1, so the first number comes next. With 1, 2 and 5 used of
  // 1 to 50 the next is 6; 3 and 4 come only once 50 is used.
  const last = Math.max(fromNo - 1, ...used)
  if (last < toNo) return last + 1
  for (let no = fromNo; no <= toNo; no += 1) if (!used.has(no)) return no
  return null
}

export const bookList = (shop: Shop): ReceiptBook[] =>
  books(shop)
    .list({ where: { closedAt: null } })
    .map((book) => {
      const { id, label, collectorUserId, fromNo, toNo } = book
      const used = usedIn(shop, id)
      // A full book shows its last number as nextNo, so only left tells that nothing is free. With
      // 3 used of 101 to 150, left is 50 - 3 = 47.
      return {
        id,
        label,
        collectorUserId,
        collectorName: collectorName(shop, collectorUserId),
        fromNo,
        toNo,
        nextNo: nextIn(book, used) ?? toNo,
        left: toNo - fromNo + 1 - used.size,
      }
    })

export function addBook(shop: Shop, sent: z.output<typeof bookInput>): Saved<Book> {
  const { collectorUserId, label, fromNo, toNo } = sent
  if (!collectors(shop).some(({ userId }) => userId === collectorUserId)) {
    refuse(404, 'NOT_FOUND', 'Collector not found')
  }
  if (toNo < fromNo || toNo - fromNo >= MOST_RECEIPTS) {
    refuse(422, 'BAD_BOOK', 'A book has 1 to 2001 numbers, the last not below the first.')
  }
  // Closed books count here too. Ranges clash if they share even one number, as 1 to 50 and 50 to
  // 90 do; the same label on separate ranges is fine.
  const twin = books(shop)
    .list()
    .find(
      (book) =>
        book.label.toLowerCase() === label.toLowerCase() &&
        book.fromNo <= toNo &&
        book.toNo >= fromNo,
    )
  if (twin) {
    refuse(
      409,
      'BOOK_THERE',
      `${twin.label} has some of these numbers already. Give it another name.`,
    )
  }
  return books(shop).add({ ...sent, closedAt: null })
}

export function closeBook(shop: Shop, id: string): void {
  // Closing again keeps the first time, because pageOfBook compares the time of a receipt with it.
  if (!books(shop).get(id).closedAt) books(shop).change(id, { closedAt: shop.db.stamp() })
}

/** The page that a receipt was written on, and whose book that is. */
export function pageOfBook(shop: Shop, id: string, typedNo: number | null) {
  const book = books(shop).get(id)
  const { label, collectorUserId, fromNo, toNo, closedAt } = book
  // What was written before it was closed may reach the shop later.
  if (closedAt && shop.madeAt() >= Date.parse(closedAt)) {
    refuse(409, 'BOOK_CLOSED', `${label} is closed.`)
  }
  const used = usedIn(shop, id)
  // A typed number wins over the next one, so a gap can be filled before the book reaches its end.
  const receiptNo = typedNo ?? nextIn(book, used)
  if (receiptNo === null) return refuse(409, 'BOOK_FULL', `${label} has no number left.`)
  if (receiptNo < fromNo || receiptNo > toNo) {
    refuse(422, 'NOT_IN_BOOK', `${label} has the numbers ${fromNo} to ${toNo}.`)
  }
  if (used.has(receiptNo)) {
    refuse(409, 'RECEIPT_USED', `Receipt ${receiptNo} of ${label} was used already.`)
  }
  return { receiptNo, collectorUserId, label }
}

export const labelOf = (shop: Shop, bookId: string | null): string | null =>
  bookId && (books(shop).find(bookId)?.label ?? null)
