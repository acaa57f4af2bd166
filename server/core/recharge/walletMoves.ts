import type { WalletMove } from '#/desks/recharge/rules/job'
import type { Records } from '../../frame/records'
import type { Shop } from '../../frame/shop'

interface Move extends WalletMove {
  onDate: string
  /** Where a bank's statement has told of it. */
  bankAccountId?: string | null
}

export const moves = (shop: Shop): Records<Move> => shop.records<Move>('rechargeMove')

/** What it does to the wallet. */
export const sign = ({ kind }: Pick<WalletMove, 'kind'>): 1 | -1 => (kind === 'TOPUP' ? 1 : -1)
