import { formatPaise } from '#/billing/units'
import { tr, trf, trk } from '#/i18n/tr'
import { type CartDiscount, discountOf, emptied } from '#/sell/till/rules/cart'
import { cartTotals, discountOverCap, soldTooLow } from '#/sell/till/rules/cartTotals'
import type { PosRules } from '#/sell/till/rules/posConfig'
import type { PosAction } from '#/sell/till/rules/roleCan'
import type { Shelf } from '#/sell/till/shelf/useShelf'
import { needsManager, OVER_ANY_CAP_BPS } from '#/sell/till/staff/approvals'
import type { AskManager } from '#/sell/till/staff/useAskManager'
import { dotted } from '#/ui/dotted'
import { actionWord } from '../settings/actionWord'
import type { SaleCart } from './useSaleCart'

const TOO_MUCH_OFF = trk('A manager’s PIN is needed for this much discount.')

/** What a manager has let a cashier give away: a share of the goods, and the rupees that it came to then. */
export interface Allowance {
  bps: number
  paise: number
  /** The goods that may go below their lowest price, at what was taken off them then. */
  low?: string
}

export const NO_ALLOWANCE: Allowance = { bps: 0, paise: 0 }

interface ApprovedInputs {
  bill: SaleCart
  shelf: Shelf
  rules: PosRules
  allowance: { current: Allowance }
  askManager: AskManager
  /** A till that is signed in as somebody who sees no costs, where nobody has a PIN. */
  isStaffAlone: boolean
  setNotice: (notice: string | null) => void
  beginAnew: () => void
}

const discountWords = ({ bps }: CartDiscount, paise: number): string =>
  bps
    ? dotted([trf('Discount: {0} %', String(bps / 100)), formatPaise(paise)])
    : trf('Discount: {0}', formatPaise(paise))

/** What a cashier may need a manager for. */
export function approved({
  bill,
  shelf,
  rules,
  allowance,
  askManager,
  isStaffAlone,
  setNotice,
  beginAnew,
}: ApprovedInputs) {
  const { cart, lines, priced, change } = bill
  const { pricing, byId } = shelf

  async function allowed(action: PosAction, isOverCap = false, about?: string): Promise<boolean> {
    const asks = needsManager(action, rules, isOverCap ? OVER_ANY_CAP_BPS : 0)
    return !asks || askManager(action, about)
  }

  /** Asks for a discount that is more than the cashier may give alone, and more than was allowed already. */
  async function mayGive(discount: CartDiscount, before = NO_ALLOWANCE): Promise<boolean> {
    const isOver = (capBps: number) =>
      pricing !== null && discountOverCap(lines, byId, pricing, discount, capBps)
    const offPaise = (off: CartDiscount) =>
      (pricing && cartTotals(lines, byId, pricing, off)?.billDiscountPaise) ?? 0
    const paise = discount.paise ?? offPaise(discount)
    // A share of a biscuit that was allowed is no share of the mixer that came after it.
    const isNew = isOver(rules.discountCapBps) && (isOver(before.bps) || paise > before.paise)
    if (!(await allowed('discountOverCap', isNew, discountWords(discount, paise)))) return false
    if (isNew) {
      const goods = offPaise({ bps: 10_000 })
      const share = goods > 0 ? Math.ceil((paise * 10_000) / goods) : 0
      allowance.current = { ...allowance.current, bps: discount.bps ?? share, paise }
    }
    return true
  }

  async function removeLine(key: string): Promise<void> {
    const item = byId.get(lines.find((line) => line.key === key)?.productId ?? '')
    const about = dotted([actionWord('deleteLine'), item?.name])
    if (!(await allowed('deleteLine', false, about))) return
    let isEmptied = false
    change((now) => {
      const lines = now.lines.filter((line) => line.key !== key)
      isEmptied = lines.length === 0
      if (!isEmptied) return { ...now, lines }
      // A packet that no item had still lies there.
      return { ...emptied(now), ...(now.missed ? { missed: now.missed } : {}) }
    })
    if (isEmptied) beginAnew()
  }

  /** For goods that another bill has, too: nothing of them is cancelled. */
  function empty(): void {
    change(emptied)
    beginAnew()
  }

  async function clear(): Promise<boolean> {
    const about = dotted([actionWord('void'), priced && formatPaise(priced.bill.totalPaise)])
    if (!(await allowed('void', false, about))) return false
    empty()
    return true
  }

  /** A sentence when the discount is refused. */
  async function applyDiscount(next: CartDiscount): Promise<string | null> {
    if (!(await mayGive(next))) return tr(TOO_MUCH_OFF)
    change(({ discountBps: _bps, discountPaise: _paise, ...now }) => ({
      ...now,
      ...(next.bps ? { discountBps: next.bps } : {}),
      ...(next.paise ? { discountPaise: next.paise } : {}),
    }))
    return null
  }

  /** Where the shop stops staff at the lowest price of an item, a manager may let it through. */
  async function mayGoLower(): Promise<boolean> {
    const discount = discountOf(cart)
    const names = pricing ? soldTooLow(lines, byId, pricing, discount) : []
    const low = JSON.stringify([names, discount, lines.map(({ qty }) => qty)])
    if (names.length === 0 || allowance.current.low === low) return true
    const about = trf('Below the lowest price: {0}', names.join(', '))
    if (isStaffAlone || !(await askManager('discountOverCap', about, true))) {
      setNotice(trf('A manager’s PIN is needed. {0}', about))
      return false
    }
    allowance.current = { ...allowance.current, low }
    return true
  }

  /** ₹100 off a full cart is the whole price of what is left when the others were taken off again. */
  async function mayPay(): Promise<boolean> {
    const may = await mayGive(discountOf(cart), allowance.current)
    if (!may) setNotice(tr(TOO_MUCH_OFF))
    return may && mayGoLower()
  }

  return { removeLine, clear, empty, applyDiscount, mayPay }
}
