import { addDays } from '../../../src/billing/lawDays'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { checkYearOpen } from '../books/closedYears'
import { type MoneyAccount, moneyAccounts } from './accounts'
import { heldAt } from './places'
import { ignoreCounted } from './statementLines'
import { checkDayIsPast } from './transfers'

/**
 * Puts right what an account held when a day began. Money of the shop's earlier days may have counted here
 * by then, and is a part of what was counted: only what the books lack is posted.
 */
export function openWith(
  shop: Shop,
  id: string,
  { countedPaise, openingDay }: { countedPaise: number; openingDay: string },
): Saved<MoneyAccount> {
  const { type, openingDay: before, openingPostedPaise } = moneyAccounts(shop).get(id)
  checkDayIsPast(shop, openingDay)
  checkYearOpen(shop, openingDay)
  if (openingPostedPaise !== 0) checkYearOpen(shop, before)
  const openingPaise = type === 'CREDIT_CARD' ? 0 - countedPaise : countedPaise
  moneyAccounts(shop).change(id, { openingPostedPaise: 0 })
  const booked = heldAt(shop, addDays(openingDay, -1) ?? openingDay).get(id)?.paise ?? 0
  const opened = moneyAccounts(shop).change(id, {
    ...{ openingPaise, openingDay },
    openingPostedPaise: openingPaise - booked,
  })
  ignoreCounted(shop, id)
  return opened
}
