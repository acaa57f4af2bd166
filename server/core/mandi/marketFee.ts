/*
 * Works out what the shop owes the market committee: the fee charged to buyers plus the fee on
 * farmers' pattis, less what was paid over. No balance is stored here. Both the account and the
 * check before a payment rebuild it from the same list of moves, and a payment is an expense that
 * is found again by its category.
 */
import type { z } from 'zod'
import { indiaDay } from '#/billing/indiaDay'
import { formatPaise } from '#/billing/units'
import type { MarketFeeAccount } from '#/desks/mandi/types/committee'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { type Days, FIRST_DAY, isWithin } from '../books/voucher'
import { counting, expenses } from '../expenses/entries'
import { payOut } from '../expenses/payOut'
import { chargedToBuyers } from './charged'
import { earnedOn } from './earnedOn'
import type { farmerPayInput } from './farmerMoney'
import { pattis } from './pattiRecords'

/**
 * Also the key by which payments are recognised: with another text, those already entered would
 * drop out of the account and the fee would look unpaid again.
 */
export const FEE_PAID = 'Market fee paid to APMC'

/**
 * Each move fills one of the three amounts and takes zeros for the others from NOTHING, so moves
 * of all sources can be summed alike.
 */
interface FeeMove {
  day: string
  fromBuyersPaise: number
  fromFarmersPaise: number
  paidPaise: number
}

const NOTHING = { fromBuyersPaise: 0, fromFarmersPaise: 0, paidPaise: 0 }

const payments = (shop: Shop) =>
  counting(expenses(shop)).filter(({ category }) => category === FEE_PAID)

/** All that moved what is owed to the market committee, up to a day. */
const movesUpTo = (shop: Shop, to: string): FeeMove[] => {
  // Reaches back to FIRST_DAY because the opening balance needs everything before the period.
  const days = { from: FIRST_DAY, to }
  return [
    ...chargedToBuyers(shop, days)
      .filter(({ head }) => head === 'marketFee')
      .map(({ day, paise }) => ({ ...NOTHING, day, fromBuyersPaise: paise })),
    ...pattis(shop)
      .list({ where: { status: 'MADE' } })
      .filter(({ pattiDate }) => pattiDate <= to)
      .map((patti) => ({
        ...NOTHING,
        day: patti.pattiDate,
        fromFarmersPaise: earnedOn(patti).reduce((sum, one) => sum + one.marketFeePaise, 0),
      }))
      .filter(({ fromFarmersPaise }) => fromFarmersPaise !== 0),
    ...payments(shop)
      .filter(({ day }) => day <= to)
      .map(({ day, totalPaise }) => ({ ...NOTHING, day, paidPaise: totalPaise })),
  ]
}

function sumOf(moves: readonly FeeMove[]) {
  const total = (of: (move: FeeMove) => number) => moves.reduce((sum, move) => sum + of(move), 0)
  const fromBuyersPaise = total((move) => move.fromBuyersPaise)
  const fromFarmersPaise = total((move) => move.fromFarmersPaise)
  const paidPaise = total((move) => move.paidPaise)
  const chargedPaise = fromBuyersPaise + fromFarmersPaise
  // The amount owed turns negative when more was paid than charged.
  return {
    fromBuyersPaise,
    fromFarmersPaise,
    chargedPaise,
    paidPaise,
    owedPaise: chargedPaise - paidPaise,
  }
}

/**
 * With an opening of 5000, a month of 2000 charged and 4000 paid closes at 3000, and a next month
 * of 1000 charged at 4000. The total owed, 5000 + 3000 - 4000, is that same 4000.
 */
export function marketFeeAccount(shop: Shop, days: Days): MarketFeeAccount {
  const moves = movesUpTo(shop, days.to)
  const openingPaise = sumOf(moves.filter(({ day }) => day < days.from)).owedPaise
  const inPeriod = moves.filter(({ day }) => day >= days.from)
  const { owedPaise, ...totals } = sumOf(inPeriod)
  let balancePaise = openingPaise
  // The moves come source by source, not by date, so the months must be sorted before the balance
  // runs through them. The first seven characters of a day are its year and month; a month without
  // moves gets no row.
  const months = [...Map.groupBy(inPeriod, ({ day }) => day.slice(0, 7))]
    .toSorted(([a], [b]) => (a < b ? -1 : 1))
    .map(([month, own]) => {
      const { owedPaise: more, ...sums } = sumOf(own)
      balancePaise += more
      return { month, ...sums, balancePaise }
    })
  return {
    ...days,
    openingPaise,
    ...totals,
    owedPaise: openingPaise + owedPaise,
    rows: months,
    payments: payments(shop)
      .filter(({ day }) => isWithin(day, days))
      .map(({ id, totalPaise, day, mode, notes }) => ({
        id,
        amountPaise: totalPaise,
        paidOn: day,
        source: mode,
        notes: notes ?? null,
      })),
  }
}

/** An expense like any other, so that it is voided there too. */
export function payMarketFee(shop: Shop, sent: z.output<typeof farmerPayInput>) {
  // Measured against all that is owed up to today in India, even if the payment itself is dated
  // earlier.
  const { owedPaise } = sumOf(movesUpTo(shop, indiaDay(shop.madeAt())))
  if (sent.amountPaise > owedPaise) {
    refuse(
      422,
      'MORE_THAN_OWED',
      `Only ${formatPaise(Math.max(0, owedPaise))} of market fee is still owed to the APMC`,
    )
  }
  const { amountPaise, source: mode, paidOn: day, notes } = sent
  const { id } = payOut(shop, {
    category: FEE_PAID,
    partyName: 'APMC',
    amountPaise,
    mode,
    day,
    notes,
  })
  return { id, amountPaise, paidOn: day, source: mode, notes: notes ?? null }
}
