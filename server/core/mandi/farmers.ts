/*
 * Refuses overpayment of a farmer's earlier balance, and builds his running account from records
 * the caller has already loaded. In the account a positive amount is money the shop owes him, and
 * a negative one is money paid out to him. Opening balance, pattis, payments and advances taken
 * off milk become moves of one shape, are sorted by date and time, and only then summed.
 */
import type { FarmerKhataEntry } from '#/desks/mandi/types/pattis'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { formatPaise } from '#/billing/units'
import { openingDay, openingOf } from '../books/openings'
import type { Contact } from '../parties/parties'
import { type FarmerExpense, standingOf } from './farmerMoney'
import { type advancesOffMilk, creditedBy, type Patti } from './pattiRecords'

/**
 * An amount equal to what remains passes, so the balance can be paid down to exactly zero.
 */
export function checkEarlier(shop: Shop, id: string, amountPaise: number): void {
  const { remainingPaise } = standingOf(shop, id).earlier
  if (amountPaise <= remainingPaise) return
  refuse(
    409,
    'MORE_THAN_OWED',
    remainingPaise > 0
      ? `Only ${formatPaise(remainingPaise)} of his earlier balance is still to pay`
      : 'Nothing of his earlier balance is still to pay.',
  )
}

const ENTRY_KINDS = { PATTI: 'PAYMENT', ADVANCE: 'ADVANCE', EARLIER: 'EARLIER_PAYMENT' } as const

/** All that was ever between the shop and a farmer, the oldest first: the same as his account in the books. */
export function khataOf(
  farmer: Saved<Contact>,
  own: readonly Saved<Patti>[],
  paid: readonly FarmerExpense[],
  offMilk: ReturnType<typeof advancesOffMilk>,
): FarmerKhataEntry[] {
  // Built from all pattis handed in, not only those with status MADE, so a payment still shows the
  // number of a patti that is itself left out below. A reference of the payment's own goes first.
  const numbers = new Map(own.map(({ id, number }) => [id, number]))
  const openingPaise = openingOf(farmer)
  const moves = [
    // A payment may be dated before the day from which his balance was known.
    ...(openingPaise === 0
      ? []
      : [
          {
            kind: 'OPENING' as const,
            date: openingDay(farmer),
            ref: null,
            at: '',
            amountPaise: openingPaise,
          },
        ]),
    ...own
      .filter(({ status }) => status === 'MADE')
      .map((patti) => ({
        kind: 'PATTI' as const,
        date: patti.pattiDate,
        ref: patti.number,
        amountPaise: creditedBy(patti),
        at: patti.createdAt,
      })),
    ...paid
      .filter(({ voidedAt }) => voidedAt === null)
      .map(({ farmerPays, day: date, reference, pattiId = '', totalPaise, createdAt: at }) => ({
        kind: totalPaise < 0 ? ('ADVANCE_BACK' as const) : ENTRY_KINDS[farmerPays],
        date,
        at,
        amountPaise: -totalPaise,
        ref: reference ?? numbers.get(pattiId) ?? null,
      })),
    ...offMilk.map(({ number: ref, paise: amountPaise, ...when }) => ({
      kind: 'ADVANCE_BACK' as const,
      ...when,
      ref,
      amountPaise,
    })),
  ].toSorted((a, b) => (a.date + a.at < b.date + b.at ? -1 : 1))
  // Summed after the sort, since each row shows the balance as it stood then: an opening of 50000,
  // a patti of 120000 and a payment of 100000 give 50000, 170000 and 70000.
  let balancePaise = 0
  return moves.map(({ at: _at, ...entry }) => {
    balancePaise += entry.amountPaise
    return { ...entry, balancePaise }
  })
}
