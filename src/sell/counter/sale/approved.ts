import { formatPaise } from '#/billing/units'
import { tr, trf, trk } from '#/i18n/tr'
import { type CartDiscount, discountOf, emptied } from '#/sell/till/rules/cart'
import { cartTotals, discountOverCap } from '#/sell/till/rules/cartTotals'
import type { PosRules } from '#/sell/till/rules/posConfig'
import type { PosAction } from '#/sell/till/rules/roleCan'
import type { Shelf } from '#/sell/till/shelf/useShelf'
import { needsManager, OVER_ANY_CAP_BPS } from '#/sell/till/staff/approvals'
import type { AskManager } from '#/sell/till/staff/useAskManager'
import type { SaleCart } from './useSaleCart'

const TOO_MUCH_OFF = trk('A manager’s PIN is needed for this much discount.')

interface ApprovedInputs {
  bill: SaleCart
  shelf: Shelf
  rules: PosRules
  /** The share of the goods, in basis points, that a manager has let a cashier give away. */
  allowedShare: { current: number }
  askManager: AskManager
  setNotice: (notice: string | null) => void
  beginAnew: () => void
}

const discountWords = ({ bps, paise }: CartDiscount): string =>
  bps ? trf('Discount: {0} %', String(bps / 100)) : trf('Discount: {0}', formatPaise(paise ?? 0))

/** What a cashier may need a manager for. */
export function approved({
  bill,
  shelf,
  rules,
  allowedShare,
  askManager,
  setNotice,
  beginAnew,
}: ApprovedInputs) {
  const { cart, lines, change } = bill
  const { pricing, byId } = shelf

  async function allowed(action: PosAction, isOverCap = false, about?: string): Promise<boolean> {
    const asks = needsManager(action, rules, isOverCap ? OVER_ANY_CAP_BPS : 0)
    return !asks || askManager(action, about)
  }

  /** Asks for a discount that is more than the cashier may give alone. */
  async function mayGive(discount: CartDiscount, capBps: number): Promise<boolean> {
    const isOver = pricing !== null && discountOverCap(lines, byId, pricing, discount, capBps)
    if (!(await allowed('discountOverCap', isOver, discountWords(discount)))) return false
    if (isOver) {
      const goods = cartTotals(lines, byId, pricing, 10_000)?.billDiscountPaise ?? 0
      const share = goods > 0 ? Math.ceil(((discount.paise ?? 0) * 10_000) / goods) : 0
      allowedShare.current = discount.bps ?? share
    }
    return true
  }

  async function removeLine(key: string): Promise<void> {
    if (!(await allowed('deleteLine'))) return
    let isEmptied = false
    change((now) => {
      const lines = now.lines.filter((line) => line.key !== key)
      isEmptied = lines.length === 0
      return isEmptied ? emptied(now) : { ...now, lines }
    })
    if (isEmptied) beginAnew()
  }

  async function clear(): Promise<boolean> {
    if (!(await allowed('void'))) return false
    change(emptied)
    beginAnew()
    return true
  }

  /** A sentence when the discount is refused. */
  async function applyDiscount(next: CartDiscount): Promise<string | null> {
    if (!(await mayGive(next, rules.discountCapBps))) return tr(TOO_MUCH_OFF)
    change(({ discountBps: _bps, discountPaise: _paise, ...now }) => ({
      ...now,
      ...(next.bps ? { discountBps: next.bps } : {}),
      ...(next.paise ? { discountPaise: next.paise } : {}),
    }))
    return null
  }

  /** ₹100 off a full cart is the whole price of what is left when the others were taken off again. */
  async function mayPay(): Promise<boolean> {
    const capBps = Math.max(rules.discountCapBps, allowedShare.current)
    const may = await mayGive(discountOf(cart), capBps)
    if (!may) setNotice(tr(TOO_MUCH_OFF))
    return may
  }

  return { removeLine, clear, applyDiscount, mayPay }
}
