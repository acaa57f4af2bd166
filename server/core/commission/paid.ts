import type { Records, Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { expenses } from '../expenses/entries'
import type { CommissionBook } from './books'

/** A commission that was paid, in money or off what the person owes. */
export interface Payout {
  personId: string
  amountPaise: number
  /** Its expense paid something else, too. */
  isPart?: true
  mode: 'PAID' | 'ADJUSTED'
  paymentSource: string | null
  paidAt: string
  /** What stands for it in the books. */
  expenseId: string
  paymentId: string | null
}

/** As it was kept when mechanics alone had any. */
type Older = Omit<Payout, 'personId'> & { contactId: string }

export const payoutRecords = (shop: Shop, { payouts }: CommissionBook): Records<Payout | Older> =>
  shop.records<Payout | Older>(payouts, 'Payout')

const known = (payout: Saved<Payout | Older>): Saved<Payout> => {
  if (!('contactId' in payout)) return payout
  const { contactId: personId, ...rest } = payout
  return { ...rest, personId }
}

/** Those that count, the newest first: what was cancelled among the expenses was never paid. */
export const payoutsOf = (
  shop: Shop,
  book: CommissionBook,
  personId?: string | null,
): Saved<Payout>[] =>
  payoutRecords(shop, book)
    .list({ newestFirst: true })
    .map((record) => known(record))
    .flatMap((payout) => {
      const expense = expenses(shop).find(payout.expenseId)
      if (!expense || expense.voidedAt || (personId && payout.personId !== personId)) return []
      return payout.isPart ? payout : { ...payout, amountPaise: expense.totalPaise }
    })
