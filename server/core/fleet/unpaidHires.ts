import type { HireBill } from '#/desks/transport/fleet/records'
import type { Shop } from '../../frame/shop'
import { hireBills, sentHire } from './hire'

export interface UnpaidHire extends HireBill {
  owedPaise: number
  /** Its advance and its balance, as far as they are still to be paid: each is paid whole. */
  parts: readonly number[]
}

/** What the owners of hired lorries are still to be paid, the oldest first. */
export const unpaidHires = (shop: Shop): UnpaidHire[] =>
  hireBills(shop)
    .list({ where: { cancelReason: null } })
    .flatMap((hire) => {
      const bill = sentHire(shop, hire)
      const { advancePaid, advancePaise, balancePaid, balancePaise } = bill
      const parts = [advancePaid ? 0 : advancePaise, balancePaid ? 0 : balancePaise]
      const owedPaise = parts.reduce((sum, paise) => sum + paise, 0)
      return owedPaise > 0 ? { ...bill, parts: parts.filter((paise) => paise > 0), owedPaise } : []
    })
