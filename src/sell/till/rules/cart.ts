import { millisToQtyString, qtyToMillis } from '#/billing/units'
import type { PosPayMode } from './posConfig'
import type { CounterRx } from './prescription'

/** One line of a bill in the making. */
export interface CartLine {
  key: string
  /** The item's id on this phone. */
  productId: string
  /** As typed or stepped. */
  qty: string
  /** A price of the line's own, as an ornament has by its weight; the item then needs none. */
  unitPricePaise?: number
  /** What a gram of an ornament costs today, while its price is by a lower rate that is held for the customer. */
  dayRatePaise?: number
  /** Of a price that a scale printed; else the item says it. */
  priceIncludesTax?: boolean
  tradeFields?: Record<string, unknown>
  /** Shown before the price, such as metal, purity and weight. */
  detail?: string
  batchId?: string
  /** One for each piece. */
  serials?: string[]
  note?: string
}

/** A price that is not the catalogue's, and what it was made from. */
export type OwnPrice = Pick<
  CartLine,
  'unitPricePaise' | 'priceIncludesTax' | 'tradeFields' | 'detail'
>

export function ownPriceOf(line: OwnPrice): OwnPrice {
  const { unitPricePaise, priceIncludesTax, tradeFields, detail } = line
  return {
    ...(unitPricePaise === undefined ? {} : { unitPricePaise }),
    ...(tradeFields === undefined ? {} : { tradeFields }),
    ...(priceIncludesTax === undefined ? {} : { priceIncludesTax }),
    ...(detail === undefined ? {} : { detail }),
  }
}

/** How a sale ended, for the box that tells the change to give. */
export interface SaleEnd {
  mode: PosPayMode
  split: boolean
  changePaise: number
  /** What stays owed on purpose. */
  duePaise: number
}

/** The bill of this cart. It is kept before the bill is written, so that there may be none yet. */
export interface CartBill {
  invoiceId: string
  /** What the cart was then, by `cartContent`. */
  content: string
  /** Kept before the sale is: a till that was switched off at that moment still tells the change. */
  end?: SaleEnd
}

export interface CounterCart {
  lines: CartLine[]
  /** Null for whoever walks in. */
  customerId: string | null
  discountBps?: number
  discountPaise?: number
  rx?: CounterRx
  bill?: CartBill
  /** Codes that no item had: their packets lie on the counter, and on no bill. */
  missed?: readonly string[]
}

/** A discount on the whole bill: a percentage, an amount, or neither. */
export interface CartDiscount {
  bps?: number
  paise?: number
}

export const EMPTY_CART: CounterCart = { lines: [], customerId: null }

/**
 * A cart whose customer has gone: the next one begins without their name and their discount. Only its bill
 * is named until that is taken back.
 */
export const emptied = ({ bill }: CounterCart): CounterCart => ({
  ...EMPTY_CART,
  ...(bill ? { bill } : {}),
})

export function discountOf({ discountBps, discountPaise }: CounterCart): CartDiscount {
  if (discountBps) return { bps: discountBps }
  return discountPaise ? { paise: discountPaise } : {}
}

/** As somebody weighs: ".5" is half a kilo. */
export const typedQty = (text: string): string => (text.startsWith('.') ? `0${text}` : text)

/** Never below one whole unit. */
export const stepQty = (qty: string, step: number): string =>
  millisToQtyString(Math.max(1000, (qtyToMillis(qty) ?? 1000) + step * 1000))

/** Less of it is nothing. An empty box is not one yet. */
export const isLastOne = (qty: string): boolean => /\d/.test(qty) && Number(qty) <= 1

const isPlain = ({ tradeFields, unitPricePaise }: CartLine): boolean =>
  tradeFields === undefined && unitPricePaise === undefined

/**
 * Picking an item again adds one to its plain line; whatever has a price of its own is a new line. A batch is none: a
 * bill takes one for each item, and could not be paid with a second line beside it.
 */
export function addItem(
  lines: readonly CartLine[],
  productId: string,
  qty = '1',
  key = productId,
  extras?: Omit<Partial<CartLine>, 'key' | 'productId' | 'qty'>,
): CartLine[] {
  const plain = extras
    ? -1
    : lines.findIndex((line) => line.productId === productId && isPlain(line))
  if (plain < 0 || qty !== '1') return [...lines, { key, productId, qty, ...extras }]
  return lines.map((line, i) => (i === plain ? { ...line, qty: stepQty(line.qty, 1) } : line))
}

/** A pack by its code: with its serial number, and once however often it is read. */
export function addPack(
  lines: readonly CartLine[],
  productId: string,
  serial: string,
  key: string,
): CartLine[] | null {
  const isThere = lines.some(
    (line) => line.productId === productId && line.serials?.includes(serial),
  )
  if (isThere) return null
  return addItem(lines, productId, '1', key).map((line) =>
    lines.includes(line) ? line : { ...line, serials: [...(line.serials ?? []), serial] },
  )
}

/** A strip by its code, of an item that is counted in tablets. */
export const addStrip = (
  lines: readonly CartLine[],
  productId: string,
  tablets: number,
  key: string,
): CartLine[] =>
  addItem(lines, productId, '1', key).map((line) =>
    lines.includes(line) ? line : { ...line, qty: stepQty(line.qty, tablets - 1) },
  )

/**
 * The batch that a pack's code names, for all of its item. Where it holds too little for them the packs came from
 * several, and what expires first goes first.
 */
export function withBatchRead(
  lines: readonly CartLine[],
  productId: string,
  { batchId, quantityInStock }: { batchId: string; quantityInStock: string },
): CartLine[] {
  const wanted = lines
    .filter((line) => line.productId === productId)
    .reduce((sum, { qty }) => sum + (qtyToMillis(qty) ?? 0), 0)
  const isEnough = wanted <= Number(quantityInStock) * 1000
  return lines.map((line) => {
    if (line.productId !== productId) return line
    const { batchId: _before, ...others } = line
    return isEnough ? { ...others, batchId } : others
  })
}

/**
 * What was read since the cart was as `before`, as lines of their own: whoever puts a cart aside must leave
 * it on the bill.
 */
export function readSince(before: readonly CartLine[], now: readonly CartLine[]): CartLine[] {
  const old = new Map(before.map(({ key, qty }) => [key, qty]))
  return now.flatMap((line) => {
    const qty = old.get(line.key)
    if (qty === undefined) return line
    const more = (qtyToMillis(line.qty) ?? 0) - (qtyToMillis(qty) ?? 0)
    return more > 0 ? { ...line, key: `${line.key}+`, qty: millisToQtyString(more) } : []
  })
}
