import type { LineAmounts } from './computeLine'
import { payableLinesTotalPaise } from './reverseCharge'
import { billTcsPaise, type TcsChoice } from './tcs'
import { roundOffPaise } from './units'

export interface BillTotals {
  taxablePaise: number
  discountPaise: number
  /** Land, the cost of used goods, and what was paid on the buyer's behalf. */
  landPaise: number
  taxPaise: number
  cessPaise: number
  roundOffPaise: number
  tcsPaise: number
  totalPaise: number
}

/** Paise typed by the user count as they are; `true` rounds to whole rupees. */
export type RoundOff = boolean | number | undefined

const SMALLEST_ROUNDED_PAISE = 1000

export const billRoundOffPaise = (payablePaise: number): number =>
  Math.abs(payablePaise) < SMALLEST_ROUNDED_PAISE ? 0 : roundOffPaise(payablePaise)

function roundOffOf(roundOff: RoundOff, payablePaise: number): number {
  if (typeof roundOff === 'number') return roundOff
  return roundOff ? billRoundOffPaise(payablePaise) : 0
}

export function computeBill(
  amounts: readonly LineAmounts[],
  roundOff: RoundOff,
  tcs: TcsChoice | null | undefined,
  reverseCharge = false,
  /** What the shop paid for the buyer, such as a registration fee, is no price of what it sold. */
  onBehalfPaise = 0,
): BillTotals {
  let [taxablePaise, discountPaise, landPaise, taxPaise, cessPaise] = [0, 0, 0, 0, 0]
  for (const line of amounts) {
    taxablePaise += line.taxablePaise
    discountPaise += line.discountPaise
    landPaise += line.landPaise
    taxPaise += line.taxPaise
    cessPaise += line.cessPaise
  }
  const payable = payableLinesTotalPaise(taxablePaise + landPaise + taxPaise + cessPaise, {
    reverseCharge,
    totalTaxPaise: taxPaise,
    cessPaise,
  })
  const rounding = roundOffOf(roundOff, payable)
  const rounded = payable + rounding
  const tcsPaise = tcs
    ? billTcsPaise(rounded - onBehalfPaise, tcs.rateBps, tcs.section, tcs.dayIso)
    : 0
  return {
    taxablePaise,
    discountPaise,
    landPaise,
    taxPaise,
    cessPaise,
    roundOffPaise: rounding,
    tcsPaise,
    totalPaise: rounded + tcsPaise,
  }
}
