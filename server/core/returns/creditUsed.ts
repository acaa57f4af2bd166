import { UTGST_STATES } from '#/billing/taxSplit'
import { indiaDay } from '#/billing/indiaDay'
import type { Shop } from '../../frame/shop'
import { firstOpenDay } from '../books/closedYears'
import { sideOf } from '../books/journals'
import { type Amount, amounts, type Source, type TaxHead } from '../books/voucher'
import { businessOf } from '../business/business'
import { settledReturns } from './creditLeft'
import { filings } from './filings'
import { daysOfPeriod } from './periods'
import { type Heads, NOTHING } from './setOff'

/** By which name the books have each tax. */
export function namesOfTaxes(shop: Shop): [keyof Heads, TaxHead][] {
  const stateTax = UTGST_STATES.includes(businessOf(shop).stateCode) ? 'UTGST' : 'SGST'
  return [
    ['igst', 'IGST'],
    ['cgst', 'CGST'],
    ['sgst', stateTax],
    ['cess', 'CESS'],
  ]
}

/**
 * Once a return is filed, the credit that it used pays for the tax that it told: the shop owes the government no more
 * than the rest, and has no more to claim than what is left. Those that were filed earlier are set off as well.
 */
export function setOffFiled(shop: Shop): void {
  const open = filings(shop)
    .list({ where: { returnType: 'GSTR3B', status: 'FILED' } })
    .filter(({ creditUsed }) => !creditUsed)
  if (open.length === 0) return
  const settled = new Map(settledReturns(shop.whole).map((one) => [one.period, one]))
  const taxes = namesOfTaxes(shop)
  for (const { id, period, filedAt, preparedAt } of open) {
    const { tax, cash, available, left } = settled.get(period) ?? {}
    const posted = taxes.flatMap(([head, name]): Amount[] =>
      amounts(
        {
          account: 'gst',
          tax: name,
          paise: (tax?.owed ?? NOTHING)[head] - (cash ?? NOTHING)[head],
        },
        {
          account: 'inputGst',
          tax: name,
          paise: (left ?? NOTHING)[head] - (available ?? NOTHING)[head],
        },
      ),
    )
    const day = firstOpenDay(shop, indiaDay(filedAt ?? preparedAt))
    filings(shop).change(id, { creditUsed: { day, amounts: posted } })
  }
}

/** No return counts this: it moves tax that they have told already. */
export const creditUsedSource: Source = {
  type: 'credit-used',
  vouchers: (shop) =>
    filings(shop.whole)
      .list({ where: { returnType: 'GSTR3B', status: 'FILED' } })
      .flatMap(({ id, period, creditUsed }) =>
        creditUsed && creditUsed.amounts.length > 0
          ? {
              type: 'credit-used',
              id,
              number: null,
              day: creditUsed.day,
              contactId: null,
              partyName: null,
              narration: `GST credit used in GSTR-3B, ${daysOfPeriod(period).to.slice(0, 7)}`,
              amountPaise: sideOf(creditUsed.amounts),
              postings: creditUsed.amounts.map((amount) => ({
                ...amount,
                day: creditUsed.day,
                contactId: null,
              })),
            }
          : [],
      ),
}
