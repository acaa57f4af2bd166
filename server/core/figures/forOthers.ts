import type { ProfitLoss } from '#/books/accounting/client'
import { sumOf } from '#/billing/sumOf'
import { isMandiBill } from '#/documents/sales/credit/rules/mandi'
import { type RecordRow, saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import type { Bill } from '../bills/bills'
import { linesOf } from '../books/bills'
import { soldLines } from '../books/books'
import { BILL, BILL_IDS, valuesOf } from '../books/heads'
import { inMonths } from '../books/keptMonths'
import type { Asked, Days, Sold } from '../books/voucher'
import { businessOf } from '../business/business'
import { marketFeeAccount } from '../mandi/marketFee'

/** Few bills have such a line, and the others are not read. */
const BILLS_WITH_RECEIPTS = `SELECT * FROM records
  WHERE business_id = :business AND instr(data, '"pureAgentReceipt":') AND id IN (${BILL_IDS})`

const onBehalfIn = (lines: Iterable<Sold>): number =>
  sumOf([...lines], ({ onBehalf, netPaise }) => (onBehalf ? netPaise : 0))

/** A commission agent's bills are the farmers' and the committee's, and have accounts of their own. */
const collectedOn = (shop: Shop, asked: Asked): number =>
  sumOf(shop.rows<RecordRow>(BILLS_WITH_RECEIPTS, valuesOf(asked)), (row) => {
    const bill = saved<Bill>(row)
    return isMandiBill(bill.origin) ? 0 : onBehalfIn(linesOf(bill))
  })

/** What stands among the income of some days and is others' money: the fare of a ticket, the market's fee. */
export function forOthers(
  shop: Shop,
  days: Days,
): Pick<ProfitLoss, 'collectedPaise' | 'marketFeePaise'> {
  if (businessOf(shop).industryType === 'mandi') {
    return { marketFeePaise: marketFeeAccount(shop, days).owedPaise }
  }
  const billed = inMonths(shop, days, 'all', {
    heads: BILL,
    name: 'collected for others',
    read: (asked) => [{ paise: collectedOn(shop, asked) }],
  })
  const noted = onBehalfIn(soldLines(shop, days, ['credit-note', 'sales-debit-note']))
  return { collectedPaise: sumOf(billed, ({ paise }) => paise) + noted }
}
