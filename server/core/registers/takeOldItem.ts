import { gramsToMg } from '#/billing/jewelleryPrice'
import { indiaDay } from '#/billing/indiaDay'
import { timesOver } from '#/billing/rounding'
import { formatPaise, hundredthsOf } from '#/billing/units'
import { OLD_METALS } from '#/desks/vehicles/oldItems/rules/kinds'
import { isExchange, oldItemKind, oldItemValuePaise } from '#/sell/issued/detail/rules/oldItem'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import type { Bill } from '../bills/bills'
import type { Deed } from '../bills/followers'
import { textOf } from '../books/bills'
import { freeTooMuch } from '../payments/apply'
import type { Allocation, Payment } from '../payments/payments'
import { fieldOf, fieldsOf } from '../reports/trade/billFacts'
import { paidOutHere } from '../till/shiftRecords'
import { bookBoughtBack } from './bookBoughtBack'
import { joinOldItem, partVehicle } from './exchangedVehicles'
import { limitExchange } from './limitExchange'
import { nextVoucherNumber, type OldItem, oldItems, paidOut } from './oldItems'

const UNTOUCHED = {
  testPurityBps: null,
  meltLossMg: null,
  notes: null,
  payouts: [],
  status: 'HELD',
  soldForPaise: null,
  soldOn: null,
} as const satisfies Partial<OldItem>

/** What a bill says of the old item that its buyer handed in; null for a bill without one. */
function handedIn(
  bill: Saved<Bill>,
): Omit<OldItem, keyof typeof UNTOUCHED | 'voucherNumber' | 'source' | 'invoiceId'> | null {
  const fields = fieldsOf(bill)
  const kind = bill.status === 'ISSUED' ? oldItemKind(fields) : null
  if (!kind) return null
  const valuePaise = oldItemValuePaise(fields)
  const common = {
    valuePaise,
    excessPaise: Math.max(0, valuePaise - bill.totalPaise),
    invoiceNumber: bill.invoiceNumber,
    partyName: textOf(bill.buyerSnapshot['displayName']),
    entryDate: indiaDay(bill.invoiceDate),
    bookedOn: bill.bookedOn ?? null,
  }
  if (kind === 'item') {
    return {
      ...common,
      kind: 'ITEM',
      description: fieldOf(bill, 'oldModel'),
      identifier: fieldOf(bill, 'oldImei') || null,
      purity: '',
      weightInMg: 0,
      allowedLossMg: null,
    }
  }
  const weightInMg = gramsToMg(fields['oldWt']) ?? 0
  const allowance = fieldOf(bill, 'oldDeduct')
  return {
    ...common,
    kind: OLD_METALS.find((metal) => metal === fieldOf(bill, 'oldMetal').toUpperCase()) ?? 'GOLD',
    description: '',
    identifier: null,
    purity: fieldOf(bill, 'oldPurity'),
    weightInMg,
    allowedLossMg: allowance ? timesOver(weightInMg, hundredthsOf(allowance) ?? 0, 10_000) : null,
  }
}

/** Once the entry is void, or worth less than the bill, nothing would remind anybody of the money. */
function checkPaidOut(item: OldItem, excessPaise: number): void {
  const paise = paidOut(item)
  if (paise <= excessPaise) return
  refuse(
    409,
    'OLD_ITEM_PAID_OUT',
    `${formatPaise(paise)} was paid out for the old item on this bill. Take it back first, and say so in the old items register.`,
  )
}

/**
 * What was worth more than its bill goes home with it. Back by its payment alone, it would leave behind what was paid out
 * for it, or is still owed: nobody would ask for the one, and the other would come off the bill.
 */
export function checkStaysOnBill({ whole: shop }: Shop, payment: Payment): void {
  const isMore = ({ invoiceId }: Allocation) => {
    const item = oldItems(shop).find(`old-${invoiceId}`)
    return item && item.status !== 'VOID' && item.excessPaise > 0
  }
  if (!isExchange(payment) || !payment.allocations.some(isMore)) return
  refuse(
    409,
    'OLD_ITEM_WORTH_MORE',
    'These old goods were worth more than their bill. If the customer keeps them after all, press "Edit" on the bill, and then "Take old goods off the bill".',
  )
}

/** What old goods pay of a bill, money pays no more: so much of that goes back on the customer's account. */
export function leaveToOldItem(shop: Shop, bill: Saved<Bill>): void {
  if (handedIn(bill)) freeTooMuch(shop, bill.id, (payment) => !isExchange(payment))
}

/** Keeps the register as the bill says: what its buyer handed in is there once, and void with the bill. */
export function takeOldItem(shop: Shop, bill: Saved<Bill>, deed: Deed): void {
  const id = `old-${bill.id}`
  const before = oldItems(shop).find(id)
  const taken = deed === 'cancelling' ? null : handedIn(bill)
  if (before) checkPaidOut(before, taken?.excessPaise ?? 0)
  // Written on the bill only now, it may be what the list of scrap has taken off it at another value.
  if (before || deed === 'changed') limitExchange(shop, bill.id, taken?.valuePaise ?? 0)
  if (!taken) {
    if (before) {
      oldItems(shop).change(id, { status: 'VOID' })
      bookBoughtBack(shop, before, null)
      // A cancelled bill may be written anew, with the vehicle.
      if (deed === 'changed') partVehicle(shop, id)
    }
    return
  }
  if (before) {
    const isBack = before.status === 'VOID'
    // The register of used vehicles may have said its number since.
    const identifier = taken.identifier ?? before.identifier
    oldItems(shop).change(id, { ...taken, identifier, ...(isBack && { status: 'HELD' }) })
    bookBoughtBack(shop, before, taken.identifier ?? null)
    if (isBack) joinOldItem(shop, id)
    return
  }
  const voucherNumber = nextVoucherNumber(shop, taken.entryDate)
  const item = oldItems(shop).add(
    { ...UNTOUCHED, ...taken, voucherNumber, source: 'BILL', invoiceId: bill.id },
    id,
  )
  bookBoughtBack(shop, item, taken.identifier ?? null)
  joinOldItem(shop, id)
}

type Bought = Pick<
  OldItem,
  'paidBy' | 'kind' | 'valuePaise' | 'partyName' | 'purity' | 'weightInMg'
> &
  Pick<OldItem, 'allowedLossMg' | 'testPurityBps' | 'description' | 'identifier'>

/** An old item that somebody sold to the shop. */
export function buyOldItem(shop: Shop, bought: Bought): Saved<OldItem> {
  const entryDate = indiaDay(shop.madeAt())
  const item = oldItems(shop).add({
    ...UNTOUCHED,
    ...bought,
    entryDate,
    excessPaise: 0,
    source: 'MANUAL',
    voucherNumber: nextVoucherNumber(shop, entryDate),
    invoiceId: null,
    invoiceNumber: null,
    ...((bought.paidBy ?? 'CASH') === 'CASH' && {
      paidFromShiftId: paidOutHere(shop, bought.valuePaise),
    }),
  })
  bookBoughtBack(shop, item, item.identifier ?? null)
  return item
}
