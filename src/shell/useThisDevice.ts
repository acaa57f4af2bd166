import { useEffect } from 'react'
import { useAuth } from '../auth/useAuth'
import { onActiveChange } from '../platform/appState'
import { checkThisDevice } from '../store/device/checkThisDevice'

/** A phone that was signed out from elsewhere is out as soon as it is looked at; unsent work stays. */
export function useThisDevice(): void {
  const { endSession } = useAuth()
  useEffect(() => {
    let gone = false
    async function check(): Promise<void> {
      if ((await checkThisDevice()) === 'signedOut' && !gone) await endSession()
    }
    void check()
    const stop = onActiveChange((active) => {
      if (active) void check()
    })
    return () => {
      gone = true
      stop()
    }
  }, [endSession])
}
