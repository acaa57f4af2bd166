import { indiaDay } from '#/billing/indiaDay'
import { qtyToMillis } from '#/billing/units'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { BILLS_OF_DAYS, read } from '../books/heads'
import { LAST_DAY } from '../books/voucher'
import type { Bill } from './bills'
import { madeAs } from './madeHere'
import type { BillLine } from './price'
import { type Goods, haveSameGoods } from './sameGoods'
import { takenBackOf } from './takenBack'

/** What somebody is about to bill. */
export interface Deal {
  contactId: string
  /** When it was agreed. */
  since: string
  lines: readonly Goods[]
  /** How its bill is made. Those of the same kind are of other deals: each record is on one bill at most. */
  origin: unknown
}

interface Billed {
  bill: Saved<Bill>
  /** With what was not taken back of each, in thousandths of what it counts. */
  goods: { line: BillLine; left: number }[]
}

export const isSince = (time: string, { since }: Pick<Deal, 'since'>): boolean =>
  Date.parse(time) >= Date.parse(since)

/** By its code: what a bag of laundry is billed for is mere text, and no item ties it to a bill that somebody typed. */
const isWashing = ({ hsnCode }: Pick<BillLine, 'hsnCode'>): boolean =>
  hsnCode.length >= 4 && (hsnCode.startsWith('99971') || '99971'.startsWith(hsnCode))

/** The goods of a deal that are on other bills of the customer already, the newest bill first. */
export function billedSince({ whole }: Shop, deal: Deal): Billed[] {
  const { contactId, since, lines, origin } = deal
  const isWanted = (line: BillLine): boolean =>
    haveSameGoods([line], lines) || (origin === 'LAUNDRY' && isWashing(line))
  const isOther = (bill: Saved<Bill>): boolean => !madeAs(bill) || bill.origin !== origin
  const days = { from: indiaDay(since), to: LAST_DAY, contactId }
  return [...read<Bill>(whole, BILLS_OF_DAYS, days)]
    .toReversed()
    .filter((bill) => isSince(bill.invoiceDate, deal) && isOther(bill))
    .map((bill) => {
      const takenBack = takenBackOf(whole, bill)
      const goods = bill.lines.filter(isWanted).flatMap((line) => {
        const left = (qtyToMillis(line.quantity) ?? 0) - takenBack([line.id]).millis
        return left > 0 ? { line, left } : []
      })
      return { bill, goods }
    })
}
