/*
 * Answers two read-only questions about tax returns: what late fee one return carries, and which
 * returns fall due between two days. For the fee, the due day, any filing on record and the tax in
 * paise are gathered first, then handed to `lateFeeOf`. The calendar takes its entries from
 * `returnCalendar` and adds the amount left to pay to GSTR3B entries. Both need the `gst.read`
 * right and work from the shop passed in.
 */
import { z } from 'zod'
import { indiaDay } from '#/billing/indiaDay'
import { FIRST_DAY } from '../../core/books/voucher'
import { businessOf, wasRegistered } from '../../core/business/business'
import { turnoverOf } from '../../core/figures/passedOn'
import { returnCalendar } from '../../core/returns/calendar'
import { cmp08Of, gstr4Of } from '../../core/returns/annual'
import { isPortalReturn, returnPeriod } from '../../core/returns/dueDays'
import { dayOfFirstBill, filedWith, filingOf } from '../../core/returns/filings'
import { payableOf } from '../../core/returns/gstr3b'
import { lateFeeOf, salesOfYearBefore } from '../../core/returns/lateFee'
import { paidForQuarter, taxToPay } from '../../core/returns/taxPaidFor'
import { area } from '../../frame/area'
import { day, readInput } from '../../frame/input'
import { may } from '../../frame/rights'
import type { Shop } from '../../frame/shop'

const asked = z.object({
  returnType: z.enum(['GSTR1', 'GSTR3B', 'CMP08', 'GSTR4', 'GSTR9']),
  period: z.string().max(10),
  filedOn: day.optional(),
})

/** Nothing is set off: all of it is paid with money. */
function ofComposition(shop: Shop, form: 'CMP08' | 'GSTR4', period: string) {
  // For GSTR4 the quarters are added up: one with 100 CGST, 100 SGST and 50 reverse charge tax
  // gives 250 paise, and an empty table gives 0.
  const paise =
    form === 'CMP08'
      ? cmp08Of(shop, period).totalTaxPaise
      : gstr4Of(shop, period).table5.reduce(
          (sum, quarter) => sum + quarter.cgstPaise + quarter.sgstPaise + quarter.rcmTaxPaise,
          0,
        )
  return { outputTaxPaise: paise, netPayablePaise: paise }
}

function lateFee(shop: Shop, { returnType: form, period, filedOn }: z.output<typeof asked>) {
  const business = businessOf(shop)
  const { days, dueDay, label } = returnPeriod(form, period, business.stateCode)
  const filed = isPortalReturn(form) ? filedWith(shop, form, period).at(-1) : null
  const filing = filed ?? (isPortalReturn(form) ? filingOf(shop, form, period) : null)
  // Must end as null, not undefined, when nothing is recorded: `alreadyFiled` tests against null
  // alone.
  const filedAt =
    filed?.filedAt ?? (form === 'GSTR9' ? (business.annualReturnFiled?.[label] ?? null) : null)
  // No return is owed for the time before the shop was registered so, nor before its first bill.
  const isOwed =
    days.to >= dayOfFirstBill(shop) &&
    (!isPortalReturn(form) || wasRegistered(business, 'regular', days))
  // Figures kept with a filing win over those worked out afresh from the books.
  const { outputTaxPaise, netPayablePaise } =
    form === 'CMP08' || form === 'GSTR4'
      ? ofComposition(shop, form, period)
      : (filing ?? payableOf(shop, days))
  // Of a quarter, the first months are paid before its return: they cost no interest.
  const paidInTimePaise = form === 'GSTR3B' ? paidForQuarter(shop, period, dueDay) : 0
  // A `filedOn` in the query wins over the recorded filing, and today stands in when there is
  // neither. A return that isn't owed counts as filed on its due day, so it has no days of delay.
  // Tax paid beforehand can't push the cash below zero: 50,000 due with 60,000 paid gives 0, not
  // -10,000.
  return {
    ...lateFeeOf({
      form,
      dueDay,
      cashTaxPaise: Math.max(0, netPayablePaise - paidInTimePaise),
      filedOn: isOwed ? (filedOn ?? indiaDay(filedAt ?? shop.db.now())) : dueDay,
      isNil: outputTaxPaise === 0 && netPayablePaise === 0,
      turnoverPaise: form === 'GSTR9' ? turnoverOf(shop, days) : salesOfYearBefore(shop, days.from),
    }),
    alreadyFiled: filedAt !== null,
  }
}

export const answers = area({
  module: 'gst-compliance',
  answers: {
    'GET /gst-compliance/late-fee': may('gst.read', ({ shop, query }) =>
      lateFee(shop, readInput(asked, query)),
    ),
    'GET /gst-compliance/calendar': may('gst.read', ({ shop, query }) => {
      const [from, to] = [readInput(day, query.from ?? FIRST_DAY), readInput(day, query.to)]
      // The bell asks for the same dates all day, and needs no sums.
      const toPay = new Map(
        taxToPay(shop, indiaDay(shop.db.now()))
          .filter(({ isOver }) => isOver)
          .map(({ dueDay, leftPaise }) => [dueDay, leftPaise]),
      )
      return {
        items: returnCalendar(shop, from, to).map((entry) => {
          // Matched by due day, so a period that isn't over yet gets no amount.
          const toPayPaise = entry.form === 'GSTR3B' ? toPay.get(entry.dueDate) : undefined
          // Compared with undefined so that an amount of 0 is still sent; without an amount the
          // key is left out altogether.
          return { ...entry, ...(toPayPaise !== undefined && { toPayPaise }) }
        }),
      }
    }),
  },
})
