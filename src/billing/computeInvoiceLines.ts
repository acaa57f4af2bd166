/*
 * Prices a whole bill. The bill discount is first split into one share per line, those shares may
 * then move a line to another GST rate, and only after that are the lines priced and totalled by
 * computeBill. Shares, items and rates are matched to the lines by index, so each step keeps the
 * order it was given. Charges are priced apart from the lines and bear no part of the bill
 * discount. Amounts are in paise and rates in basis points.
 */
import type { BillCharge } from './billCharge'
import { allocateBillDiscount, billDiscountAmount } from './billDiscount'
import { computeBill, type BillTotals, type RoundOff } from './computeBill'
import { linePaiseBeforeBill, priceLine, type LineAmounts, type LineInput } from './computeLine'
import { slabPicked } from './priceSlabs'
import { slabMovesOf, type SlabMove } from './slabMoves'
import type { TcsChoice } from './tcs'

/** A percentage and an amount add up. */
export interface BillDiscount {
  bps?: number | null | undefined
  paise?: number | null | undefined
}

export interface PricedBill {
  items: LineAmounts[]
  charges: LineAmounts[]
  billDiscountPaise: number
  bill: BillTotals
  /** The GST rate finally used for each item line. */
  rates: number[]
  slabMoves: SlabMove[]
}

export function computeInvoiceLines(
  lines: readonly LineInput[],
  charges: readonly BillCharge[],
  discount: BillDiscount,
  roundOff: RoundOff,
  tcs: TcsChoice | null | undefined,
  evenTax = false,
  reverseCharge = false,
): PricedBill {
  const { shares, billDiscountPaise } = sharesOf(lines, discount)
  // Without a bill discount the lines keep the rates they came with. slabsAfter returns the very
  // same array when no line has slabs, and the identity check at slabMoves relies on that to skip
  // the comparison.
  const taxed = shares ? slabsAfter(lines, shares) : lines
  const { items, rates } = priceItems(taxed, shares, evenTax)
  const extras = charges.map((charge) => priceCharge(charge, evenTax))
  // Taken from the charges themselves, since computeBill gets this sum as an argument of its own
  // beside the priced lines.
  const onBehalfPaise = charges.reduce(
    (sum, { pureAgent, amountPaise }) => sum + (pureAgent ? amountPaise : 0),
    0,
  )
  return {
    items,
    charges: extras,
    billDiscountPaise,
    bill: computeBill(
      extras.length ? [...items, ...extras] : items,
      roundOff,
      tcs,
      reverseCharge,
      onBehalfPaise,
    ),
    rates,
    slabMoves: taxed === lines ? [] : slabMovesOf(lines, taxed),
  }
}

/** One plain loop that fills both lists: a long bill is priced anew at every key. */
/* oxlint-disable unicorn/no-new-array -- Lists that grow line by line cost a fifth of the time. */
function priceItems(
  lines: readonly LineInput[],
  shares: readonly number[] | null,
  evenTax: boolean,
): { items: LineAmounts[]; rates: number[] } {
  const items = new Array<LineAmounts>(lines.length)
  const rates = new Array<number>(lines.length)
  let i = 0
  for (const line of lines) {
    rates[i] = line.gstRateBps
    // The share goes in as an argument, and priceLine does not read the line's own
    // billDiscountPaise, so a value there is not taken off a second time.
    items[i] = priceLine(line, line.gstRateBps, shares?.[i] ?? 0, evenTax)
    i++
  }
  return { items, rates }
}
/* oxlint-enable unicorn/no-new-array */

function sharesOf(
  lines: readonly LineInput[],
  { bps, paise }: BillDiscount,
): { shares: number[] | null; billDiscountPaise: number } {
  // Null and zero both mean no discount, and null shares tell the caller to leave out the slab
  // step.
  if (!bps && !paise) return { shares: null, billDiscountPaise: 0 }
  // A base is quantity × price less the line's own discounts: 2000 thousandths at 5000 paise with
  // 10% off gives 9000.
  const bases = lines.map(linePaiseBeforeBill)
  const sum = bases.reduce((total, base) => total + base, 0)
  const billDiscountPaise = billDiscountAmount(sum, bps ?? 0, paise ?? 0)
  return { shares: allocateBillDiscount(bases, billDiscountPaise), billDiscountPaise }
}

/** The rate of clothes and shoes goes by the price after every discount. */
function slabsAfter(lines: readonly LineInput[], shares: readonly number[]): readonly LineInput[] {
  if (!lines.some((line) => line.gstRateSlabs)) return lines
  return lines.map((line, i) => {
    const share = shares[i] ?? 0
    return share > 0 && line.gstRateSlabs ? slabPicked(line, share) : line
  })
}

function priceCharge(charge: BillCharge, evenTax: boolean): LineAmounts {
  const { amountPaise, gstRateBps, pureAgent } = charge
  if (!pureAgent) {
    // A charge is one unit, 1000 thousandths: 5000 paise at 1800 bps gives 900 tax and a total of
    // 5900.
    return priceLine(
      { qtyMillis: 1000, unitPricePaise: amountPaise, gstRateBps },
      gstRateBps,
      0,
      evenTax,
    )
  }
  // Pricing zero yields a full set of zero amounts; the charge then enters landPaise and
  // totalPaise alone, so it adds to the total without any taxable value or GST.
  const nothing = priceLine({ qtyMillis: 1000, unitPricePaise: 0, gstRateBps: 0 }, 0, 0, evenTax)
  return { ...nothing, landPaise: amountPaise, totalPaise: amountPaise }
}
