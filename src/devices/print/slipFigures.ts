import { INDIA_OFFSET_MS, indiaDay } from '#/billing/indiaDay'
import { typed } from '#/billing/present'
import { lineSubtotalPaise, qtyToMillis } from '#/billing/units'
import type { PartySnapshot, SlipLine } from '#/sell/issued/types'

/** What a receipt says that its document does not say by itself. */

const WALK_IN = /^walk[ -]?in(?:\s+customer)?$/i
const UPI_AMOUNT = /[?&]am=(\d+)\.(\d{2})(?:&|$)/

export interface SlipParty {
  name: string
  gstin: string | null
}

export const party = ({ tradeName, legalName, displayName, gstin }: PartySnapshot): SlipParty => ({
  name: typed(tradeName) ?? typed(legalName) ?? typed(displayName) ?? '',
  gstin: typed(gstin) ?? null,
})

/** Nobody's name is printed for a customer who gave none. */
export const isWalkIn = ({ name, gstin }: SlipParty): boolean =>
  gstin === null && WALK_IN.test(name.trim())

export const millisOf = (quantity: string | null | undefined): number =>
  qtyToMillis(quantity ?? '') ?? 0

/** The price that the customer saw on the shelf, when that is how the shop prices. */
export const receiptRatePaise = (line: SlipLine): number =>
  (line.taxPaise ?? 0) + (line.cessPaise ?? 0) > 0
    ? (line.inclusivePricePaise ?? line.unitPricePaise)
    : line.unitPricePaise

export function mrpSavedPaise(lines: readonly SlipLine[]): number {
  let saved = 0
  for (const line of lines) {
    const given = millisOf(line.quantity) + millisOf(line.freeQuantity)
    if (line.isCharge || !line.mrpPaise || given === 0) continue
    saved += Math.max(0, lineSubtotalPaise(given, line.mrpPaise) - line.lineTotalPaise)
  }
  return saved
}

/** India's day and clock of an ISO time; a day alone stays that day. */
export function istParts(time: string): { date: string; time: string } {
  const ms = Date.parse(time)
  if (Number.isNaN(ms)) return { date: time.slice(0, 10), time: '' }
  const india = new Date(ms + INDIA_OFFSET_MS)
  const hour = String(india.getUTCHours() % 12 || 12).padStart(2, '0')
  const minute = String(india.getUTCMinutes()).padStart(2, '0')
  return {
    date: indiaDay(ms),
    time: `${hour}:${minute} ${india.getUTCHours() < 12 ? 'am' : 'pm'}`,
  }
}

export function upiAmountPaise(link: string): number | null {
  const found = UPI_AMOUNT.exec(link)
  return found && Number(found[1]) * 100 + Number(found[2])
}
