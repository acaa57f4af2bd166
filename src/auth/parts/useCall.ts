import { useRef, useState } from 'react'
import { alert } from '#/platform/alert'

/** Runs one server call at a time for a form, and tells what went wrong. */
export function useCall(tell: (error: unknown) => [title: string, message: string]) {
  const [busy, setBusy] = useState(false)
  const running = useRef(false)

  /** True when the call has gone through. */
  async function run(call: () => Promise<unknown>): Promise<boolean> {
    // A second tap can come before the button is drawn as busy.
    if (running.current) return false
    running.current = true
    setBusy(true)
    try {
      await call()
      return true
    } catch (error) {
      alert(...tell(error))
      return false
    } finally {
      running.current = false
      setBusy(false)
    }
  }
  return { busy, run }
}
