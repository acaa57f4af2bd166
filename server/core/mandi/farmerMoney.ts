import { randomUUID } from 'node:crypto'
import { z } from 'zod'
import { indiaDay } from '#/billing/indiaDay'
import { isoDay } from '#/billing/isoDay'
import { formatPaise } from '#/billing/units'
import type { FarmerPayBody } from '#/desks/mandi/types/pattis'
import { paise, text } from '../../frame/input'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { openingOf } from '../books/openings'
import { type Expense, expenses } from '../expenses/entries'
import { emptyExpense } from '../expenses/input'
import { openDay } from '../expenses/openDay'
import { giveNumber } from '../documents/numbers'
import { contacts } from '../parties/parties'
import { checkMayLower } from '../payments/receivedMoney'
import { paidBefore, tellPaidBefore } from '../purchases/paidBefore'
import { tellIfLost } from '../team/tellOwner'
import { fromDrawerHere } from '../till/shiftRecords'
import { advanceRecovered } from './pattiRecords'

export const farmerPayInput = z.object({
  amountPaise: paise.min(1),
  source: z.enum(['CASH', 'BANK', 'UPI', 'CHEQUE', 'CARD', 'OTHER']),
  paidOn: z
    .string()
    .refine((sent) => isoDay(sent) !== null, 'Choose the day on which it was paid.'),
  notes: text(200).nullish(),
}) satisfies z.ZodType<FarmerPayBody | { notes?: string | null }>

type FarmerPay = z.output<typeof farmerPayInput> & { bankAccountId?: string | null }
type FarmerPays = NonNullable<Expense['farmerPays']>

export type FarmerExpense = Saved<Expense> & Required<Pick<Expense, 'farmerId' | 'farmerPays'>>

/** A shop has thousands of other expenses. */
export const FARMER_MONEY_INDEX = `
  CREATE INDEX IF NOT EXISTS farmer_money ON records (business_id, json_extract(data, '$.farmerId'))
    WHERE kind = 'expense';
`

/** How each stands among the shop's expenses. */
const HEADS: Readonly<Record<FarmerPays, string>> = {
  PATTI: 'Farmer payment (patti)',
  ADVANCE: 'Farmer advance',
  EARLIER: 'Farmer payment (earlier balance)',
}

/** Money to a farmer is an entry among the expenses, so that cash and bank know of it. */
export function payFarmer(
  shop: Shop,
  farmerId: string,
  { amountPaise, source, paidOn, notes, bankAccountId = null }: FarmerPay,
  farmerPays: FarmerPays,
  pattiId?: string,
): Saved<Expense> {
  const { displayName } = contacts(shop).get(farmerId)
  tellIfLost(shop, 'purchases.write', {
    amountPaise,
    contactId: farmerId,
    reason: HEADS[farmerPays],
  })
  const [id, day] = [randomUUID(), openDay(shop, paidOn)]
  if (farmerPays === 'EARLIER') tellPaidBefore(shop, farmerId)
  const voucher = { documentType: 'farmer-advance', id, date: day } as const
  return expenses(shop).add(
    {
      ...emptyExpense(shop, day),
      farmerId,
      farmerPays,
      ...(pattiId && { pattiId }),
      // What comes back has no voucher.
      ...(farmerPays === 'ADVANCE' && amountPaise > 0 && { reference: giveNumber(shop, voucher) }),
      category: HEADS[farmerPays],
      partyName: displayName,
      notes: notes ?? null,
      mode: source,
      ...fromDrawerHere(shop, { mode: source, bankAccountId, day }),
      taxablePaise: amountPaise,
      totalPaise: amountPaise,
      bankAccountId,
    },
    id,
  )
}

/** By which a form knows what its first press has booked. */
export const sentPayment = ({ id, totalPaise: amountPaise }: Saved<Expense>) => ({
  id,
  amountPaise,
})

/** All that a farmer was ever paid, what was voided too, in the order in which it was recorded. */
export const paidTo = (shop: Shop, farmerId: string): FarmerExpense[] =>
  shop.records<FarmerExpense>('expense').list({ where: { farmerId } })

const paiseOf = (some: readonly Expense[]): number =>
  some.reduce((sum, { totalPaise, voidedAt }) => sum + (voidedAt ? 0 : totalPaise), 0)

export const paidFor = (paid: readonly FarmerExpense[], farmerPays: FarmerPays): number =>
  paiseOf(paid.filter((one) => one.farmerPays === farmerPays))

/**
 * What is left of his balance from before, and of what he was given ahead. What pattis take back comes off
 * the oldest first: off what he owed from before, then off his advances. One who is a customer too pays
 * what he owed from before as a customer does.
 */
export function standingOf(shop: Shop, farmerId: string, paid = paidTo(shop, farmerId)) {
  const farmer = contacts(shop).get(farmerId)
  // Before he brought his first goods, he may have been paid like any supplier.
  const paidPaise = paidFor(paid, 'EARLIER') + (paidBefore(shop, farmerId).get(farmerId) ?? 0)
  const earlierPaise = openingOf(farmer) - paidPaise
  const givenPaise = paidFor(paid, 'ADVANCE')
  const takenPaise = advanceRecovered(shop, farmerId)
  const owesPaise = (paise: number) => (farmer.type === 'VENDOR' ? Math.max(0, 0 - paise) : 0)
  const recoveredPaise = Math.min(givenPaise, Math.max(0, takenPaise - owesPaise(earlierPaise)))
  const leftPaise = givenPaise - recoveredPaise
  const remainingPaise = earlierPaise + takenPaise - recoveredPaise
  return {
    earlier: { remainingPaise, canPay: remainingPaise > 0 },
    advances: { givenPaise, recoveredPaise, leftPaise },
    /** Of what he owed from before, what his next pattis take back ahead of his advances. */
    owesPaise: owesPaise(remainingPaise),
  }
}

/** What is left of the advances that he had got by then: what comes back comes off the oldest first. */
export function leftOfAdvancesBy(shop: Shop, farmerId: string, at: string): number {
  const paid = paidTo(shop, farmerId)
  const since = paid.filter(({ createdAt, totalPaise }) => createdAt > at && totalPaise > 0)
  return Math.max(
    0,
    standingOf(shop, farmerId, paid).advances.leftPaise - paidFor(since, 'ADVANCE'),
  )
}

/** An advance below zero: his account, his next patti and the cash box all count it as less given. */
export function takeAdvanceBack(
  shop: Shop,
  farmerId: string,
  sent: FarmerPay,
  isCounted = sent.paidOn === indiaDay(shop.madeAt()),
): Saved<Expense> {
  const { leftPaise } = standingOf(shop, farmerId).advances
  if (sent.amountPaise > leftPaise) {
    refuse(409, 'MORE_THAN_LEFT', `Only ${formatPaise(leftPaise)} of advances is left to recover.`)
  }
  // On another day, no drawer would miss what somebody keeps.
  if (sent.source === 'CASH' && !isCounted) checkMayLower(shop)
  return payFarmer(shop, farmerId, { ...sent, amountPaise: -sent.amountPaise }, 'ADVANCE')
}

export const STAYS_WORDS =
  'This is money to a farmer: his patti and his account count on it. Cancel it here, and record it again on the mandi desk.'

/** An advance that came back cannot turn out never to have been given. */
export function checkFarmerVoid(shop: Shop, expense: Expense): void {
  const { farmerId, farmerPays, voidedAt, totalPaise } = expense
  if (!farmerId || farmerPays !== 'ADVANCE' || voidedAt) return
  if (standingOf(shop, farmerId).advances.leftPaise < totalPaise) {
    refuse(
      409,
      'ADVANCE_RECOVERED',
      'A patti has taken this advance back, or he has paid it back. Cancel that first.',
    )
  }
}
