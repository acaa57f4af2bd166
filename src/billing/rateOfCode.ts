import { kindOf } from './gstQuestions'
import type { RateLookup } from './rateBook'
import { lookupRate, resolveRate } from './rateClient'

async function askRate(code: string): Promise<RateLookup | null> {
  const kind = kindOf(code)
  try {
    return (await lookupRate(code, kind)) ?? (await resolveRate(code, kind))
  } catch {
    return null
  }
}

interface CodeTax {
  /** Null for a code that leaves something to ask, and for one that nobody knows. */
  rateBps: number | null
  /** As an item's column keeps them: empty while nothing is known. */
  slabs: string | null
}

export async function taxOfCode(code: string, online: boolean): Promise<CodeTax> {
  const rate = online ? await askRate(code) : null
  if (!rate) return { rateBps: null, slabs: null }
  const isOpen =
    (rate.options?.length ?? 0) > 1 ||
    rate.question !== undefined ||
    (rate.source === 'gsp' && rate.verified === false)
  const rateBps = rate.exempt ? 0 : rate.rateBps
  return { rateBps: isOpen ? null : rateBps, slabs: JSON.stringify(rate.slabs ?? null) }
}

/** The GST rate of a code that leaves nothing to ask; null for every other one. */
export const rateOfCode = async (code: string, online: boolean): Promise<number | null> =>
  (await taxOfCode(code, online)).rateBps
