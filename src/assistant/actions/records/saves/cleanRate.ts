import { kindOf } from '#/billing/gstQuestions'
import type { RateLookup } from '#/billing/rateBook'
import { lookupRate, resolveRate } from '#/billing/rateClient'
import { tr } from '#/i18n/tr'
import { forForm } from './found'

async function askRate(code: string): Promise<RateLookup | null> {
  const kind = kindOf(code)
  try {
    return (await lookupRate(code, kind)) ?? (await resolveRate(code, kind))
  } catch {
    return null
  }
}

/** The GST rate of a code that leaves nothing to ask; every other one is chosen in the form. */
export async function cleanRate(code: string, online: boolean): Promise<number> {
  const rate = online ? await askRate(code) : null
  if (rate && (rate.options?.length ?? 0) <= 1 && !rate.question) {
    const isConfirmed = rate.source !== 'gsp' || rate.verified !== false
    if (isConfirmed && rate.exempt) return 0
    if (isConfirmed && rate.rateBps !== null) return rate.rateBps
  }
  throw forForm(
    tr('This HSN needs a GST answer that the card cannot give. Open the form to choose it.'),
  )
}
