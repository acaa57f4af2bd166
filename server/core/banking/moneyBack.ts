import type { LineReading, Party } from '#/books/banking/rules/lineReading'
import { formatPaise } from '#/billing/units'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { unpaidBills } from '../figures/terms'
import { isFarmer } from '../mandi/owedToFarmers'
import { contacts } from '../parties/parties'
import { openingStanding } from '../purchases/owedBack'
import { addPayment } from '../purchases/payments'
import type { Entry } from './debt'
import { atNoon, billsOf, creditorIn, ofSupplier, RUPEE, totalOf } from './debts'
import { modeOf } from './lineWords'
import type { StatementRow } from './statementLines'

type Line = Saved<StatementRow>

/** What a supplier owes the shop: on a bill whose goods went back once they were paid, or from before it kept its books here. */
interface Credit {
  billId: string | null
  contactId: string | null
  paise: number
}

const overPaid = ({ totalPaise, paidPaise, returnedPaise }: ReturnType<typeof billsOf>[number]) =>
  paidPaise + returnedPaise - totalPaise

function creditsWith(shop: Shop, to: Party): Credit[] {
  const bills = billsOf(shop, to).flatMap((bill): Credit[] => {
    const { id: billId, contactId } = bill
    return overPaid(bill) > 0 ? [{ billId, contactId, paise: overPaid(bill) }] : []
  })
  const party = to.contactId ? contacts(shop).find(to.contactId) : null
  if (party?.type !== 'VENDOR' || isFarmer(shop, party.id)) return bills
  const paise = 0 - openingStanding(shop, party.id)(party)
  return paise > 0 ? [{ billId: null, contactId: party.id, paise }, ...bills] : bills
}

/** The supplier whom a line names and who owes the shop at least as much: it is no customer's money. */
export function refundIn(
  shop: Shop,
  { creditPaise }: Line,
  named: ReadonlySet<string>,
  picked?: Party | null,
): LineReading<'refund'> | null {
  const to = picked ?? creditorIn(shop, named, (bill) => overPaid(bill) > 0)
  const owesPaise = to ? totalOf(creditsWith(shop, to)) : 0
  // Who buys here, too, may have paid a bill.
  const isBuyer =
    to?.contactId && unpaidBills(shop).some(({ contactId }) => contactId === to.contactId)
  return !to || isBuyer || owesPaise === 0 || isTooMuch(creditPaise, owesPaise)
    ? null
    : { kind: 'refund', from: to, owesPaise }
}

const isTooMuch = (paise: number, owesPaise: number): boolean => paise - owesPaise >= RUPEE

/** Takes it off what they were paid, on the day of the line. */
export function takeBack(shop: Shop, line: Line, from: Party): Entry[] {
  const { accountId: bankAccountId, creditPaise, reference, txnDate: day } = line
  const credits = creditsWith(shop, from)
  const owesPaise = totalOf(credits)
  if (isTooMuch(creditPaise, owesPaise)) {
    refuse(
      422,
      'MORE_THAN_OWED',
      `${from.name} owes you only ${formatPaise(owesPaise)}. This was for something else.`,
    )
  }
  const isAll = Math.abs(creditPaise - owesPaise) < RUPEE
  // By so much the last part is rounded.
  const roundedPaise = isAll ? creditPaise - owesPaise : 0
  let left = isAll ? owesPaise : creditPaise
  return credits.flatMap(({ paise, ...of }) => {
    const part = Math.min(left, paise)
    left -= part
    if (part === 0) return []
    const discountPaise = left === 0 ? roundedPaise : 0
    const paid = { mode: modeOf(line), bankAccountId, reference, day, amountPaise: 0 - part }
    return ofSupplier(addPayment(shop, of, { ...atNoon(paid), discountPaise }))
  })
}
