import type { Records } from '../../frame/records'
import type { Shop } from '../../frame/shop'

interface PayoutAccount {
  accountNumber: string | null
}

/** Of a party, by its id. It stands apart from the party, so that no list and no change log ever shows it. */
export const payoutAccounts = (shop: Shop): Records<PayoutAccount> =>
  shop.records<PayoutAccount>('payoutAccount', 'Account number')
