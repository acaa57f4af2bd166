import { formatPaise } from '../../../billing/units'
import { tr, trf } from '../../../i18n/tr'
import { type CartDiscount, EMPTY_CART } from '../../till/rules/cart'
import { discountOverCap } from '../../till/rules/cartTotals'
import type { PosRules } from '../../till/rules/posConfig'
import type { PosAction } from '../../till/rules/roleCan'
import type { Shelf } from '../../till/shelf/useShelf'
import { needsManager, OVER_ANY_CAP_BPS } from '../../till/staff/approvals'
import type { AskManager } from '../../till/staff/useAskManager'
import { standingBill } from '../pay/standingBill'
import type { SaleCart } from './useSaleCart'

interface ApprovedInputs {
  bill: SaleCart
  shelf: Shelf
  rules: PosRules
  askManager: AskManager
  setNotice: (notice: string | null) => void
  beginAnew: () => void
}

/** What a cashier may need a manager for. */
export function approved({ bill, shelf, rules, askManager, setNotice, beginAnew }: ApprovedInputs) {
  const { cart, lines, change } = bill
  const { pricing, byId } = shelf

  async function allowed(action: PosAction, isOverCap = false): Promise<boolean> {
    const asks = needsManager(action, rules, isOverCap ? OVER_ANY_CAP_BPS : 0)
    return !asks || askManager(action)
  }

  async function removeLine(key: string): Promise<void> {
    if (!(await allowed('deleteLine'))) return
    change((now) => ({ ...now, lines: now.lines.filter((line) => line.key !== key) }))
  }

  async function clear(): Promise<boolean> {
    if (!(await allowed('void'))) return false
    const standing = cart.bill ? await standingBill(cart.bill) : null
    change(() => EMPTY_CART)
    beginAnew()
    setNotice(
      standing && standing.owedPaise > 0
        ? trf(
            'Bill {0} for {1} stays among your bills, unpaid.',
            standing.bill.displayNumber,
            formatPaise(standing.owedPaise),
          )
        : null,
    )
    return true
  }

  /** A sentence when the discount is refused. */
  async function applyDiscount(next: CartDiscount): Promise<string | null> {
    const isOver =
      pricing !== null && discountOverCap(lines, byId, pricing, next, rules.discountCapBps)
    if (!(await allowed('discountOverCap', isOver))) {
      return tr('A manager’s PIN is needed for this much discount.')
    }
    change(({ discountBps: _bps, discountPaise: _paise, ...now }) => ({
      ...now,
      ...(next.bps ? { discountBps: next.bps } : {}),
      ...(next.paise ? { discountPaise: next.paise } : {}),
    }))
    return null
  }

  return { removeLine, clear, applyDiscount }
}
