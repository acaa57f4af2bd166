import type { LineReading, Party } from '#/books/banking/rules/lineReading'
import { formatPaise } from '#/billing/units'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { unpaidBills } from '../figures/terms'
import { isFarmer } from '../mandi/owedToFarmers'
import { type Contact, contacts } from '../parties/parties'
import { notedInCash, openingStanding } from '../purchases/owedBack'
import { addPayment, type NewPayment, type SupplierPayment } from '../purchases/payments'
import { type Entry, noonOf } from './debt'
import { billsOf, creditorIn, ofSupplier, RUPEE, totalOf } from './debts'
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
  const open = billsOf(shop, to).filter((bill) => overPaid(bill) > 0)
  let noted = open.length > 0 ? notedInCash(shop, { ...to, vendorName: to.name }) : 0
  const bills = open.flatMap((bill): Credit[] => {
    const { id: billId, contactId } = bill
    const backPaise = Math.min(noted, overPaid(bill))
    noted -= backPaise
    const paise = overPaid(bill) - backPaise
    return paise > 0 ? [{ billId, contactId, paise }] : []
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

interface Back extends Omit<NewPayment, 'amountPaise' | 'discountPaise'> {
  paise: number
}

/** Takes what a supplier gives back off what they were paid. */
function takeOff(shop: Shop, from: Party, { paise, ...paid }: Back): Saved<SupplierPayment>[] {
  const credits = creditsWith(shop, from)
  const owesPaise = totalOf(credits)
  if (isTooMuch(paise, owesPaise)) {
    refuse(
      422,
      'MORE_THAN_OWED',
      `${from.name} owes you only ${formatPaise(owesPaise)}. This was for something else.`,
    )
  }
  const isAll = Math.abs(paise - owesPaise) < RUPEE
  // By so much the last part is rounded.
  const roundedPaise = isAll ? paise - owesPaise : 0
  let left = isAll ? owesPaise : paise
  return credits.flatMap(({ paise: most, ...of }) => {
    const part = Math.min(left, most)
    left -= part
    if (part === 0) return []
    const discountPaise = left === 0 ? roundedPaise : 0
    return addPayment(shop, of, { ...paid, amountPaise: 0 - part, discountPaise })
  })
}

/** What the bank got, on the day of its line. */
export function takeBack(shop: Shop, line: Line, from: Party): Entry[] {
  const { accountId: bankAccountId, creditPaise: paise, reference, txnDate } = line
  const paid = { mode: modeOf(line), bankAccountId, reference, paidAt: noonOf(txnDate) }
  return takeOff(shop, from, { paise, ...paid }).map(ofSupplier)
}

const partyOf = ({ id: contactId, displayName: name }: Saved<Contact>): Party => ({
  contactId,
  name,
})

/** So much they can give back. */
export const owedBy = (shop: Shop, party: Saved<Contact>): number =>
  totalOf(creditsWith(shop, partyOf(party)))

/** What somebody types: a line of the bank that comes later finds it. */
export const takeCashBack = (
  shop: Shop,
  party: Saved<Contact>,
  {
    amountPaise: paise,
    ...came
  }: Pick<NewPayment, 'amountPaise' | 'mode' | 'bankAccountId' | 'reference'>,
) => takeOff(shop, partyOf(party), { paise, ...came })
