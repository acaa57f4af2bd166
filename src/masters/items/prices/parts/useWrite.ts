import { useState } from 'react'
import { tr } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { errText } from '#/ui/doc/errText'

/** One change at a time. One that fails is told, and leaves the screen and what was typed as they are. */
export function useWrite() {
  const [busy, setBusy] = useState(false)
  async function run(work: () => Promise<void>): Promise<void> {
    if (busy) return
    setBusy(true)
    try {
      await work()
    } catch (error) {
      alert(tr('That did not go through'), errText(error))
    } finally {
      setBusy(false)
    }
  }
  return { busy, write: (work: () => Promise<void>) => void run(work) }
}
