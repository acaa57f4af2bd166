import { type CartLine, type CounterCart, discountOf, type OwnPrice, ownPriceOf } from './cart'
import { readCart } from './readCart'

/** The phone's own list of them. */
export const HELD_FILE = 'held-bills.json'

/** The most bills that one phone holds. */
export const HELD_MAX = 10

type KeptOfLine = Pick<CartLine, 'productId' | 'qty'> & OwnPrice

/** What rebuilds a bill. Whoever holds one may add fields of its own; they come back unchanged. */
export interface HeldForm {
  customerId: string | null
  lines: (KeptOfLine & { price?: string })[]
  /** The earlier day that the bill has. The counter, which sells now, leaves such a one to whoever chose it. */
  billDay?: string
  /** It had a discount, which whoever stands there when it comes back may not be allowed to give. */
  hadDiscount?: true
  /** The codes that no item had. */
  missed?: readonly string[]
  /** The whole cart, when a bill was written for it already: it must come back as that bill says. */
  cart?: CounterCart
}

export interface HeldBill {
  id: string
  heldAt: string
  /** Shown in the list; empty for whoever walks in. */
  customer: string
  /** How many there are. */
  lines: number
  /** Tells two walk-ins apart; missing on a bill that an older version held. */
  totalPaise?: number
  form: HeldForm
}

/** Null when the phone holds as many as it can. */
export function addHeld(held: readonly HeldBill[], bill: HeldBill): HeldBill[] | null {
  if (held.some(({ id }) => id === bill.id)) {
    return held.map((one) => (one.id === bill.id ? bill : one))
  }
  return held.length < HELD_MAX ? [bill, ...held] : null
}

export function takeHeld(
  held: readonly HeldBill[],
  id: string,
): { bill: HeldBill; rest: HeldBill[] } | null {
  const bill = held.find((one) => one.id === id)
  return bill ? { bill, rest: held.filter((one) => one.id !== id) } : null
}

export const heldParts = ({ customer, lines }: HeldBill): { who: string; lines: number } => ({
  who: customer.trim(),
  lines,
})

const isFields = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null

export const isHeldForm = (value: unknown): value is HeldForm =>
  isFields(value) &&
  (value['customerId'] === null || typeof value['customerId'] === 'string') &&
  Array.isArray(value['lines']) &&
  value['lines'].every(
    (line) =>
      isFields(line) && typeof line['productId'] === 'string' && typeof line['qty'] === 'string',
  )

function heldBill(value: unknown, isForm: (form: unknown) => form is HeldForm): HeldBill | null {
  if (!isFields(value)) return null
  const { id, heldAt, customer, lines, totalPaise, form } = value
  const texts = typeof id === 'string' && typeof heldAt === 'string' && typeof customer === 'string'
  return texts && typeof lines === 'number' && isForm(form)
    ? {
        id,
        heldAt,
        customer,
        lines,
        ...(typeof totalPaise === 'number' && { totalPaise }),
        form,
      }
    : null
}

function parsed(text: string | null | undefined): unknown {
  try {
    return JSON.parse(text || '[]')
  } catch {
    return null
  }
}

/** The well-formed bills of the file, and whether there was more in it than that. */
export function readHeldText(
  text: string | null | undefined,
  isForm: (form: unknown) => form is HeldForm = isHeldForm,
): { held: HeldBill[]; damaged: boolean } {
  const value = parsed(text)
  if (!Array.isArray(value)) return { held: [], damaged: true }
  const held = value.flatMap((one) => heldBill(one, isForm) ?? [])
  return { held, damaged: held.length < value.length }
}

export const readHeld = (...from: Parameters<typeof readHeldText>): HeldBill[] =>
  readHeldText(...from).held

/** Prices from the catalogue are worked out again when the bill comes back; an ornament's own is kept. */
export function heldForm(cart: CounterCart): HeldForm {
  const lines = cart.lines.map((line) => ({
    productId: line.productId,
    qty: line.qty,
    ...ownPriceOf(line),
  }))
  const { customerId, missed } = cart
  const { bps, paise } = discountOf(cart)
  return {
    customerId,
    lines,
    ...(missed ? { missed } : {}),
    // A bill that is written already comes back whole.
    ...(cart.bill ? { cart } : (bps || paise) && { hadDiscount: true }),
  }
}

export function cartOfHeld({ customerId, lines, missed, cart }: HeldForm): CounterCart {
  const whole = cart && readCart(cart)
  if (whole) return whole
  return {
    customerId,
    ...(missed ? { missed } : {}),
    lines: lines.map(({ price: _price, ...line }, i) => ({
      key: `${line.productId}:r${i}`,
      ...line,
    })),
  }
}
