/*
 * Turns the server's refusal of a number that this phone gave a bill into what becomes of that
 * bill. A stop puts the bill in error at once. For a gap, the earlier bill that is holding things
 * up is looked for among the saved ones: while that one is still pending, this bill is left as it
 * is, and otherwise it gets an error for its screen. The printed number is never altered here.
 */
import { tr, trf } from '#/i18n/tr'
import { ApiError } from '#/net/errors'
import { like } from '../clauses'
import { database, invoices } from '../database'
import { offlineRefusal } from '../numbers/offlineNumber'
import type { Invoice } from '../records/Invoice'
import { SYNC_PENDING } from '../schema'
import { EARLIER_FIRST } from './heldWords'
import { billSent } from './issuing'
import { inError } from './marks'
import { noteAnswered } from './unanswered'
import { warn } from './warn'

function stopWords(code: string, number: string): string {
  switch (code) {
    case 'OFFLINE_LINE_NOT_YOURS':
      return tr(
        'This phone may no longer use its own bill numbers — it may have been removed from the shop. The bill keeps its number; ask the owner or support.',
      )
    case 'OFFLINE_NUMBER_TAKEN':
      return trf(
        'Your books already have another bill numbered {0}. This bill keeps its number; ask support to check it.',
        number,
      )
    default:
      return trf(
        'Your books do not agree with the number {0} on this bill. This bill keeps its number; ask support to check it.',
        number,
      )
  }
}

/** The earlier bill of the same line of numbers that the server wants first. */
async function blockerOf(bill: Invoice, expected: number | null): Promise<Invoice | null> {
  const own = bill.offlineNumber
  const numbered = await invoices.query(like('bill_options', '%"offline"%')).fetchSaved()
  // A bill without such a number yields undefined for its series and drops out at that comparison,
  // before its sequence is looked at. Sequences are compared only within one series and fiscal
  // year.
  const earlier = numbered.filter(({ offlineNumber }) => {
    const { series, fiscalYear, sequence } = offlineNumber ?? {}
    return own && series === own.series && fiscalYear === own.fiscalYear && sequence! < own.sequence
  })
  // If the server expects 5, only number 5 will do, whatever its state; if it named none, a
  // pending one will.
  const wanted = (each: Invoice) =>
    expected === null ? each.syncState === SYNC_PENDING : each.offlineNumber?.sequence === expected
  return earlier.find(wanted) ?? null
}

/** Deals with a refusal of the number that a bill was printed with; false for any other one. */
export async function offlineRefused(bill: Invoice, error: unknown): Promise<boolean> {
  const own = bill.offlineNumber
  const refusal =
    own && error instanceof ApiError ? offlineRefusal(error.status, error.details) : null
  if (!own || !refusal) return false
  const blocker = refusal.kind === 'gap' ? await blockerOf(bill, refusal.expected) : null
  const number = blocker?.offlineNumber?.number
  let reason: string | null
  if (refusal.kind === 'stop') reason = stopWords(refusal.code, own.number)
  else if (blocker?.syncState === SYNC_PENDING) {
    warn(`invoice ${own.number} WAITING — ${number} must reach the server first`)
    reason = null
  } else if (number) {
    reason = trf(EARLIER_FIRST, number)
  } else {
    reason = tr(
      'An earlier bill number from this phone never reached your books. This bill keeps its number; ask support to check it.',
    )
  }
  // The answer is noted even when the bill only waits; without a reason its state stays untouched.
  await database.write(async (block) => {
    await noteAnswered(block, billSent(bill.id))
    if (reason !== null) (await invoices.find(bill.id)).update(inError(reason))
  })
  return true
}
