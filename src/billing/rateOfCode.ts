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

/** The GST rate of a code that leaves nothing to ask; null for every other one. */
export async function rateOfCode(code: string, online: boolean): Promise<number | null> {
  const rate = online ? await askRate(code) : null
  if (!rate || (rate.options?.length ?? 0) > 1 || rate.question) return null
  if (rate.source === 'gsp' && rate.verified === false) return null
  return rate.exempt ? 0 : rate.rateBps
}
