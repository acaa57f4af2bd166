import { dayDigits } from '#/billing/dayDigits'
import { indiaDay } from '#/billing/indiaDay'
import { trf } from '#/i18n/tr'
import { surelyAheadMs } from '#/net/serverTime'
import { sortBy, take } from '../clauses'
import { invoices } from '../database'
import { forgetWithShop } from '../owner/shopMemory'

/** A clock that is a little off must not stop a till around midnight. */
const SLACK_MS = 3_600_000

/** The latest moment that this phone has lived through, as far as it can tell. */
let latest: Promise<number> | null = null
forgetWithShop(() => {
  latest = null
})

async function lastBillAt(): Promise<number> {
  const [bill] = await invoices.query(sortBy('created_at', 'falling'), take(1)).fetch()
  return bill?.raw.created_at ?? 0
}

/**
 * Why nothing may be billed before the phone's date is put right; null when nothing speaks against it.
 * After a dead battery a phone wakes up years ago, and its bills would be dated and numbered there. One whose time
 * was set by hand in another country's zone is hours off, and dates the evening's bills tomorrow.
 */
export async function clockProblem(now: number = Date.now()): Promise<string | null> {
  const ahead = surelyAheadMs()
  if (ahead !== null) {
    const [says, is] = [indiaDay(now), indiaDay(now + ahead)]
    if (says === is || Math.abs(ahead) < SLACK_MS) return null
    return trf(
      'This phone says that it is {0} in India, but it is {1}. Set its date, time and time zone, then go on.',
      dayDigits(says),
      dayDigits(is),
    )
  }
  // What cannot be read must not stop the till.
  const last = await (latest ??= lastBillAt()).catch(() => 0)
  if (indiaDay(now) >= indiaDay(last)) {
    latest = Promise.resolve(Math.max(last, now))
    return null
  }
  return trf(
    'This phone says that today is {0}, but its last bill is of {1}. Set its date and time, or connect to the internet once, then go on.',
    dayDigits(indiaDay(now)),
    dayDigits(indiaDay(last)),
  )
}
