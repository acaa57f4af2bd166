import { kindOf } from '#/billing/gstQuestions'
import { resolveRate } from '#/billing/rateClient'
import type { BookedRate } from './rules/checkRates'

/** Asks the server's rate book; null for a code that it does not know. */
export async function bookedRate(code: string): Promise<BookedRate | null> {
  const found = await resolveRate(code, kindOf(code))
  if (!found) return null
  const rateBps = found.exempt ? 0 : found.rateBps
  return {
    twoRates: (found.options?.length ?? 0) > 1,
    confirmed: rateBps !== null && !(found.source === 'gsp' && !found.verified),
    rateBps: rateBps ?? 0,
    others: found.others,
  }
}
