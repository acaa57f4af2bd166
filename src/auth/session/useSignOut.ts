/*
 * Signs out in stages: started bills are asked about first, then `signOut` is tried, and a refusal
 * is either shown by `showRefusedWork` or told in an alert. Where the result allows discarding,
 * that alert leads to a second one, and only its confirmation signs out with `discard`.
 */
import { useCallback, useRef } from 'react'
import { tr } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { useAuth } from '../useAuth'
import { mayDropStartedBills } from './mayDropStartedBills'
import { messageOf } from './messageOf'
import { refusedText } from './refusedText'
import { showRefusedWork } from './refusedWork'

/** Signs out, or says what keeps the person from it. */
export function useSignOut(): () => Promise<void> {
  const { signOut } = useAuth()
  // A ref, not state: a second tap sees it at once, before any render.
  const running = useRef(false)
  return useCallback(async () => {
    if (running.current) return
    running.current = true
    const sayFailure = (error: unknown) => alert(tr('Not signed out yet'), messageOf(error))

    const discard = () =>
      alert(
        tr('Discard unsent work?'),
        tr(
          'Those bills and records were never sent to the server. They will be deleted from this device for good.',
        ),
        [
          { text: tr('Cancel'), style: 'cancel' },
          {
            text: tr('Discard'),
            style: 'destructive',
            // Runs from a button after the outer `try` has ended, so it needs its own `catch`.
            onPress: () => void signOut({ discard: true }).catch(sayFailure),
          },
        ],
      )

    try {
      if (!(await mayDropStartedBills())) return
      const result = await signOut()
      const title = tr('Not signed out yet')
      // On success the refused work is not even looked up.
      if (result.ok || (await showRefusedWork(title))) return
      alert(title, refusedText(result), [
        { text: tr('OK'), style: 'cancel' },
        ...(result.canDiscard
          ? [
              {
                text: tr('Discard and sign out'),
                style: 'destructive' as const,
                onPress: discard,
              },
            ]
          : []),
      ])
    } catch (error) {
      sayFailure(error)
    } finally {
      running.current = false
    }
  }, [signOut])
}
