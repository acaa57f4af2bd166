/*
 * Keeps rate books, each as a short record for the list and a separate one with all of its rows.
 * Both share one id, and each write that touches the rows also sets the count in the book, so the
 * two must be changed together. Searching reads the rows alone and filters them in memory.
 */
import { z } from 'zod'
import type { RateBook, RateBookItem } from '#/desks/projects/types/works'
import { paise, text } from '#server/frame/input'
import { found } from '#server/frame/pages'
import type { Records, Saved } from '#server/frame/records'
import type { Shop } from '#server/frame/shop'
import { words } from '#server/frame/typedInput'

interface Book {
  name: string
  kind: RateBook['kind']
  authority: string | null
  /**
   * A copy of the number of rows, so that the list can tell it without loading them.
   */
  itemCount: number
  isActive: boolean
}

/** Apart from the book, whose list is read much more often: there are thousands of them. */
interface Rates {
  items: readonly RateBookItem[]
}

const books = (shop: Shop): Records<Book> => shop.records<Book>('contractRateBook', 'Rate book')
const rates = (shop: Shop): Records<Rates> => shop.records<Rates>('contractRates', 'Rate book')

/**
 * Code, description and unit may be empty after trimming, but each row needs a rate of at least
 * one paisa.
 */
export const rateBookInput = z.object({
  name: text(120),
  kind: z.enum(['DSR', 'SOR', 'OTHER']),
  authority: words(120).optional(),
  items: z
    .array(
      z.object({
        code: z.string().trim().max(60),
        description: z.string().trim().max(2000),
        unit: z.string().trim().max(30),
        ratePaise: paise.min(1),
      }),
    )
    .min(1, 'Paste the rows of the book')
    .max(20_000),
})

type Sent = z.output<typeof rateBookInput>

/**
 * An id is the place in the list, from "1" on. After a new edition the same id may stand for
 * another row, so it means something only within the edition it was read from.
 */
const withIds = (items: Sent['items']): Rates => ({
  items: items.map((item, at) => ({ ...item, id: String(at + 1) })),
})

export const bookList = (shop: Shop): { items: Saved<Book>[] } => ({
  items: books(shop).list({ newestFirst: true }),
})

export function addBook(shop: Shop, { items, authority = null, ...sent }: Sent): Saved<Book> {
  const book = books(shop).add({ ...sent, authority, itemCount: items.length, isActive: true })
  rates(shop).add(withIds(items), book.id)
  return book
}

/** A new edition in the place of the old one. Bills of quantities keep the rates that they took. */
export function loadBookAnew(
  shop: Shop,
  id: string,
  { items, authority = null, ...sent }: Sent,
): Saved<Book> {
  // An authority that is left out is cleared to null. Whether the book is active is not touched:
  // one that was switched off stays off.
  const book = books(shop).change(id, { ...sent, authority, itemCount: items.length })
  // The rows are replaced as a whole, so nothing of the old edition is mixed in.
  rates(shop).replace(id, withIds(items))
  return book
}

export const switchBook = (shop: Shop, id: string, isActive: boolean): Saved<Book> =>
  books(shop).change(id, { isActive })

export const ratesIn = (shop: Shop, id: string, search: string | undefined): RateBookItem[] =>
  rates(shop)
    .get(id)
    .items.filter(({ code, description }) => found(search, code, description))
