/*
 * Keeps the money that a delivery household pays ahead, and tells how far it goes. Top-ups and
 * paybacks go to the held-money functions under one key for each contact, and balances are read
 * back from there, so none is stored here. The view of one household also sets its balance against
 * what this month and the last come to without an issued bill.
 */
import { z } from 'zod'
import { sumOf } from '#/billing/sumOf'
import { monthOf, previousMonth } from '#/desks/delivery/rules/days'
import { WALLET_SOURCES } from '#/desks/delivery/rules/walletSources'
import type { DeliveryWallet, DeliveryWallets } from '#/desks/delivery/types/money'
import { paise, text } from '../../frame/input'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { tried } from '../../frame/tried'
import { giveBackHeld, heldBySource, heldOn, holdMoney } from '../held/heldMoney'
import { contacts } from '../parties/parties'
import type { Payment } from '../payments/payments'
import { comesTo } from './monthBills'
import { householdsIn } from './monthList'
import { nameOf, todayIn } from './subscriptions'

export const topUp = z.object({
  contactId: text(100),
  amountPaise: paise.min(1),
  source: z.enum(WALLET_SOURCES),
})

/**
 * Paying in, paying back and reading a balance must share this key; `walletList` asks by the same
 * kind.
 */
const walletOf = (contactId: string) => ({ kind: 'delivery-wallet', sourceId: contactId }) as const

export function takeTopUp(shop: Shop, money: z.output<typeof topUp>): Saved<Payment> {
  contacts(shop).get(money.contactId)
  return holdMoney(shop, walletOf(money.contactId), { ...money, reference: null })
}

export const payBack = topUp.omit({ contactId: true })

/** To a household that gets nothing any more, or has paid too much. */
export function payWalletBack(
  shop: Shop,
  contactId: string,
  money: z.output<typeof payBack>,
): void {
  const { displayName } = contacts(shop).get(contactId)
  giveBackHeld(shop, walletOf(contactId), { ...money, reason: `Advance paid back, ${displayName}` })
}

export function walletList(shop: Shop): DeliveryWallets {
  // Balances of zero or less go first, so the total is that of the listed wallets alone.
  const items = [...heldBySource(shop, 'delivery-wallet')]
    .filter(([, walletPaise]) => walletPaise > 0)
    .map(([contactId, walletPaise]) => ({
      contactId,
      customerName: nameOf(shop, contactId),
      walletPaise,
    }))
    .toSorted((a, b) => (a.customerName ?? '').localeCompare(b.customerName ?? ''))
  return { totalPaise: items.reduce((sum, { walletPaise }) => sum + walletPaise, 0), items }
}

/**
 * What is issued already is paid from the wallet, or owed: it does not come off it again. A draft has the prices
 * that it was made with.
 */
function notIssued(shop: Shop, contactId: string, month: string): number {
  const own = householdsIn(shop, month).filter((household) => household.contactId === contactId)
  // A household with a bill of any status adds nothing here: its draft counts by its own total
  // below, and would otherwise count twice.
  const toBill = own.flatMap(({ bill, got }) =>
    bill ? [] : got.map(({ subscription }) => subscription.id),
  )
  const draftsPaise = sumOf(own, ({ bill }) => (bill?.status === 'DRAFT' ? bill.totalPaise : 0))
  return draftsPaise + comesTo(shop, toBill, month)
}

export function walletOn(shop: Shop, contactId: string): DeliveryWallet {
  contacts(shop).get(contactId)
  const walletPaise = heldOn(shop, walletOf(contactId)).heldPaise
  const month = monthOf(todayIn(shop))
  // Both months are worked out in one attempt: a sentence from either leaves both amounts null,
  // while the balance is still told.
  const soFar = tried(shop, () => ({
    monthSoFarPaise: notIssued(shop, contactId, month),
    lastMonthPaise: notIssued(shop, contactId, previousMonth(month)),
  }))
  if (typeof soFar === 'string') {
    const none = { monthSoFarPaise: null, lastMonthPaise: null, leftPaise: null, shortPaise: null }
    return { walletPaise, ...none, monthSoFarNote: soFar }
  }
  // With 50000 held, 30000 for this month and 35000 for the last, this is -15000: nothing left,
  // 15000 short.
  const leftPaise = walletPaise - soFar.monthSoFarPaise - soFar.lastMonthPaise
  return {
    walletPaise,
    ...soFar,
    monthSoFarNote: null,
    leftPaise: Math.max(0, leftPaise),
    shortPaise: Math.max(0, 0 - leftPaise),
  }
}
