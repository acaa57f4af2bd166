/*
 * Words the state of a phone's unsent records and the age of its last copy. The headline and the
 * advice take the same counts and agree on the empty case: with nothing waiting, one says that all
 * is backed up and the other gives null.
 */
import { pluralS } from '#/i18n/pluralS'
import { tr, trf } from '#/i18n/tr'

const DAY_MS = 86_400_000
const OLD_DAYS = 7

interface Unsent {
  waiting: { bills: number; other: number }
  /**
   * Worded as a part of what is waiting ("{0} of them"), and not looked at when nothing waits.
   */
  refused: number
}

/** Whether a phone that is reset now takes something with it. */
export function unsentHeadline({ waiting: { bills, other } }: Unsent): string {
  if (bills + other === 0) return tr('Everything is backed up')
  if (other === 0) return trf('{0} bill{1} still to go up', bills, pluralS(bills))
  if (bills === 0) return trf('{0} record{1} still to go up', other, pluralS(other))
  // Reached only with at least one of both kinds, since the lines above have dealt with either
  // being 0.
  return trf('{0} bills and {1} other records still to go up', bills, other)
}

/** What to do about it. What the server refused goes up for nobody who only waits. */
export function unsentAdvice({ waiting: { bills, other }, refused }: Unsent): string | null {
  const all = bills + other
  if (all === 0) return null
  // A single refusal changes the whole advice: with 3 bills waiting and 1 refused, the person is
  // told to open it, not to wait.
  if (refused === 0) {
    return other === 0
      ? tr(
          'Those bills are saved on this phone and will go up on their own. Until they do, they exist only here — do not factory-reset the phone.',
        )
      : tr(
          'They are saved on this phone and will go up on their own. Until they do, they exist only here — do not factory-reset the phone.',
        )
  }
  return trf(
    'The server did not take {0} of them. Open each one to see why, and save it again. Until then they exist only here — do not factory-reset the phone.',
    refused,
  )
}

export function lastCopy(at: number | null, now: number): { text: string; isOld: boolean } {
  if (at === null) return { text: tr('You have never taken a copy.'), isOld: true }
  // Counts full spans of 24 hours: 6 days and 23 hours give 6, which is not yet old, and exactly 7
  // days give 7, which is.
  const days = Math.floor((now - at) / DAY_MS)
  const text =
    days === 0 ? tr('Last copy: today.') : trf('Last copy: {0} day{1} ago.', days, pluralS(days))
  return { text, isOld: days >= OLD_DAYS }
}
