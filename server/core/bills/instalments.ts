import { indiaDay } from '#/billing/indiaDay'
import { textOf } from '#/billing/textOf'
import { planOf, rowsOf, scheduleOf } from '#/sell/bill/rules/instalments'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { onAccountOf } from '../figures/owedInAll'
import { tellTerms } from '../figures/terms'
import { type Bill, takesMoney } from './bills'
import { fitsOn } from './fitsOn'
import { headerOf } from './input'

/** Whoever buys through a finance company pays their instalments to that. */
function planWithShop(tradeFields: unknown, day: string) {
  const header = headerOf(tradeFields)
  return textOf(header?.['emiFinancer']).trim() ? null : planOf(header, day)
}

/** The months in which a bill is paid, with what came in set against the oldest first: money on account, too. */
export function instalmentsOf(shop: Shop, bill: Saved<Bill>) {
  const plan = takesMoney(bill) ? planWithShop(bill.tradeFields, indiaDay(bill.invoiceDate)) : null
  if (!plan) return { plan, rows: [] }
  const { totalPaise } = bill
  const paidPaise = totalPaise - fitsOn(bill) + onAccountOf(shop, bill)
  const today = indiaDay(shop.db.now())
  return { plan, rows: rowsOf(scheduleOf(totalPaise, plan), paidPaise, today) }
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
    bills.flatMap(({ id, day, totalPaise }) => {
      const plan = planWithShop(JSON.parse(known.get(id) ?? 'null'), day)
      if (!plan) return []
      const parts = scheduleOf(totalPaise, plan).map(({ dueOn: dueDay, amountPaise }) => ({
        dueDay,
        amountPaise,
      }))
      return [[id, { parts }]]
    }),
  )
})
