/*
 * Keeps what parties ask for on a lorry receipt, from the first entry to its closing, and sums it
 * up. A claim is OPEN when addClaim stores it, and closeClaim then replaces that status with the
 * outcome sent, which bars a second closing. The two share checkDay, so the days of receipt, claim
 * and settlement stay in order. The receipt's number is not stored with the claim but looked up
 * whenever one is sent out.
 */
import { z } from 'zod'
import { indiaDay } from '#/billing/indiaDay'
import { sumOf } from '#/billing/sumOf'
import type { ClaimTotals, LrClaim } from '#/desks/transport/fleet/records'
import { day, paise, text } from '../../frame/input'
import type { Records, Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { lorryReceipts } from '../transport/lorryReceipts'
import { numbered } from './numbered'
import { findLr } from './receipts'

/** What a party asks for goods that came late, broken or not at all. It moves no money. */
export interface Claim extends Omit<LrClaim, 'id' | 'lrNumber'> {
  /**
   * Written from numbered, which counts the claims of a year by this field to find the next
   * number.
   */
  year: string
}

export const claims = (shop: Shop): Records<Claim> => shop.records<Claim>('lrClaim', 'Claim')

export const claimInput = z.object({
  lrId: z.string(),
  kind: z.enum(['DAMAGE', 'SHORTAGE', 'LOSS', 'DELAY', 'OTHER']),
  claimant: z.enum(['CONSIGNOR', 'CONSIGNEE']),
  description: text(300).min(3),
  claimedPaise: paise.min(1),
  claimDate: day,
})

/**
 * A settlement must name its sum, way and day, with a note if wanted. The other two outcomes carry
 * no money but must say why.
 */
export const closeInput = z.discriminatedUnion('outcome', [
  z.object({
    outcome: z.literal('SETTLED'),
    settledPaise: paise.min(1),
    settleMode: z.enum(['PAID_BY_US', 'INSURANCE', 'ADJUSTED_IN_BILL', 'OTHER']),
    settledOn: day,
    note: text(200).nullish(),
  }),
  z.object({ outcome: z.enum(['REJECTED', 'WITHDRAWN']), note: text(200).min(3) }),
])

/** The day on which something was between the receipt's own and today. */
function checkDay(shop: Shop, given: string, from: string): void {
  // Days are compared as text, which suits year-month-day strings. The slice drops a time of day:
  // without it "2025-04-10" would count as earlier than "2025-04-10T09:00", and a claim on the
  // receipt's own day would be refused.
  if (given < from.slice(0, 10) || given > indiaDay(shop.db.now())) {
    refuse(422, 'BAD_CLAIM_DAY', 'Pick a day from the LR date up to today.')
  }
}

export function addClaim(shop: Shop, sent: z.output<typeof claimInput>): Saved<Claim> {
  checkDay(shop, sent.claimDate, lorryReceipts(shop).get(sent.lrId).lrDate)
  // The claim's own day picks the year, so a claim entered late takes the next number of the year
  // it is dated in.
  const { number: claimNo, year } = numbered(claims(shop), 'CLM', sent.claimDate)
  return claims(shop).add({ ...sent, claimNo, year, status: 'OPEN' })
}

export function closeClaim(
  shop: Shop,
  id: string,
  { outcome: status, note, ...settled }: z.output<typeof closeInput>,
): Saved<Claim> {
  const claim = claims(shop).get(id)
  if (claim.status !== 'OPEN') refuse(409, 'CLAIM_CLOSED', 'This claim is closed already.')
  // Only the SETTLED shape has this key. The claim's day is the lower bound here, so no settlement
  // comes before its claim.
  if ('settledOn' in settled) checkDay(shop, settled.settledOn, claim.claimDate)
  return claims(shop).change(id, { ...settled, status, closeNote: note ?? null })
}

/** The newest first. */
export function claimList(
  shop: Shop,
  where: Partial<Pick<Claim, 'status' | 'lrId'>>,
): { items: LrClaim[]; totals: ClaimTotals } {
  // The totals below cover the claims that match the filter, not the whole shop.
  const found = claims(shop).list({ where, newestFirst: true })
  const open = found.filter(({ status }) => status === 'OPEN')
  return {
    items: found.map((claim) => sentClaim(shop, claim)),
    totals: {
      claimedPaise: sumOf(found, (claim) => claim.claimedPaise),
      settledPaise: sumOf(found, (claim) => claim.settledPaise ?? 0),
      openCount: open.length,
      openPaise: sumOf(open, (claim) => claim.claimedPaise),
    },
  }
}

export const sentClaim = (shop: Shop, claim: Saved<Claim>): LrClaim => ({
  ...claim,
  lrNumber: findLr(shop, claim.lrId)?.number ?? null,
})
