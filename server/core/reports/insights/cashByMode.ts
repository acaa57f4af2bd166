/*
 * Splits the money movements of a period into in, out and net, in total, by mode and by account.
 * Both groupings are made from the same filtered list, so each adds up to the same totals.
 * Transfers and vouchers that were set off are left out before anything is summed.
 */
import type { CashInsight } from '#/books/reports/client'
import type { Shop } from '#server/frame/shop'
import { moneyAccounts } from '../../banking/accounts'
import { type Movement, movementsOf } from '../../banking/places'
import type { Days } from '../../books/voucher'
import { setOffIds } from '../../expenses/setOff'

/**
 * Both sides come out as positive amounts: movements of 500 and -200 give 500 in, 200 out and 300
 * net.
 */
const sumOf = (movements: readonly Movement[]) => {
  const [inPaise, outPaise] = movements.reduce(
    ([came, went], { paise }) => (paise > 0 ? [came + paise, went] : [came, went - paise]),
    [0, 0],
  )
  return { inPaise, outPaise, netPaise: inPaise - outPaise }
}

/**
 * Busiest first, by in plus out: 500 in and 500 out comes before 600 in alone.
 */
const most = <Row extends { inPaise: number; outPaise: number }>(rows: readonly Row[]): Row[] =>
  rows.toSorted((a, b) => b.inPaise + b.outPaise - a.inPaise - a.outPaise)

/** What came in and went out, twice: by how it moved, and by where it landed. */
export function cashByMode(shop: Shop, days: Days): CashInsight {
  const setOff = setOffIds(shop)
  const moved = movementsOf(shop, days).filter(
    ({ voucher }) => voucher.type !== 'transfer' && !setOff.has(voucher.id),
  )
  return {
    period: days,
    totals: sumOf(moved),
    byMode: most(
      [...Map.groupBy(moved, ({ mode }) => mode ?? 'OTHER')].map(([mode, all]) => ({
        mode,
        ...sumOf(all),
      })),
    ),
    byAccount: most(
      [...Map.groupBy(moved, ({ accountId }) => accountId ?? '')].map(([accountId, all]) => ({
        accountId,
        name: (accountId && moneyAccounts(shop).find(accountId)?.name) || '',
        ...sumOf(all),
      })),
    ),
  }
}
