import { takenAtBookingPaise } from '#/desks/transport/rules/lrMoney'
import { sumOf } from '#/billing/sumOf'
import type { Shop } from '../../frame/shop'
import { lorryReceipts } from './lorryReceipts'

/** Freight that was paid at booking, and is in no account: its payment is recorded with the freight bill. */
export const unbilledMoney = (shop: Shop): number =>
  sumOf(
    lorryReceipts(shop)
      .list({ where: { invoiceId: null } })
      .filter(({ status, paymentIds }) => status !== 'CANCELLED' && paymentIds.length === 0),
    takenAtBookingPaise,
  )
