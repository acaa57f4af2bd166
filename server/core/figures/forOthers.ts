import type { ProfitLoss } from '#/books/accounting/client'
import type { Shop } from '../../frame/shop'
import type { Days } from '../books/voucher'
import { businessOf } from '../business/business'
import { marketFeeAccount } from '../mandi/marketFee'
import { passedOn } from './passedOn'

/** What stands among the income of some days and is others' money: the fare of a ticket, the market's fee. */
export const forOthers = (
  shop: Shop,
  days: Days,
): Pick<ProfitLoss, 'collectedPaise' | 'marketFeePaise'> =>
  businessOf(shop).industryType === 'mandi'
    ? { marketFeePaise: marketFeeAccount(shop, days).owedPaise }
    : { collectedPaise: passedOn(shop, days) }
