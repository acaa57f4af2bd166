import { indiaDay } from '#/billing/indiaDay'
import { dayPlus } from '#/billing/lawDays'
import type { Shop } from '../../frame/shop'
import { LAST_DAY } from '../books/voucher'
import { businessOf } from '../business/business'
import { returnPeriod } from './dueDays'
import { lateFeeOf, salesOfYearBefore } from './lateFee'
import { gstFilings } from './toFile'

/**
 * The late fees that the law asks for on a day: of the returns that tax is paid with, and of their sales returns.
 * @param open the periods with tax to pay in money
 */
export function feesOn(
  shop: Shop,
  day: string,
  open: ReadonlySet<string>,
): Record<'fee' | 'salesFee', number> {
  const { stateCode } = businessOf(shop)
  const returns = gstFilings(shop.whole).map((filing) => {
    const { returnType, period, status, filedAt } = filing
    const filedOn = status === 'FILED' && filedAt ? indiaDay(filedAt) : LAST_DAY
    return { ...filing, ...returnPeriod(returnType, period, stateCode), filedOn }
  })
  const taxReturns = returns.filter(({ returnType }) => returnType === 'GSTR3B')
  const isFiledBefore = (from: string): boolean =>
    taxReturns.some(({ days, filedOn }) => dayPlus(days.to, 1) === from && filedOn < day)
  const late = taxReturns.filter(
    ({ period, days, dueDay, filedOn, netPayablePaise }) =>
      dueDay < day &&
      (filedOn === day ||
        open.has(period) ||
        // Nothing was to be paid for it: only who marks what is filed tells that it is not.
        (netPayablePaise === 0 && filedOn > day && isFiledBefore(days.from))),
  )
  const periods = new Set([...open, ...late.map(({ period }) => period)])
  const sales = returns.filter(
    ({ returnType, period }) => returnType === 'GSTR1' && periods.has(period),
  )
  const feeOf = (all: typeof returns): number =>
    all.reduce((sum, { returnType: form, dueDay, days, filedOn, ...filing }) => {
      const { lateFee } = lateFeeOf({
        form,
        dueDay,
        filedOn: filedOn < day ? filedOn : day,
        cashTaxPaise: 0,
        isNil: filing.outputTaxPaise === 0 && filing.netPayablePaise === 0,
        turnoverPaise: salesOfYearBefore(shop, days.from),
      })
      return sum + lateFee.totalPaise
    }, 0)
  return { fee: feeOf(late), salesFee: feeOf(sales) }
}
