import { indiaDay } from '#/billing/indiaDay'
import {
  type InstalmentPlan,
  paidDown,
  planWithShop,
  rowsOf,
  scheduleOf,
} from '#/sell/bill/rules/instalments'
import { isExchange } from '#/sell/issued/detail/rules/oldItem'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { valuesOf, WITH_PAYMENTS } from '../books/heads'
import { onAccountOf } from '../figures/owedInAll'
import { tellTerms } from '../figures/terms'
import { payments } from '../payments/payments'
import { type Bill, takesMoney } from './bills'
import { fitsOn } from './fitsOn'
import { headerOf } from './input'

/** The money that came with a bill. An old phone that was handed in is none. */
function downOn(
  { whole }: Shop,
  { id, contactId }: Pick<Bill, 'contactId'> & { id: string },
  plan: InstalmentPlan,
  day: string,
): number {
  const paidPaise = whole
    .rows<{ id: string }>(
      `${WITH_PAYMENTS} SELECT id FROM payment`,
      valuesOf({ from: day, to: day, contactId }),
    )
    .map((found) => payments(whole).get(found.id))
    .filter((payment) => !isExchange(payment))
    .flatMap(({ allocations }) => allocations)
    .reduce((sum, part) => sum + (part.invoiceId === id ? part.amountPaise : 0), 0)
  return paidDown(plan, day, paidPaise)
}

/** The months in which a bill is paid, with what came in set against the oldest first: money on account, too. */
export function instalmentsOf(shop: Shop, bill: Saved<Bill>) {
  const day = indiaDay(bill.invoiceDate)
  const plan = takesMoney(bill) ? planWithShop(headerOf(bill.tradeFields), day) : null
  if (!plan) return { plan, rows: [] }
  const { totalPaise } = bill
  const downPaise = downOn(shop, bill, plan, day)
  const paidPaise = totalPaise - fitsOn(bill) + onAccountOf(shop, bill) - downPaise
  const today = indiaDay(shop.db.now())
  return { plan, rows: rowsOf(scheduleOf(totalPaise - downPaise, plan), paidPaise, today) }
}

const IS_OPEN = `kind = 'invoice' AND json_extract(data, '$.tradeFields.instalments') IS NOT NULL
  AND json_extract(data, '$.balanceDuePaise') > 0`

/** They are asked for whenever anything that is owed is told: few bills, among all that a shop ever wrote. */
export const INSTALMENT_INDEX = `
  CREATE INDEX IF NOT EXISTS bills_in_instalments ON records (business_id, kind) WHERE ${IS_OPEN};
`

const openPlans = (shop: Shop) =>
  shop.rows<{ id: string; tradeFields: string }>(
    `SELECT id, json_extract(data, '$.tradeFields') AS tradeFields FROM records
     WHERE business_id = :business AND ${IS_OPEN}`,
  )

/** Each instalment is due on its own day, and none of them on the day of the sale. */
tellTerms((shop, bills) => {
  const known = new Map(openPlans(shop).map(({ id, tradeFields }) => [id, tradeFields]))
  if (known.size === 0) return new Map()
  return new Map(
    bills.flatMap((bill) => {
      const { id, day, totalPaise } = bill
      const plan = planWithShop(headerOf(JSON.parse(known.get(id) ?? 'null')), day)
      if (!plan) return []
      const leftPaise = totalPaise - downOn(shop, bill, plan, day)
      const parts = scheduleOf(leftPaise, plan).map(({ dueOn: dueDay, amountPaise }) => ({
        dueDay,
        amountPaise,
      }))
      return [[id, { parts }]]
    }),
  )
})
