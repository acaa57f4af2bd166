import { useState } from 'react'
import { tellSavedElsewhere } from '#/documents/sales/parts/savedElsewhere'
import type { FormEvents } from './Register'
import { type Run, useRun } from './useRun'

interface Edit extends Run {
  /** Sends all that the form holds, with the version that it began with. */
  save: (send: (began?: string) => Promise<unknown>) => void
}

/** For the form under an entry: money that another device has noted since it was opened is not undone unseen. */
export function useEdit(
  entry: { updatedAt?: string },
  { onDone, onStale }: Pick<FormEvents, 'onDone' | 'onStale'>,
): Edit {
  const [began] = useState(entry.updatedAt)
  const running = useRun(onDone)
  const save: Edit['save'] = (send) =>
    running.run(async () => {
      try {
        await send(began)
      } catch (failure) {
        if (tellSavedElsewhere(failure, () => running.run(() => send()))) onStale()
        throw failure
      }
    })
  return { ...running, save }
}
