import { pieceAtBoard } from '#/desks/jewellery/rules/counterPiece'
import { tr } from '#/i18n/tr'
import { withinMs } from '#/net/withinMs'
import { keptBoard } from '#/trade/jewels/rateBoard'
import { atBoardRate } from '#/trade/rules/jewels/atHeldRates'
import { eq, oneOf } from '#/store/clauses'
import { customers, products } from '#/store/database'
import { isRefusal } from '#/store/sync/failures'
import { pushNowAndWait } from '#/store/sync/syncNow'
import { errorText } from '#/ui/form/failures'
import { recallHeldBill, type ServerHeldBill } from '#/sell/till/client'
import { holdBillHere, swapHeldHere } from '#/sell/till/held/heldFile'
import { type CartLine, type CounterCart, EMPTY_CART, readSince } from '#/sell/till/rules/cart'
import { cartOfHeld, heldForm, type HeldBill } from '#/sell/till/rules/heldBills'
import type { ChangeCart } from './useCart'
import type { HeldBills } from './useHeldBills'

interface SaleToHold {
  cart: CounterCart
  /** What it comes to when it is recalled: without a discount, unless its bill says one. Null while unknown. */
  worthWhenBack: () => number | null
  change: ChangeCart
  held: HeldBills
  /** This counter's open shift. */
  sessionId: string | null
  /** An article itself is nothing that can be sold: leaves it out, and asks. */
  askSizes: (lines: readonly CartLine[]) => CartLine[]
  setNotice: (notice: string | null) => void
  /** The search and the notice are for the next customer. */
  beginAnew: () => void
}

/**
 * Only a held rate keeps its price for a customer: ornaments on a held bill cost what the board says by now. Those in
 * a basket have no price yet, and their items none of their own.
 */
async function atTodaysRate(lines: CartLine[]): Promise<CartLine[]> {
  const kept = await keptBoard()
  if (!kept) return lines
  const { board } = kept
  const ids = lines.map(({ productId }) => productId)
  const items = new Map(
    (await products.query(oneOf('id', ids)).fetch()).map((item) => [item.id, item]),
  )
  return lines.map((line) => {
    const item = items.get(line.productId)
    if (!item || line.unitPricePaise !== undefined) return atBoardRate(line, item?.unit, board)
    return { ...line, ...pieceAtBoard(item, board, line.tradeFields) }
  })
}

/** What has to be said of lines that were put aside, where the board has changed their prices. */
const rateNotice = (before: readonly CartLine[], now: readonly CartLine[]): string | null =>
  now.some((line, at) => before[at]?.unitPricePaise !== undefined && line !== before[at])
    ? tr('The metal rate has changed since this bill was held. Tell the customer.')
    : null

/** The customer is standing there. */
const MOST_WAIT_MS = 4000

interface Known {
  /** The till's own ids of the items, by the server's. */
  items: ReadonlyMap<string, string>
  customerId: string | null
}

/** What a basket names, as this till knows it. What the floor phone has just added is read first. */
async function knownOf(productIds: readonly string[], contactId: string | null): Promise<Known> {
  const read = async (): Promise<Known> => {
    const [items, parties] = await Promise.all([
      products.query(oneOf('server_id', productIds)).fetch(),
      contactId ? customers.query(eq('server_id', contactId)).fetch() : [],
    ])
    return {
      items: new Map(items.flatMap(({ id, serverId }) => (serverId ? [[serverId, id]] : []))),
      customerId: parties[0]?.id ?? null,
    }
  }
  const known = await read()
  const isMissed = contactId !== null && known.customerId === null
  if (!isMissed && productIds.every((id) => known.items.has(id))) return known
  await withinMs(pushNowAndWait(), MOST_WAIT_MS)
  return read()
}

/** Puts the cart aside, and brings another back. */
export function holding(sale: SaleToHold) {
  const { cart, worthWhenBack, change, held, sessionId, askSizes, setNotice, beginAnew } = sale
  /** The cart as a held bill; null when there is nothing in it. */
  async function asHeld(): Promise<HeldBill | null> {
    if (cart.lines.length === 0) return null
    const [customer] = cart.customerId
      ? await customers.query(eq('id', cart.customerId)).fetch()
      : []
    const now = Date.now()
    const totalPaise = worthWhenBack()
    return {
      id: `h${now}`,
      heldAt: new Date(now).toISOString(),
      customer: customer?.name ?? '',
      lines: cart.lines.length,
      ...(totalPaise === null ? {} : { totalPaise }),
      form: heldForm(cart),
    }
  }

  /** True once the cart is held and a new one can begin. */
  async function hold(): Promise<boolean> {
    const bill = await asHeld()
    if (!bill) return true
    const kept = await holdBillHere(bill)
    if (kept === 'full') {
      setNotice(
        tr('This counter is already holding the most bills it can. Finish or recall one first.'),
      )
    } else if (kept === 'failed') {
      setNotice(tr('This phone cannot keep a held bill. Finish this bill first.'))
    } else {
      held.setHere(kept.held)
      // What was read while the phone wrote is the next customer's.
      change(({ lines }) => ({ ...EMPTY_CART, lines: readSince(cart.lines, lines) }))
      beginAnew()
      return true
    }
    return false
  }

  /** What was read since it was asked for belongs to it: its customer stands here. */
  const bringBack = (back: CounterCart, before: readonly CartLine[]): void =>
    change(({ lines }) => ({ ...back, lines: [...back.lines, ...readSince(before, lines)] }))

  /** A cart in progress is held in the place of the bill that comes back. */
  async function recall(id: string): Promise<boolean> {
    let notice: string | null = null
    const left = await swapHeldHere(id, await asHeld(), async ({ form }) => {
      const back = cartOfHeld(form)
      // A bill that is written stays as it was told.
      const lines = back.bill ? back.lines : await atTodaysRate(back.lines)
      bringBack({ ...back, lines: back.bill ? lines : askSizes(lines) }, cart.lines)
      const news = [
        rateNotice(back.lines, lines),
        form.hadDiscount && tr('The discount of this bill was not kept. Give it again.'),
      ]
      notice = news.filter(Boolean).join(' ')
    })
    if (!left) return false
    held.setHere(left)
    if (notice) setNotice(notice)
    return true
  }

  async function recallSent(bill: ServerHeldBill): Promise<void> {
    if (!sessionId || !(await hold())) return
    held.keepSent(bill)
    try {
      const { contactId, lines: sent } = await recallHeldBill(bill.id, sessionId)
      const productIds = sent.map(({ productId }) => productId)
      const { items, customerId } = await knownOf(productIds, contactId ?? null)
      const found = sent.flatMap(({ productId, quantity, own }, i): CartLine[] => {
        const id = items.get(productId)
        return id ? [{ key: `${id}:s${i}`, productId: id, qty: String(quantity), ...own }] : []
      })
      const priced = await atTodaysRate(found)
      const lines = askSizes(priced)
      // Like a packet that nobody knows, it would leave the shop unpaid.
      const missed = sent.flatMap(({ productId, name }) => (items.has(productId) ? [] : name))
      bringBack({ lines, customerId, ...(missed.length > 0 && { missed }) }, [])
      held.dropSent(bill.id)
      setNotice(rateNotice(found, priced))
    } catch (error) {
      if (isRefusal(error)) held.dropSent(bill.id)
      setNotice(errorText(error, tr('Something went wrong')))
    }
  }

  return { hold, recall, recallSent }
}
