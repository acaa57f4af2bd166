/*
 * Turns a refused PIN into the sentence to show: a running wait comes first, otherwise the tries
 * left.
 */
import { tr, trf } from '#/i18n/tr'
import type { createAppLock } from './createAppLock'
import { FREE_TRIES, MAX_FAILS, waitLeft } from './rules/lockout'
import { countdown } from './rules/waitTexts'

export function wrongPinText(fails: number): string {
  if (fails < FREE_TRIES) return tr('Wrong PIN. Try again.')
  // Callers pass the count with the latest miss in it: with a maximum of 10, nine fails leave 1.
  const left = MAX_FAILS - fails
  return left === 1
    ? tr('Wrong PIN. 1 try left before you must sign in again.')
    : trf('Wrong PIN. {0} tries left before you must sign in again.', left)
}

/** Has the phone's own lock check the PIN, which counts a wrong one; null for the right one. */
export async function whyPinRefused(
  { checkPin, now }: Pick<ReturnType<typeof createAppLock>, 'checkPin' | 'now'>,
  pin: string,
): Promise<string | null> {
  if ((await checkPin(pin)) === 'ok') return null
  // Read after the check, which may have changed the record.
  const { rec } = now()
  const left = rec ? waitLeft(rec, Date.now()) : 0
  return left > 0
    ? trf('Too many wrong tries. Try again in {0}.', countdown(left))
    : wrongPinText(rec?.fails ?? 0)
}
