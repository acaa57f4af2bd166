import { useState } from 'react'
import { failWords } from './failWords'

/** Runs one change at a time and keeps why the last one failed. */
export function useRun(done: () => void): {
  busy: boolean
  fail: string
  run: (change: () => Promise<unknown>) => void
} {
  const [busy, setBusy] = useState(false)
  const [fail, setFail] = useState('')
  const run = async (change: () => Promise<unknown>) => {
    setBusy(true)
    setFail('')
    try {
      await change()
      done()
    } catch (error) {
      setFail(failWords(error))
    } finally {
      setBusy(false)
    }
  }
  return { busy, fail, run: (change) => void run(change) }
}
