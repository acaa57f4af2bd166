import type { TrialBalance } from '#/books/accounting/client'
import type { Shop } from '../../frame/shop'
import { balancesOver } from './balances'
import { sidesOf } from './dayBook'
import { yearUpTo } from './years'

/** Every account that holds something at the end of a day; income and costs are those of its financial year. */
export function trialBalance(shop: Shop, asOf: string): TrialBalance {
  const { accounts, documents } = balancesOver(shop, yearUpTo(asOf))
  const rows = accounts
    .filter(({ closingPaise, entries }) => closingPaise !== 0 || entries > 0)
    .map(({ code, name, closingPaise }) => ({
      accountId: code,
      code,
      name,
      ...sidesOf(closingPaise),
    }))
  const debitTotalPaise = rows.reduce((sum, { debitPaise }) => sum + debitPaise, 0)
  const creditTotalPaise = rows.reduce((sum, { creditPaise }) => sum + creditPaise, 0)
  const imbalancePaise = Math.abs(debitTotalPaise - creditTotalPaise)
  return {
    asOf,
    rows,
    debitTotalPaise,
    creditTotalPaise,
    imbalancePaise,
    balanced: imbalancePaise === 0,
    voucherCount: documents,
  }
}
