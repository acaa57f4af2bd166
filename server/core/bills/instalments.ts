import { z } from 'zod'
import { indiaDay } from '#/billing/indiaDay'
import { planOf, rowsOf, scheduleOf } from '#/sell/bill/rules/instalments'
import type { Bill } from './bills'

const agreed = z.object({
  tradeFields: z.object({
    instalments: z.union([z.string(), z.number()]),
    firstInstalmentOn: z.string().optional().catch(undefined),
  }),
})

/** The months in which a bill is paid, with what came in set against the oldest first. */
export function instalmentsOf(bill: Bill, today: string) {
  const { data } = agreed.safeParse(bill)
  const plan =
    data && bill.status === 'ISSUED' ? planOf(data.tradeFields, indiaDay(bill.invoiceDate)) : null
  const paidPaise = bill.totalPaise - bill.balanceDuePaise
  return { plan, rows: plan ? rowsOf(scheduleOf(bill.totalPaise, plan), paidPaise, today) : [] }
}
