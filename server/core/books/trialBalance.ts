import type { TrialBalance } from '#/books/accounting/client'
import type { Shop } from '../../frame/shop'
import { openingStockOf } from '../figures/openingStock'
import { balancesOver } from './balances'
import { sidesOf } from './dayBook'
import { yearUpTo } from './years'

/** By how much the two sides of the books differ at the end of a day. */
export const imbalanceOn = (shop: Shop, asOf: string): number =>
  Math.abs(
    balancesOver(shop, yearUpTo(asOf)).accounts.reduce(
      (sum, { closingPaise }) => sum + closingPaise,
      0,
    ),
  )

/**
 * Every account that holds something at the end of a day; income and costs are those of its financial year. Stock has
 * no account: what the year began with is counted, and the owner's.
 */
export function trialBalance(shop: Shop, asOf: string): TrialBalance {
  const year = yearUpTo(asOf)
  const { accounts, documents } = balancesOver(shop, year)
  const stockPaise = openingStockOf(shop, year)
  const stock = { code: '5010', name: 'Opening stock', closingPaise: stockPaise, entries: 0 }
  const rows = accounts
    .flatMap((one) => {
      if (one.account === 'costOfGoods') return [one, stock]
      return one.account === 'equity'
        ? { ...one, closingPaise: one.closingPaise - stockPaise }
        : one
    })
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
