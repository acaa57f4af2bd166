/*
 * Lets a user leave the counter in steps, each of which can stop the next. After the user agrees,
 * the shift is checked, then bills that were begun or held, and only then does `signOut` run.
 * Whatever stops it is told in a dialog, except when the user keeps the bills.
 */
import { useCallback } from 'react'
import { mayDropStartedBills } from '#/auth/session/mayDropStartedBills'
import { refusedText } from '#/auth/session/refusedText'
import { showRefusedWork } from '#/auth/session/refusedWork'
import { useAuth } from '#/auth/useAuth'
import { tr } from '#/i18n/tr'
import { getToken } from '#/net/session'
import { alert } from '#/platform/alert'
import { ownerOf } from '#/store/ownerOf'
import { useConnection } from '#/store/useConnection'
import { counterNameOf, nameKey } from '../config/counterName'
import { hydrate } from '../kv'
import { hasNoShifts, keptShift, shiftKey } from '../shift/keptShift'
import { readMyShift } from '../shift/readMyShift'
import { signOutBlock } from './signOutBlock'

/** Whether this counter's own shift is open; null when the server cannot say. */
async function isShiftOpen(): Promise<boolean | null> {
  try {
    const shop = ownerOf(await getToken()).businessId ?? '-'
    // Must come before the next line, which reads the kept shift and the counter's name without
    // waiting for storage.
    await hydrate([shiftKey(shop), nameKey(shop)])
    return (await readMyShift(keptShift(shop), counterNameOf(shop))) !== null
  } catch (error) {
    // An error that means there are no shifts counts as closed; other errors leave the answer
    // open, which blocks the sign-out.
    return hasNoShifts(error) ? false : null
  }
}

/**
 * Functions, so that the words are translated when they are shown and not when the module loads.
 */
const BLOCKED = {
  SHIFT_OPEN: () => tr('A shift is still open. Close it from Shift first.'),
  SHIFT_UNKNOWN: () =>
    tr('Connect to the internet first, so the counter can check that no shift is open.'),
}

/** The counter's sign-out: it asks first, and never discards what has not been sent. */
export function useCounterSignOut(): () => void {
  const { signOut } = useAuth()
  const { online } = useConnection()
  return useCallback(() => {
    const title = tr('Not signed out yet')
    const refuse = (why: string) => alert(title, why)
    const leave = async () => {
      // Offline the server is not asked, and null leads to 'SHIFT_UNKNOWN'.
      const openShift = online ? await isShiftOpen() : null
      const block = signOutBlock({ online, openShift })
      if (block) return refuse(BLOCKED[block]())
      try {
        if (!(await mayDropStartedBills())) return
        const result = await signOut()
        // The general refusal appears only if `showRefusedWork` reports that it showed nothing.
        if (!result.ok && !(await showRefusedWork(title))) refuse(refusedText(result))
      } catch (error) {
        refuse((error instanceof Error && error.message) || tr('Something went wrong'))
      }
    }
    // The work starts only from the second button; cancelling leaves everything as it was.
    alert(
      tr('Sign out of Pellmark?'),
      tr(
        'Unsent bills and an open shift stop a sign-out. Sign in again with this shop’s account to continue.',
      ),
      [
        { text: tr('Cancel'), style: 'cancel' },
        { text: tr('Sign out'), style: 'destructive', onPress: () => void leave() },
      ],
    )
  }, [signOut, online])
}
