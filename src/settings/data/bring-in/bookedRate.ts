import { kindOf } from '#/billing/gstQuestions'
import { resolveRate } from '#/billing/rateClient'
import { type BookedRate, bookedFrom } from './rules/checkRates'

/** Asks the server's rate book; null for a code that it does not know. */
export async function bookedRate(code: string): Promise<BookedRate | null> {
  const found = await resolveRate(code, kindOf(code))
  return found && bookedFrom(found)
}
