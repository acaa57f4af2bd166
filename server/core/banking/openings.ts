import { indiaDay } from '../../../src/billing/indiaDay'
import { addDays } from '../../../src/billing/lawDays'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { movingTypes } from '../books/books'
import { checkYearOpen } from '../books/closedYears'
import { valuesOf, WITH_PAYMENTS } from '../books/heads'
import { FIRST_DAY, isWithin, type Source, type Voucher } from '../books/voucher'
import { payments } from '../payments'
import { countedOn, type MoneyAccount, moneyAccounts } from './accounts'
import { heldAt, placeAt } from './places'
import { ignoreCounted } from './statementLines'
import { checkDayIsPast } from './transfers'

/** What an account held when a day began, as somebody counted it. */
export function openWith(
  shop: Shop,
  id: string,
  { countedPaise, openingDay }: { countedPaise: number; openingDay: string },
): Saved<MoneyAccount> {
  const before = moneyAccounts(shop).get(id)
  checkDayIsPast(shop, openingDay)
  checkYearOpen(shop, openingDay)
  if (countedOn(before) !== FIRST_DAY) checkYearOpen(shop, before.openingDay)
  const openingPaise = before.type === 'CREDIT_CARD' ? 0 - countedPaise : countedPaise
  const opened = moneyAccounts(shop).change(id, { openingPaise, openingDay, isCounted: true })
  ignoreCounted(shop, id)
  return opened
}

/** What the books have in each account when a day begins. */
function bookedBefore(shop: Shop, day: string): Map<string | null, number> {
  const to = addDays(day, -1) ?? day
  const held = heldAt(shop, to, { types: movingTypes() })
  const booked = new Map([...held].map(([id, { paise }]) => [id, paise]))
  // A cheque that was taken before and paid since was not there yet.
  const placeOf = placeAt(shop)
  const cheques = shop.rows<{ id: string }>(
    `${WITH_PAYMENTS} SELECT id FROM payment WHERE source = 'CHEQUE' AND NOT isUncleared`,
    valuesOf({ from: FIRST_DAY, to }),
  )
  for (const cheque of cheques) {
    const payment = payments(shop).get(cheque.id)
    if ((payment.chequeClearedOn ?? '') < day) continue
    const { bankAccountId, source: mode, amountPaise, tdsPaise } = payment
    const id = placeOf({ bankAccountId, mode }, indiaDay(payment.receivedAt))
    booked.set(id, (booked.get(id) ?? 0) - amountPaise + (tdsPaise ?? 0))
  }
  return booked
}

/**
 * What was counted is what there was, whatever counted here before: money of earlier days, which somebody may still
 * write down, correct or cancel. Only what the books lack is posted.
 */
export const openingMoneySource: Source = {
  type: 'opening-balance',
  vouchers: ({ whole }, asked) => {
    if (asked.contactId) return []
    const counted = moneyAccounts(whole)
      .list()
      .filter((account) => countedOn(account) !== FIRST_DAY)
      .filter((account) => isWithin(countedOn(account), asked))
    return [...Map.groupBy(counted, countedOn)].flatMap(([day, accounts]) => {
      const booked = bookedBefore(whole, day)
      return accounts.flatMap(({ id, name, openingPaise }): Voucher[] => {
        const paise = openingPaise - (booked.get(id) ?? 0)
        if (paise === 0) return []
        const postings = [
          { account: 'money' as const, paise, bankAccountId: id, day, contactId: null },
          { account: 'equity' as const, paise: -paise, day, contactId: null },
        ]
        return [
          {
            ...{ type: 'opening-balance', id, number: null, day, contactId: null, postings },
            ...{ partyName: name, narration: 'Opening balance', amountPaise: Math.abs(paise) },
          },
        ]
      })
    })
  },
}
