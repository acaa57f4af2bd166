import { landOf } from './landDeduction'
import type { PriceSlab } from './priceSlabs'
import { timesOver } from './rounding'

export interface LineInput {
  qtyMillis: number
  /** The price of one unit; GST and cess are in it when `priceIncludesTax` holds. */
  unitPricePaise: number
  gstRateBps: number
  cessRateBps?: number | undefined
  discountBps?: number | undefined
  /** Taken off after the percentage. */
  discountPaise?: number | undefined
  priceIncludesTax?: boolean | undefined
  /** Part of the amount is no taxable value: land, or what a used item cost the dealer. */
  landDeduction?: boolean | undefined
  /** The cost of a used item; without it the deduction is one third, for land. */
  landFixedPaise?: number | undefined
  /** This line's share of a discount on the whole bill. */
  billDiscountPaise?: number | undefined
  /** An even GST splits into equal central and state halves. */
  evenTax?: boolean | undefined
  gstRateSlabs?: readonly PriceSlab[] | undefined
  pieceMillis?: number | undefined
}

export interface LineAmounts {
  /** Quantity × price, without the tax inside the price. */
  grossPaise: number
  /** Everything taken off, the share of the bill discount too, without tax. */
  discountPaise: number
  taxablePaise: number
  taxPaise: number
  cessPaise: number
  totalPaise: number
  taxableBeforeBillPaise: number
  /** What the line's share of a bill discount is reckoned on. */
  billBasePaise: number
  /** By how much that share lowered the taxable value. */
  billDiscountPaise: number
  /** Quantity × price less the line's own discounts, as the price is quoted. */
  netPaise: number
  landPaise: number
}

export const computeLine = (line: LineInput): LineAmounts =>
  priceLine(line, line.gstRateBps, line.billDiscountPaise ?? 0, line.evenTax ?? false)

/** `computeLine` with the values that pricing a whole bill tries out, so that no line is copied for it. */
export function priceLine(
  line: LineInput,
  gstRateBps: number,
  billSharePaise: number,
  evenTax: boolean,
): LineAmounts {
  const amount = amountOf(line)
  const net = netOf(line, amount)
  const share = billSharePaise ? within(billSharePaise, net) : 0
  if (line.priceIncludesTax && !line.landDeduction) {
    return taxInside(line, gstRateBps, evenTax, amount, net, share)
  }
  return taxOnTop(line, gstRateBps, evenTax, amount, net, share)
}

export const linePaiseBeforeBill = (line: LineInput): number => netOf(line, amountOf(line))

const amountOf = (line: LineInput): number => timesOver(line.qtyMillis, line.unitPricePaise, 1000)

function netOf(line: LineInput, amount: number): number {
  const { discountBps, discountPaise } = line
  const left = discountBps
    ? amount - timesOver(amount, within(discountBps, 10_000), 10_000)
    : amount
  return discountPaise ? left - within(discountPaise, left) : left
}

function taxOnTop(
  line: LineInput,
  gstRateBps: number,
  evenTax: boolean,
  amount: number,
  net: number,
  share: number,
): LineAmounts {
  const left = net - share
  const land = landIn(line, left)
  const taxable = left - land
  const tax = timesOver(taxable, gstRateBps, 10_000)
  const cess = line.cessRateBps ? timesOver(taxable, line.cessRateBps, 10_000) : 0
  const taxPaise = evenTax ? tax - (tax % 2) : tax
  const taxableBeforeBillPaise = net - landIn(line, net)
  return {
    grossPaise: amount,
    discountPaise: amount - left,
    taxablePaise: taxable,
    taxPaise,
    cessPaise: cess,
    totalPaise: left + taxPaise + cess,
    taxableBeforeBillPaise,
    billBasePaise: net,
    billDiscountPaise: share,
    netPaise: net,
    landPaise: land,
  }
}

/** The buyer pays the quoted price to the paisa, so the GST takes whatever rounding leaves over. */
function taxInside(
  line: LineInput,
  gstRateBps: number,
  evenTax: boolean,
  amount: number,
  net: number,
  share: number,
): LineAmounts {
  const cessRateBps = line.cessRateBps ?? 0
  const divisor = 10_000 + gstRateBps + cessRateBps
  const left = net - share
  const taxable = timesOver(left, 10_000, divisor)
  const taxes = left - taxable
  const cess =
    gstRateBps === 0
      ? taxes
      : cessRateBps === 0
        ? 0
        : Math.min(taxes, timesOver(taxable, cessRateBps, 10_000))
  const tax = taxes - cess
  const odd = evenTax ? tax % 2 : 0
  const gross = net === left && amount === net ? taxable : timesOver(amount, 10_000, divisor)
  const before = net === left ? taxable : timesOver(net, 10_000, divisor)
  return {
    grossPaise: gross + odd,
    discountPaise: gross - taxable,
    taxablePaise: taxable + odd,
    taxPaise: tax - odd,
    cessPaise: cess,
    totalPaise: left,
    taxableBeforeBillPaise: before + odd,
    billBasePaise: net,
    billDiscountPaise: before - taxable,
    netPaise: net,
    landPaise: 0,
  }
}

function landIn(line: LineInput, amount: number): number {
  if (!line.landDeduction) return 0
  return line.landFixedPaise === undefined ? landOf(amount) : within(line.landFixedPaise, amount)
}

const within = (value: number, most: number): number => Math.max(0, Math.min(value, most))
