import { z } from 'zod'
import { monthOf } from '#/desks/delivery/rules/days'
import { WALLET_SOURCES } from '#/desks/delivery/rules/walletSources'
import type { DeliveryWallet, DeliveryWallets } from '#/desks/delivery/types/money'
import { paise, text } from '../../frame/input'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { heldBySource, heldOn, holdMoney } from '../held/heldMoney'
import { contacts } from '../parties'
import type { Payment } from '../payments'
import { comesTo } from './monthBills'
import { householdsIn } from './monthList'
import { nameOf, todayIn } from './subscriptions'
import { tried } from './takeMarks'

export const topUp = z.object({
  contactId: text(100),
  amountPaise: paise.min(1),
  source: z.enum(WALLET_SOURCES),
})

const walletOf = (contactId: string) => ({ kind: 'delivery-wallet', sourceId: contactId }) as const

export function takeTopUp(shop: Shop, money: z.output<typeof topUp>): Saved<Payment> {
  contacts(shop).get(money.contactId)
  return holdMoney(shop, walletOf(money.contactId), { ...money, reference: null })
}

export function walletList(shop: Shop): DeliveryWallets {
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

/** What was billed this month already is paid from the wallet, or owed: it does not come off it again. */
export function walletOn(shop: Shop, contactId: string): DeliveryWallet {
  contacts(shop).get(contactId)
  const walletPaise = heldOn(shop, walletOf(contactId)).heldPaise
  const month = monthOf(todayIn(shop))
  const open = householdsIn(shop, month)
    .filter((household) => household.contactId === contactId && household.bill?.status !== 'ISSUED')
    .flatMap(({ got }) => got.map(({ subscription }) => subscription.id))
  const soFar = tried(shop, () => comesTo(shop, open, month))
  if (typeof soFar === 'string') {
    const none = { monthSoFarPaise: null, leftPaise: null, shortPaise: null }
    return { walletPaise, ...none, monthSoFarNote: soFar }
  }
  return {
    walletPaise,
    monthSoFarPaise: soFar,
    monthSoFarNote: null,
    leftPaise: Math.max(0, walletPaise - soFar),
    shortPaise: Math.max(0, soFar - walletPaise),
  }
}
