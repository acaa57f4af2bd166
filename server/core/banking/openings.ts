import { indiaDay } from '#/billing/indiaDay'
import { addDays } from '#/billing/lawDays'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { movingTypes } from '../books/books'
import { checkYearOpen } from '../books/closedYears'
import { PAYMENT, valuesOf, WITH_PAYMENTS } from '../books/heads'
import { inMonths } from '../books/keptMonths'
import { FIRST_DAY, isWithin, type Source, type Voucher } from '../books/voucher'
import { payments } from '../payments/payments'
import { moneyOf } from '../purchases/payments'
import { countedOn, type MoneyAccount, moneyAccounts } from './accounts'
import { givenAsCleared } from './cheques'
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

interface Cheque {
  bankAccountId?: string | null | undefined
  /** When the shop wrote it down. */
  day: string
  clearedOn?: string | null | undefined
  /** Below zero for one that the shop gave. */
  paise: number
}

/** What the books have in each account when a day begins. */
function bookedBefore(shop: Shop, day: string): Map<string | null, number> {
  const to = addDays(day, -1) ?? day
  const held = heldAt(shop, to, { types: movingTypes() })
  const booked = new Map([...held].map(([id, { paise }]) => [id, paise]))
  const placeOf = placeAt(shop)
  const leaveOut = (cheque: Cheque): void => {
    const id = placeOf({ ...cheque, mode: 'CHEQUE' }, cheque.day)
    if ((cheque.clearedOn ?? '') >= day) booked.set(id, (booked.get(id) ?? 0) - cheque.paise)
  }
  // What was written before and the bank has paid since was still to come, or to go.
  const taken = inMonths(shop, { from: FIRST_DAY, to }, 'all', {
    heads: PAYMENT,
    name: 'cleared cheques',
    read: (asked) =>
      shop.rows<{ id: string }>(
        `${WITH_PAYMENTS} SELECT id FROM payment WHERE source = 'CHEQUE' AND NOT isUncleared`,
        valuesOf(asked),
      ),
  })
  for (const { id } of taken) {
    const payment = payments(shop).get(id)
    const { bankAccountId, amountPaise, tdsPaise, chequeClearedOn: clearedOn } = payment
    const paise = amountPaise - (tdsPaise ?? 0)
    leaveOut({ bankAccountId, clearedOn, paise, day: indiaDay(payment.receivedAt) })
  }
  for (const cheque of givenAsCleared(shop)) {
    const { bankAccountId, chequeClearedOn: clearedOn, paidAt, voidedAt } = cheque
    const given = indiaDay(paidAt)
    if (given > to || voidedAt) continue
    leaveOut({ bankAccountId, clearedOn, paise: 0 - moneyOf(cheque), day: given })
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
            type: 'opening-balance',
            id,
            number: null,
            day,
            contactId: null,
            postings,
            partyName: name,
            narration: 'Opening balance',
            amountPaise: Math.abs(paise),
          },
        ]
      })
    })
  },
}
