import { CHARGE_WORDS } from '../../../../src/desks/mandi/rules/chargeWords'
import type { ChargeHead } from '../../../../src/desks/mandi/types/settings'
import type { Saved } from '../../../frame/records'
import type { Shop } from '../../../frame/shop'
import type { Bill } from '../../bills/bills'
import type { Days } from '../../books/voucher'
import { issuedMandiBills } from '../pattiBooks'
import { sumOf } from './read'

type Line = Bill['lines'][number]

/** Without its GST. What is only passed on is no taxable value, and was charged all the same. */
const netOf = (line: Line): number =>
  line.lineTotalPaise - line.cgstPaise - line.sgstPaise - line.utgstPaise - line.igstPaise

interface Billed {
  bill: Saved<Bill>
  produce: { productId: string; valuePaise: number }[]
  charged: (head: ChargeHead) => number
}

/** What the buyers' bills of some days charge. One in draft charges nobody yet. */
export const billedIn = (shop: Shop, days: Days): Billed[] =>
  issuedMandiBills(shop, days).map((bill) => {
    const charges = bill.lines.filter(({ isCharge }) => isCharge)
    return {
      bill,
      produce: bill.lines.flatMap((line) =>
        line.isCharge ? [] : { productId: line.productId ?? '', valuePaise: netOf(line) },
      ),
      charged: (head) =>
        sumOf(
          charges.filter(({ sourceName }) => sourceName === CHARGE_WORDS[head]),
          netOf,
        ),
    }
  })
