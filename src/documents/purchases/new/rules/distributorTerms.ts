import { timesOver } from '#/billing/rounding'
import { hundredthsOf } from '#/billing/units'

const WHOLE_BPS = 10_000
const MOST_CASH_DISCOUNT_BPS = 2000

export function cashDiscountBpsOf(text: string): number | null {
  const bps = text.trim() === '' ? null : hundredthsOf(text)
  return bps === null || bps > MOST_CASH_DISCOUNT_BPS ? null : bps
}

export const cashDiscountPaise = (amountPaise: number, bps: number): number =>
  timesOver(amountPaise, bps, WHOLE_BPS)

/** What pays a new bill at once: less what its supplier owes the shop, and then less his discount. */
export function paysNewBill(
  totalPaise: number,
  owesPaise: number,
  cashDiscountBps: number,
): number {
  const leftPaise = Math.max(0, totalPaise - owesPaise)
  return leftPaise - cashDiscountPaise(leftPaise, cashDiscountBps)
}

export const afterCashPaise = (amountPaise: number, bps: number): number =>
  timesOver(amountPaise, WHOLE_BPS - bps, WHOLE_BPS)

/** "10+1": buy ten, get one. */
export function parseScheme(text: string): { buy: number; free: number } | null {
  const found = /^\s*(\d{1,6})\s*\+\s*(\d{1,6})\s*$/.exec(text)
  const buy = Number(found?.[1])
  const free = Number(found?.[2])
  return buy > 0 && free > 0 ? { buy, free } : null
}

/** The free pieces of a quantity, or the empty text. */
export function schemeFree(quantity: string, scheme: string): string {
  const terms = parseScheme(scheme)
  const bought = quantity.trim() === '' ? Number.NaN : Number(quantity)
  if (!terms || !Number.isFinite(bought) || bought < terms.buy) return ''
  return String(Math.floor(bought / terms.buy) * terms.free)
}

/** Thousandths, and unlike a sale's quantity 0 is one. */
export function milli(text: string): number | null {
  const found = /^(\d{1,9})(?:\.(\d{1,3}))?$/.exec(text.trim())
  return found ? Number(found[1]) * 1000 + Number((found[2] ?? '').padEnd(3, '0')) : null
}

/** What one piece cost, the free ones among them. */
export function landedPerUnitPaise(line: {
  quantity: string
  free: string
  unitCostPaise: number
  discountBps: number
  discountPaise: number
}): number | null {
  const bought = milli(line.quantity)
  const free = line.free.trim() === '' ? 0 : milli(line.free)
  if (!bought || free === null) return null
  const gross = timesOver(line.unitCostPaise, bought, 1000)
  const net = gross - timesOver(gross, line.discountBps, WHOLE_BPS) - line.discountPaise
  return net < 0 ? null : timesOver(net, 1000, bought + free)
}
