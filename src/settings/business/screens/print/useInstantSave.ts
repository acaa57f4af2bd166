import { useState } from 'react'
import { tr } from '#/i18n/tr'

/** For switches that save when they are pressed: one at a time, and the last failure in words. */
export function useInstantSave() {
  const [busy, setBusy] = useState(false)
  const [problem, setProblem] = useState('')
  const run = async (work: () => Promise<unknown>) => {
    setBusy(true)
    setProblem('')
    try {
      await work()
    } catch (error) {
      const words = error instanceof Error ? error.message : ''
      setProblem(words || tr('Could not save. Try again.'))
    } finally {
      setBusy(false)
    }
  }
  return {
    busy,
    problem,
    setProblem,
    save: (work: () => Promise<unknown>) => void run(work),
  }
}
